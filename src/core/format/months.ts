import { formatDateTime } from './dates';

// A day is written "2026-05-01", a month "2026-05". Such texts can be compared with < and >.

/** Months and days beyond their range carry over: day 0 is the last day of the month before. */
function dateAt(month: string, day: number, monthsLater = 0) {
  const [year = 0, number = 1] = month.split('-').map(Number);
  return new Date(year, number - 1 + monthsLater, day);
}

const dayText = (date: Date) => formatDateTime(date, 'yyyy-MM-dd');

/** Today on the phone's clock. */
export const currentDay = () => dayText(new Date());

export const monthOfDay = (day: string) => day.slice(0, 7);

/** `monthsFrom('2026-12', 1)` is "2027-01". */
export const monthsFrom = (month: string, count: number) => monthOfDay(dayText(dateAt(month, 1, count)));

/** `daysFrom('2024-02-28', 1)` is "2024-02-29". */
export const daysFrom = (day: string, count: number) => dayText(dateAt(day, Number(day.slice(8)) + count));

export const daysInMonth = (month: string) => dateAt(month, 0, 1).getDate();

/** 0 for Sunday, 6 for Saturday. */
export const weekdayOf = (day: string) => dateAt(day, Number(day.slice(8))).getDay();

/**
 * The days that a calendar shows for a month: whole weeks, with some days of the months before and after.
 * `firstDay` is the first day of a week: 0 for Sunday. `weeks` sets how many weeks there are.
 */
export function monthGrid(month: string, firstDay = 1, weeks?: number): string[] {
  const before = (weekdayOf(`${month}-01`) - firstDay + 7) % 7;
  const count = weeks ?? Math.ceil((before + daysInMonth(month)) / 7);
  return Array.from({ length: count * 7 }, (_, index) => dayText(dateAt(month, index - before + 1)));
}
