import { useState } from 'react';
import { toast } from '#/core/notices';
import { type Page, usePage } from '#/stack';
import { Button } from '#/ui/basics';
import { Chips } from '#/ui/Chips';
import { Panel } from '#/ui/Panel';
import { OPPORTUNITY_RESULTS } from './rules/stages';

const WON = 1;
const options = Object.entries(OPPORTUNITY_RESULTS).map(([value, label]) => ({
  value: Number(value),
  label,
}));

interface OpportunityResult {
  salesResult: number;
  reasonContent: string | null;
}

/** Asks how an opportunity has ended. */
export const ResultDialog: Page<{}, OpportunityResult> = () => {
  const { close, back } = usePage<OpportunityResult>();
  const [result, setResult] = useState<number>();
  const [reason, setReason] = useState('');

  function finish() {
    if (result === undefined) return toast('请先选择商机结果');
    close({ salesResult: result, reasonContent: reason.trim() || null });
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
    <Panel shape="dialog" title="选择商机结果" footer={buttons}>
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
