/*
 * A dialog whose answer tells the report form what to do after saving: 'close' leaves it, 'stay'
 * keeps it open for the next report.
 */
import { type Page, usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { Panel } from '#/ui/overlays/Panel';

/** Asked before a new report is saved. After 保存并新增 the form stays open. */
export const SaveQuestion: Page<{}, 'close' | 'stay'> = () => {
  // 取消 uses `back` and not `close`, so it gives neither answer and can't be taken for a yes to
  // saving.
  const { close, back } = usePage<'close' | 'stay'>();
  const buttons = (
    <div className="grid grid-cols-2 gap-12 p-15">
      <Button quiet onClick={back}>
        取消
      </Button>
      <Button onClick={() => close('close')}>保存</Button>
      <div className="col-span-2 flex">
        <Button quiet onClick={() => close('stay')}>
          保存并新增
        </Button>
      </div>
    </div>
  );
  return (
    <Panel shape="dialog" title="提示" footer={buttons}>
      <p className="px-10 pb-9 text-center text-15 text-soft">您正在提交工序报工，是否继续操作？</p>
    </Panel>
  );
};
