const HOUR_MS = 3_600_000;

/** A moment as the server writes it: the time in China, without a zone. */
export const written = (time: Date | number) =>
  new Date(Number(time) + 8 * HOUR_MS).toISOString().slice(0, 19);

/** For example `daysAgo(2, '08:30')`. Future days are negative. Without a time, the current time of day is used. */
export function daysAgo(days: number, time?: string) {
  const moment = written(Date.now() - days * 24 * HOUR_MS);
  return time ? `${moment.slice(0, 10)}T${time}:00` : moment;
}

/** "2026-05". `monthsAgo(1)` is last month. */
export function monthsAgo(months: number) {
  const [year = 0, month = 0] = written(Date.now()).split('-').map(Number);
  return new Date(Date.UTC(year, month - 1 - months)).toISOString().slice(0, 7);
}
