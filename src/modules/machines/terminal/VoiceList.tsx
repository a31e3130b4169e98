import type { ReactNode } from 'react';
import { notice } from '#/core/notices';
import { perform } from '#/kit/actions/Action';
import { usePageRecord } from '#/kit/list/usePageLists';
import { LoadedScroll } from '#/kit/load/LoadedScroll';
import type { useLoad } from '#/kit/load/useLoad';
import { SubmitBar } from '#/ui/form/SubmitBar';
import { Swipeable } from '#/ui/gestures/Swipeable';
import { Card } from '#/ui/page/Card';
import { Empty } from '#/ui/page/Empty';

interface VoiceListProps<Row> {
  of: ReturnType<typeof useLoad<Row[]>>;
  /** "语音文件" makes the texts "暂无语音文件" and "新增语音文件". */
  name: string;
  /** Opens the form, without a row for a new one. Answers true if it was saved. */
  edit(row?: Row): Promise<true | undefined>;
  remove(row: Row): Promise<unknown>;
  /** The form sends the other rows too. It opens only if the newest load has succeeded. */
  savesAll?: boolean;
  onTap?(row: Row): void;
  children(row: Row): ReactNode;
}

/** Voice files or voice configurations: rows with 编辑 and 删除 behind a swipe, and a button for a new one. */
export function VoiceList<Row>({
  of: loaded,
  name,
  edit,
  remove,
  savesAll,
  onTap,
  children,
}: VoiceListProps<Row>) {
  const { error, isLoading, reread } = loaded;
  usePageRecord(reread);
  const hasFailed = error !== undefined;

  async function open(row?: Row) {
    if (savesAll && (isLoading || hasFailed)) return notice.error('设置尚未加载，暂时不能修改');
    if (await edit(row)) await reread();
  }

  async function removeRow(row: Row) {
    await perform({ label: '删除', send: () => remove(row), done: '删除成功' });
    await reread();
  }

  const actionsOf = (row: Row) => [
    { label: '编辑', isDangerous: false, onClick: () => open(row) },
    { label: '删除', onClick: () => removeRow(row) },
  ];

  return (
    <>
      <div className="flex min-h-0 flex-1 flex-col">
        <LoadedScroll of={loaded}>
          {rows => (
            <div className="pt-10">
              {rows.map((row, index) => (
                <Swipeable key={`${index} ${JSON.stringify(row)}`} actions={actionsOf(row)}>
                  <Card onClick={onTap && (() => onTap(row))}>
                    <div className="flex min-h-24 items-center gap-8 text-15">{children(row)}</div>
                  </Card>
                </Swipeable>
              ))}
              {rows.length === 0 && <Empty text={`暂无${name}`} />}
            </div>
          )}
        </LoadedScroll>
      </div>
      <SubmitBar onClick={() => open()}>新增{name}</SubmitBar>
    </>
  );
}
