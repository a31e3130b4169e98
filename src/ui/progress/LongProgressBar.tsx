import { wholePercent } from './percent';

/** A bar with its percentage. `value` goes from 0 to 1; more is a full bar. */
export function LongProgressBar({ value }: { value: number }) {
  return (
    <div className="flex min-w-0 flex-1 items-center gap-8 text-12 text-soft">
      <div className="h-4 flex-1 overflow-hidden rounded-4 bg-line">
        <div className="h-full rounded-4 bg-brand" style={{ width: `${Math.max(0, value) * 100}%` }} />
      </div>
      <span className="min-w-32 shrink-0 text-right">{wholePercent(value)}</span>
    </div>
  );
}
