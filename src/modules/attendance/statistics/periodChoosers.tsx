/*
 * Offers three ways to choose a period: a plain stepper, a row of six months, and a month calendar
 * with marks and a legend. None of them keeps the chosen date. It comes in as a property and a
 * choice goes out through onChange, so the caller must store it for the display to move. All three
 * are built on Arrows, which asks its user where a step leads and disables the arrow if it leads
 * nowhere.
 */
import { type ReactNode, useState } from 'react';
import { formatDateTime } from '#/core/format/dates';
import { currentDay, monthOfDay, monthsFrom } from '#/core/format/months';
import type { UserClockRecord } from '#/modules/attendance/records/monthStatistics';
import { IconButton } from '#/ui/buttons/IconButton';
import { TextButton } from '#/ui/buttons/TextButton';
import { useSwipe } from '#/ui/gestures/useSwipe';
import { BackIcon, CloseIcon, ForwardIcon } from '#/ui/icons';
import { DayDots, MonthCalendar } from '#/ui/inputs/MonthCalendar';
import { dayMarks, dotsOfDay } from './rules/dayRecords';
import { dayOnEntering, halfYearOf, midnightOf, type PeriodUnit, steppedDate } from './rules/periods';

interface ArrowsProps {
  /** What the left and the right arrow do. */
  labels: readonly [string, string];
  /** Where a step leads. Undefined if it is not possible. */
  target(step: 1 | -1): string | undefined;
  /**
   * Gets exactly what target returned. That is a month for HorizontalCalendar, which converts it
   * before reporting, and a date for the other two.
   */
  onChange(target: string): void;
  children: ReactNode;
}

/** A date between two arrows. */
function Arrows({ labels, target, onChange, children }: ArrowsProps) {
  const arrow = (step: 1 | -1, label: string, Icon: typeof BackIcon) => {
    // Worked out while drawing, so that one value decides both whether the arrow is enabled and
    // what it reports. A disabled button gets no click, so next is set whenever onChange runs.
    const next = target(step);
    return (
      <IconButton label={label} className="text-soft" disabled={!next} onClick={() => onChange(next!)}>
        <Icon className="size-16" />
      </IconButton>
    );
  };
  return (
    <div className="flex items-center">
      {arrow(-1, labels[0], BackIcon)}
      <b aria-live="polite" className="min-w-84 text-center text-15 font-medium tabular-nums">
        {children}
      </b>
      {arrow(1, labels[1], ForwardIcon)}
    </div>
  );
}

const MONTH_LABELS = ['上个月', '下个月'] as const;

interface DateProps {
  date: string;
  onChange(date: string): void;
}

/** Steps by one day or one month. */
export const PeriodStepper = ({ unit, date, onChange }: DateProps & { unit: PeriodUnit }) => (
  <div className="flex shrink-0 justify-center bg-card">
    <Arrows
      labels={unit === 'day' ? ['前一天', '后一天'] : MONTH_LABELS}
      target={step => steppedDate(date, unit, step)}
      onChange={onChange}
    >
      {formatDateTime(date, unit === 'day' ? 'yyyy-M-d' : 'yyyy-M')}
    </Arrows>
  </div>
);

/** Six months in a row. An arrow moves by one month. A swipe chooses the first month of the next half year. */
export function HorizontalCalendar({ date, onChange }: DateProps) {
  // Both are texts such as 2026-05, which can be compared directly. The buttons below cut the
  // month out of the same form: slice(5) gives 05, and Number makes it 5.
  const [selected, current] = [monthOfDay(date), monthOfDay(currentDay())];
  const months = halfYearOf(selected);
  // The first month of the row, moved by six for each step. From a row that starts with 2026-01,
  // step 1 leads to 2026-07 and step -1 to 2025-07.
  const halfYear = (step: number) => monthsFrom(months[0]!, 6 * step);
  // Arrows, buttons and swipes all deal in months, while the caller expects a date, so each choice
  // passes through here.
  const choose = (month: string) => onChange(midnightOf(month));
  const swipe = useSwipe(step => choose(halfYear(step)));
  // The selected month is tested first, so the present month gets the soft colour only while
  // another one is selected.
  const look = (month: string) =>
    month === selected ? 'bg-brand-deep text-white' : month === current ? 'bg-brand-soft text-brand' : '';
  return (
    <>
      <div className="flex justify-between pr-14">
        <Arrows labels={MONTH_LABELS} target={step => monthsFrom(selected, step)} onChange={choose}>
          {formatDateTime(date, 'yyyy年MM月')}
        </Arrows>
        {selected !== current && <TextButton onClick={() => choose(current)}>返回本月</TextButton>}
      </div>
      <div className="grid touch-pan-y grid-cols-6 border-line border-b px-6 pb-8" {...swipe}>
        {months.map(month => (
          <button
            key={month}
            aria-pressed={month === selected}
            className="grid h-48 place-items-center"
            onClick={() => choose(month)}
          >
            <span className={`grid size-42 place-items-center whitespace-nowrap rounded-full ${look(month)}`}>
              {Number(month.slice(5))}月
            </span>
          </button>
        ))}
      </div>
    </>
  );
}

/**
 * The flags may be left out, as the team's day view does. No day is then marked as a day off, and
 * dotsOfDay gets undefined for each day.
 */
interface DayChooserProps extends DateProps {
  /** What happened on the days of the month, by day. */
  flags?: ReadonlyMap<string, UserClockRecord>;
}

/** The month of the selected day, a legend that can be closed, and the calendar of its month. */
export function DayChooser({ date, onChange, flags }: DayChooserProps) {
  // A closed legend stays closed as long as the chooser is mounted, which includes the time that
  // DayOrMonth merely hides it.
  const [hasLegend, setHasLegend] = useState(true);
  const [month, today] = [monthOfDay(date), currentDay()];
  // The calendar reports a month, but the caller needs a day. dayOnEntering picks one with regard
  // to today, and if it finds none the selection stays as it is. The arrows below follow the same
  // rule, so they are disabled where the calendar would do nothing.
  function enter(other: string) {
    const day = dayOnEntering(month, other, today);
    if (day) onChange(day);
  }
  return (
    <>
      <div className="flex justify-between pr-14">
        <Arrows
          labels={MONTH_LABELS}
          target={step => dayOnEntering(month, monthsFrom(month, step), today)}
          onChange={onChange}
        >
          {formatDateTime(date, 'yyyy年MM月')}
        </Arrows>
        {date !== today && <TextButton onClick={() => onChange(currentDay())}>返回今天</TextButton>}
      </div>
      {hasLegend && (
        <div className="relative mx-14 rounded-6 bg-page px-10 py-6 text-12 text-soft">
          {dayMarks.map(({ colour, text }) => (
            <p key={colour} className="flex items-center gap-8">
              <DayDots colours={[colour]} />
              {text}
            </p>
          ))}
          <IconButton
            label="关闭图例"
            className="absolute -top-6 -right-6 text-faint"
            onClick={() => setHasLegend(false)}
          >
            <CloseIcon className="size-14" />
          </IconButton>
        </div>
      )}
      <div className="border-line border-b px-6 pb-4">
        <MonthCalendar
          month={month}
          onMonth={enter}
          selected={date}
          onDay={onChange}
          otherDays="hidden"
          isDayOff={day => Boolean(flags?.get(day)?.isReset)}
        >
          {day => <DayDots colours={dotsOfDay(flags?.get(day))} />}
        </MonthCalendar>
      </div>
    </>
  );
}
