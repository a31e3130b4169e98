import { formatDate, parseDate } from '#/core/format/dates';
import { over, rounded, times } from '#/core/format/decimal';

interface WorkTimes {
  starTime: string | null;
  endTime: string | null;
  actualWorkingHours: number | null;
}

export const HOURS_PLACES = 2;
const MINUTE_MS = 60_000;

/** A moment as it is sent: local time in whole seconds. Null if it can't be read. */
export const workTime = (moment: string | Date | null) =>
  formatDate(moment, 'yyyy-MM-ddTHH:mm:ss.000') ?? null;

const later = (moment: string, minutes: number) =>
  workTime(new Date(parseDate(moment).getTime() + minutes * MINUTE_MS));

/** NaN if one of the times is missing or can't be read. */
export const durationMs = ({ starTime, endTime }: Omit<WorkTimes, 'actualWorkingHours'>) =>
  parseDate(endTime ?? '').getTime() - parseDate(starTime ?? '').getTime();

/** The hours follow a new start or end. An end before the start moves to one hour after it. */
export function afterTimeChange(now: Omit<WorkTimes, 'actualWorkingHours'>): Partial<WorkTimes> {
  const duration = durationMs(now);
  if (Number.isNaN(duration)) return {};
  if (duration < 0) return { endTime: later(now.starTime!, 60), actualWorkingHours: 1 };
  return { actualWorkingHours: rounded(over(Math.floor(duration / MINUTE_MS), 60), HOURS_PLACES) };
}

/** Typed hours move the start. If there is no end yet, they set the end instead. */
export function afterTypedHours({ starTime, endTime }: WorkTimes, hours: number | null): Partial<WorkTimes> {
  if (!hours) return {};
  const minutes = rounded(times(hours, 60), 0);
  if (endTime) return { starTime: later(endTime, -minutes) };
  return starTime ? { endTime: later(starTime, minutes) } : {};
}
