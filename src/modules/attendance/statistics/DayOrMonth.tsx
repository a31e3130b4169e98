import { type ReactNode, useState } from 'react';

interface DayOrMonthProps {
  startsWithMonth?: boolean;
  /** Draws the card at the top, with the switch in it. */
  head(toggle: ReactNode): ReactNode;
  /** Keeps its state while the month is shown. */
  day: ReactNode;
  /** Starts anew each time it is shown. */
  month: ReactNode;
}

/** The frame of a person's and of a team's statistics. */
export function DayOrMonth({ startsWithMonth = false, head, day, month }: DayOrMonthProps) {
  const [isMonth, setIsMonth] = useState(startsWithMonth);
  const segment = (label: string, value: boolean) => (
    <button
      aria-pressed={isMonth === value}
      className="roomy h-28 border border-brand px-7 text-12 first:rounded-l-6 last:rounded-r-6 aria-pressed:bg-brand-deep aria-pressed:text-white"
      onClick={() => setIsMonth(value)}
    >
      {label}
    </button>
  );
  return (
    <div className="min-h-0 flex-1 space-y-10 overflow-y-auto p-12">
      {head(
        <div className="flex shrink-0">
          {segment('日统计', false)}
          {segment('月统计', true)}
        </div>,
      )}
      <div className="overflow-hidden rounded-12 bg-card shadow-card">
        <div hidden={isMonth}>{day}</div>
        {isMonth && month}
      </div>
    </div>
  );
}
