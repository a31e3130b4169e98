import { useState } from 'react';
import { unlessDone } from '#/core/http/CallFailed';
import { XHttp } from '#/core/http/XHttp';
import { toast } from '#/core/notices';
import { sendChange } from '#/kit/actions/sendChange';
import { type Page, usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { Chips } from '#/ui/inputs/Chips';
import { Panel } from '#/ui/overlays/Panel';
import { loadOpportunity } from './requests';
import { hasEnded, OPPORTUNITY_RESULTS } from './rules/stages';

const WON = 1;
const options = Object.entries(OPPORTUNITY_RESULTS).map(([value, label]) => ({
  value: Number(value),
  label,
}));

async function endOpportunity(id: string, body: { salesResult: number; reasonContent: string | null }) {
  const isDone = async () => hasEnded(await loadOpportunity(id));
  await XHttp.put('/api/salesopportunity/update-result', body, { params: { id } }).catch(unlessDone(isDone));
  return 'refresh' as const;
}

/** Asks how an opportunity has ended, and sends that. After a failure it stays open with the typed reason. */
export const ResultDialog: Page<{ id: string }, 'refresh'> = ({ id }) => {
  const { close, back, willAnswer } = usePage<'refresh'>();
  const [result, setResult] = useState<number>();
  const [reason, setReason] = useState('');

  async function finish() {
    if (result === undefined) return toast('请先选择商机结果');
    const ending = sendChange(
      endOpportunity(id, { salesResult: result, reasonContent: reason.trim() || null }),
    );
    willAnswer(ending.catch(() => undefined));
    close(await ending);
  }

  const buttons = (
    <div className="flex gap-12 p-15">
      <Button quiet onClick={back}>
        取消
      </Button>
      <Button onClick={finish}>确定</Button>
    </div>
  );
  const hint = result !== undefined && result !== WON && `请输入${OPPORTUNITY_RESULTS[result]}原因`;
  return (
    <Panel shape="dialog" closable="back" title="选择商机结果" footer={buttons}>
      <div className="flex flex-col items-center gap-12 px-15 py-6">
        <Chips
          options={options}
          chosen={result === undefined ? [] : [result]}
          onChange={([value = result]) => {
            setResult(Number(value));
            if (value === WON) setReason('');
          }}
        />
        {hint && (
          <input
            aria-label={hint}
            placeholder={hint}
            className="h-44 w-full rounded-6 bg-page px-12 text-14"
            value={reason}
            onChange={event => setReason(event.target.value)}
          />
        )}
      </div>
    </Panel>
  );
};
