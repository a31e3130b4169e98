import { daysFrom, monthOfDay, monthsFrom } from '#/core/format/months';

/** The day that is selected after a move from one month to another. Undefined for a move forward into the future. */
export function dayOnEntering(from: string, month: string, today: string): string | undefined {
  if (month > from && month > monthOfDay(today)) return undefined;
  return month === monthOfDay(today) ? today : `${month}-01`;
}

/** How a day, or the first day of a month, is sent after the user has chosen it. */
export const midnightOf = (dayOrMonth: string) => `${`${dayOrMonth}-01`.slice(0, 10)}T00:00:00.000`;

/** January to June, or July to December: the half that holds this month. */
export function halfYearOf(month: string): string[] {
  const first = `${month.slice(0, 4)}-${month.slice(5, 7) > '06' ? '07' : '01'}`;
  return Array.from({ length: 6 }, (_, index) => monthsFrom(first, index));
}

export type PeriodUnit = 'day' | 'month';

const FIRST_DAY = '2000-01-01';
const LAST_DAY = '2060-06-06';

/** The day or month before or after `date`. Undefined outside of the years that can be chosen. */
export function steppedDate(date: string, unit: PeriodUnit, step: 1 | -1): string | undefined {
  const day = unit === 'day' ? daysFrom(date.slice(0, 10), step) : `${monthsFrom(monthOfDay(date), step)}-01`;
  return day < FIRST_DAY || day > LAST_DAY ? undefined : midnightOf(day);
}
