import { type KeyboardEvent, type ReactNode, useEffect, useRef } from 'react';
import { formatDateTime } from '#/core/format/dates';
import { currentDay, daysFrom, monthGrid, monthOfDay, monthsFrom, weekdayOf } from '#/core/format/months';
import { useSwipe } from '#/ui/gestures/useSwipe';

interface MonthCalendarProps {
  /** "2026-05" */
  month: string;
  /** Asks for another month, after a swipe or an arrow key. The page may refuse by not changing `month`. */
  onMonth?(month: string): void;
  /** "2026-05-01" */
  selected?: string;
  onDay(day: string): void;
  /** The first day of a week: 0 for Sunday. Monday unless said otherwise. */
  firstDay?: number;
  /** How many weeks are shown. As many as the month needs unless said otherwise. */
  weeks?: number;
  /** The days of the months before and after. Only `tappable` ones take taps and get their `children`. */
  otherDays?: 'hidden' | 'faint' | 'tappable';
  /** Fills the height of its box, with lines between the weeks: for days that list their entries. */
  tall?: boolean;
  /** Days off have a grey number. Saturdays and Sundays unless said otherwise. */
  isDayOff?(day: string): boolean;
  /** Draws what stands below the number of a day, such as `DayDots` or its entries. */
  children?(day: string): ReactNode;
}

const WEEKDAYS = '日一二三四五六';
const daysByKey: Record<string, number> = { ArrowLeft: -1, ArrowRight: 1, ArrowUp: -7, ArrowDown: 7 };

/** The days of a month. The page holds the month and the selected day, and draws the heading. */
export function MonthCalendar(props: MonthCalendarProps) {
  const { month, onMonth, selected, onDay, firstDay = 1, weeks, otherDays = 'faint', tall, children } = props;
  const { isDayOff = isWeekend } = props;
  const swipe = useSwipe(step => onMonth?.(monthsFrom(month, step)));
  const { grid, moveFocus } = useArrowKeys(month, onMonth);
  const today = currentDay();
  // The tab key stops at one day only. The arrow keys reach the others.
  const tabStop = [selected, today].find(day => day?.startsWith(month)) ?? `${month}-01`;

  function cell(day: string) {
    const isOther = !day.startsWith(month);
    const number = Number(day.slice(8));
    const shape = `flex min-h-48 min-w-0 flex-col items-center overflow-hidden pt-3 ${tall ? 'border-line border-t' : ''}`;
    const circle = `grid shrink-0 place-items-center rounded-full tabular-nums ${tall ? 'size-24 text-13' : 'size-32 text-15'}`;
    if (isOther && otherDays !== 'tappable')
      return (
        <span key={day} aria-hidden className={shape}>
          <span className={`${circle} text-off`}>{otherDays === 'faint' && number}</span>
        </span>
      );
    return (
      <button
        key={day}
        data-day={day}
        tabIndex={day === tabStop ? 0 : -1}
        aria-label={`${formatDateTime(day, 'yyyy年M月d日')} 星期${WEEKDAYS[weekdayOf(day)]}`}
        aria-current={day === today ? 'date' : undefined}
        aria-pressed={day === selected}
        className={`${shape} ${isOther ? 'opacity-40' : ''}`}
        onClick={() => onDay(day)}
        onKeyDown={event => moveFocus(event, day)}
      >
        <span className={`${circle} ${colourOf(day, selected, today, isDayOff(day))}`}>{number}</span>
        {children?.(day)}
      </button>
    );
  }

  return (
    <div className={`touch-pan-y ${tall ? 'flex h-full min-h-0 flex-col' : ''}`} {...swipe}>
      <div aria-hidden className="grid grid-cols-7 py-8 text-center text-12 text-faint">
        {Array.from(WEEKDAYS, (_, index) => (
          <span key={index}>{WEEKDAYS[(index + firstDay) % 7]}</span>
        ))}
      </div>
      <div ref={grid} className={`grid grid-cols-7 ${tall ? 'min-h-0 flex-1 auto-rows-fr' : ''}`}>
        {monthGrid(month, firstDay, weeks).map(cell)}
      </div>
    </div>
  );
}

/** Small dots below a day or in a legend. Each colour is a class such as "bg-brand". */
export const DayDots = ({ colours }: { colours: readonly string[] }) => (
  <span className="flex h-11 items-center gap-3">
    {colours.map(colour => (
      <i key={colour} className={`size-5 rounded-full ${colour}`} />
    ))}
  </span>
);

const isWeekend = (day: string) => weekdayOf(day) % 6 === 0;

function colourOf(day: string, selected: string | undefined, today: string, isOff: boolean) {
  if (day === selected) return 'bg-brand-deep font-medium text-white';
  if (day === today) return 'bg-brand-soft font-bold text-brand';
  return isOff ? 'text-faint' : '';
}

/** Moves the focus from day to day, and on into the next month. */
function useArrowKeys(month: string, onMonth: MonthCalendarProps['onMonth']) {
  const grid = useRef<HTMLDivElement>(null);
  const wanted = useRef<string>(undefined);

  useEffect(() => {
    if (wanted.current?.startsWith(month)) focusDay(grid.current, wanted.current);
    wanted.current = undefined;
  }, [month]);

  function moveFocus(event: KeyboardEvent, from: string) {
    const step = daysByKey[event.key];
    if (!step) return;
    event.preventDefault();
    const day = daysFrom(from, step);
    if (day.startsWith(month)) return focusDay(grid.current, day);
    wanted.current = day;
    onMonth?.(monthOfDay(day));
  }
  return { grid, moveFocus };
}

const focusDay = (grid: HTMLElement | null, day: string) =>
  grid?.querySelector<HTMLElement>(`[data-day="${day}"]`)?.focus();
