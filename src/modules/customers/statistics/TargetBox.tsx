/*
 * Draws a progress ring with a percentage beside the three amounts of one target. The amounts are
 * shown as they came, and the percentage is worked out here from the completed and the target
 * amount.
 */
import { fixed, over, times } from '#/core/format/decimal';
import { CircleProgressView } from '#/ui/progress/CircleProgressView';
import type { PeriodTarget } from './records/reports';

interface TargetBoxProps {
  label: string;
  colour: string;
  /** Undefined until the server has answered, null if it has no target for this period. */
  target: PeriodTarget | null | undefined;
}

/** How far the target of one period is reached. */
export function TargetBox({ label, colour, target }: TargetBoxProps) {
  // A completed amount of 300 against a target of 1200 gives 300 × 100 / 1200, shown as 25.00%.
  // The text keeps its two decimals, while the ring gets the same value as a number.
  const percent = fixed(over(times(target?.completedAmount, 100), target?.targetAmount), 2);
  // With no target each amount is undefined and appears as "--". A real "0" stays, since only null
  // and undefined are replaced.
  const amounts = [
    ['目标金额 (元)', target?.targetAmount],
    ['已完成 (元)', target?.completedAmount],
    ['未完成 (元)', target?.outstandingAmount],
  ];
  return (
    <div role="group" aria-label={label} className="flex items-center gap-8 py-6 pr-12 pl-4">
      <CircleProgressView progress={Number(percent)} size={112} strokeWidth={8} colour={colour}>
        <b className="text-15 font-medium text-brand">{target === undefined ? '--' : `${percent}%`}</b>
        <span className="text-12 text-soft">{label}</span>
      </CircleProgressView>
      <dl className="grid min-w-0 flex-1 gap-6 rounded-8 bg-brand-soft p-10">
        {amounts.map(([caption, amount]) => (
          <div key={caption} className="flex flex-wrap items-baseline justify-between gap-x-8">
            <dt className="text-12 text-soft">{caption}</dt>
            <dd className="text-14 font-medium">{amount ?? '--'}</dd>
          </div>
        ))}
      </dl>
    </div>
  );
}
