import { formatDateTime, localIso, parseDate } from '#/core/format/dates';
import type { Wheels } from './WheelSheet';

const FIRST_YEAR = 1900;
const LAST_YEAR = 2100;
/** The position of the wheel with the days. */
const DAY = 2;

const kinds = {
  date: { from: 0, to: 3, show: (date: Date) => formatDateTime(date, 'yyyy-MM-dd') },
  dateTime: { from: 0, to: 6, show: localIso },
  time: { from: 3, to: 6, show: (date: Date) => formatDateTime(date, 'HH:mm:ss') },
  hourMinute: { from: 3, to: 5, show: (date: Date) => formatDateTime(date, 'HH:mm') },
};

/** The wheels for a date or time, and the text that belongs to where they stand. */
export function dateWheels(kind: keyof typeof kinds, current?: string | null) {
  const { from, to, show } = kinds[kind];
  const start = positionsOf(momentOf(current));
  // The wheels show a part of the moment. The rest stays as it was.
  const whole = (chosen: readonly number[]) => [...start.slice(0, from), ...chosen, ...start.slice(to)];
  /** The day that the user has turned to. Shorter months on the way to another one don't change it. */
  let wantedDay = start[DAY]!;
  const wheels: Wheels = {
    fitsTexts: true,
    start: start.slice(from, to),
    lists: chosen => listsFor(whole(chosen)).slice(from, to),
    settle(chosen, turned) {
      if (from + turned === DAY) wantedDay = chosen[turned]!;
      return withinMonth(whole(chosen).with(DAY, wantedDay)).slice(from, to);
    },
  };
  const textOf = (chosen: readonly number[]) => {
    const [year, month, day, hour, minute, second] = whole(chosen);
    return show(new Date(FIRST_YEAR + year!, month!, day! + 1, hour, minute, second));
  };
  return { wheels, textOf };
}

function momentOf(current?: string | null): Date {
  const isTime = /^\d\d:/.test(current ?? '');
  const date = parseDate(isTime ? `2000-01-01T${current}` : (current ?? ''));
  return Number.isNaN(date.getTime()) ? new Date() : date;
}

const positionsOf = (date: Date) => [
  Math.max(0, Math.min(date.getFullYear(), LAST_YEAR) - FIRST_YEAR),
  date.getMonth(),
  date.getDate() - 1,
  date.getHours(),
  date.getMinutes(),
  date.getSeconds(),
];

const texts = (first: number, last: number, unit: string) =>
  Array.from({ length: last - first + 1 }, (_, index) => `${first + index}${unit}`);

const years = texts(FIRST_YEAR, LAST_YEAR, '年');
const months = texts(1, 12, '月');
/** The days of months with 28, 29, 30 and 31 days. */
const days = [28, 29, 30, 31].map(last => texts(1, last, '日'));
const hours = texts(0, 23, '时');
const minutes = texts(0, 59, '分');
const seconds = texts(0, 59, '秒');

const listsFor = (chosen: readonly number[]) => [
  years,
  months,
  days[daysIn(chosen) - 28]!,
  hours,
  minutes,
  seconds,
];

/** Keeps the day within the month: 31 January becomes the last day of February. */
const withinMonth = (chosen: readonly number[]) =>
  chosen.with(DAY, Math.min(chosen[DAY]!, daysIn(chosen) - 1));

const daysIn = ([year, month]: readonly number[]) => new Date(FIRST_YEAR + year!, month! + 1, 0).getDate();
