import { parseDate, showDate, showDateTime } from '#/core/format/dates';
import { toast } from '#/core/notices';
import { ForwardIcon } from '#/ui/icons';
import { pickDate, pickDateTime } from '#/ui/overlays/overlays';
import { type Period, rangeProblem } from './period';

interface FilterTimeSelectorProps {
  value: Period;
  onChange(period: Period): void;
  /** Asks for the time of day as well. */
  withTime?: boolean;
  /** Two full rows instead of two fields side by side. */
  rows?: boolean;
}

/** A span of time. An end that does not fit the other is refused. */
export function FilterTimeSelector({ value, onChange, withTime, rows }: FilterTimeSelectorProps) {
  const show = withTime ? showDateTime : showDate;

  async function choose(end: keyof Period) {
    (document.activeElement as HTMLElement | null)?.blur(); // or the keyboard comes back after the picker
    // An empty end opens on now, unless the start is later.
    const laterStart = value.from && parseDate(value.from) > new Date() ? value.from : undefined;
    const picked = await (withTime ? pickDateTime : pickDate)(undefined, value[end] || laterStart);
    if (!picked) return;
    const problem = rangeProblem(value, end, picked);
    if (problem) toast(problem);
    else onChange({ ...value, [end]: picked });
  }

  if (rows) {
    const row = (end: keyof Period, label: string) => (
      <button
        className="flex h-44 w-full items-center gap-4 border-line border-b text-13 active:bg-press"
        onClick={() => choose(end)}
      >
        {label}
        <span className="flex-1 text-right">{show(value[end])}</span>
        <ForwardIcon className="size-16 text-faint" />
      </button>
    );
    return (
      <div>
        {row('from', '开始')}
        {row('to', '结束')}
      </div>
    );
  }

  const field = (end: keyof Period, hint: string) => (
    <button
      className={`roomy pressable min-h-36 min-w-0 flex-1 rounded-8 bg-page px-6 py-4 text-13 ${value[end] ? '' : 'text-faint'}`}
      onClick={() => choose(end)}
    >
      {show(value[end]) ?? hint}
    </button>
  );
  return (
    <div className="flex items-center gap-6">
      {field('from', '开始时间')}-{field('to', '结束时间')}
    </div>
  );
}
