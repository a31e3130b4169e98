import { type ComponentType, useState } from 'react';
import { busy, notice } from '#/core/notices';
import { sendChange } from '#/kit/actions/sendChange';
import { useLeaveQuestion } from '#/kit/form/useLeaveQuestion';
import { usePageRecord } from '#/kit/list/usePageLists';
import { TryAgain } from '#/kit/load/TryAgain';
import { useLoad } from '#/kit/load/useLoad';
import type { TerminalArgs } from '#/modules/machines/pages';
import { loadTerminalSetting, saveTerminalSetting } from '#/modules/machines/requests';
import type { Page } from '#/stack';
import { SubmitBar } from '#/ui/form/SubmitBar';
import { Screen } from '#/ui/page/Screen';
import { Spinner } from '#/ui/page/Spinner';

export interface SettingRowsProps<Values> {
  values: Values;
  change(changes: Partial<Values>): unknown;
  terminal: TerminalArgs;
}

/** One record of a terminal. It is read whole and written whole. */
interface TerminalSetting<Values> {
  title: string;
  readFrom: string;
  read(reply: Record<string, unknown>): Values;
  Rows: ComponentType<SettingRowsProps<Values>>;
  /** Missing for a record that is only shown. */
  write?: {
    to: string;
    /** Each change is sent at once, and the page has no button 保存. */
    atOnce?: true;
    problem?(values: Values): string | undefined;
    /** What is sent beside the id. The values as they are by default. */
    body?(values: Values): object;
  };
  /** A button of its own at the foot. It works without the record too. */
  button?: { label: string; open(terminal: TerminalArgs): unknown };
}

/**
 * Saving replaces the whole record on the terminal. So nothing is shown or sent unless the newest load has
 * succeeded: defaults or older values would overwrite what the terminal holds.
 */
export function terminalSettingPage<Values extends object>(
  setting: TerminalSetting<Values>,
): Page<TerminalArgs> {
  const { title, readFrom, read, Rows, write, button } = setting;

  return function TerminalSettingPage(terminal) {
    const { id } = terminal;
    const { value, error, isLoading, reload, reread } = useLoad(async signal =>
      read(await loadTerminalSetting(readFrom, id, signal)),
    );
    // A page with 保存 keeps showing what the user has entered.
    usePageRecord(async () => write?.atOnce && reread());
    const [edits, setEdits] = useState<Partial<Values>>({});
    const [isSending, setSending] = useState(false);
    useLeaveQuestion(Object.keys(edits).length > 0, { isSending });
    const values = value && !isLoading && error === undefined ? { ...value, ...edits } : undefined;

    /** The record is written whole. Somebody else may have changed it since the page was opened. */
    async function send({ to, body }: NonNullable<typeof write>, changes: Partial<Values>) {
      const newest = read(await busy(loadTerminalSetting(readFrom, id)));
      const sent = { ...newest, ...changes };
      await sendChange(saveTerminalSetting(to, id, body?.(sent) ?? sent));
    }

    async function save(changes?: Partial<Values>) {
      if (!values || !write) return notice.error('设置尚未加载，暂时不能保存');
      const problem = write.problem?.({ ...values, ...changes });
      if (problem) return notice.error(problem);
      setSending(!write.atOnce);
      await send(write, { ...edits, ...changes }).finally(() => setSending(false));
      notice.success('保存成功');
      setEdits({});
      await reread();
    }

    const edit = (changes: Partial<Values>) => setEdits(before => ({ ...before, ...changes }));

    return (
      <Screen title={title}>
        <div className="flex flex-1 flex-col overflow-y-auto pt-10 pb-20">
          {values ? (
            <div>
              <Rows values={values} change={write?.atOnce ? save : edit} terminal={terminal} />
            </div>
          ) : isLoading ? (
            <Spinner />
          ) : (
            <TryAgain onRetry={reload} />
          )}
        </div>
        {write && !write.atOnce && <SubmitBar onClick={() => save()}>保存</SubmitBar>}
        {button && <SubmitBar onClick={() => button.open(terminal)}>{button.label}</SubmitBar>}
      </Screen>
    );
  };
}
