import { formatDateTime } from '#/core/format/dates';
import { monthOfDay, monthsFrom } from '#/core/format/months';
import type { SchedulingInfo } from '#/modules/attendance/records/workSchedule';

const MAX_MONTHS_BACK = 6;
const MAX_MONTHS_AHEAD = 2;

/** Whether the schedule of a month can be looked at. */
export function isScheduleMonth(month: string, today: string) {
  const current = monthOfDay(today);
  return month >= monthsFrom(current, -MAX_MONTHS_BACK) && month <= monthsFrom(current, MAX_MONTHS_AHEAD);
}

/** The entry of a day. Only an entry without a date is found by its position. */
export function scheduleOfDay(entries: readonly SchedulingInfo[], day: string): SchedulingInfo | undefined {
  const atPosition = entries[Number(day.slice(8)) - 1];
  return (
    entries.find(({ scheduleDate }) => formatDateTime(scheduleDate, 'yyyy-MM-dd') === day) ??
    (atPosition?.scheduleDate ? undefined : atPosition)
  );
}

/** A day in words: its name, then its working times and its breaks. */
export function daySummary(entry: SchedulingInfo | undefined): string[] {
  if (!entry || entry.scheduleState === 0) return ['未排班'];
  if (entry.scheduleState === 2) return ['休息'];
  const breaks = entry.scheduleRestTime.join(', ');
  return [entry.scheduleName ?? '', entry.scheduleTime.join(', '), breaks && `休息时间 ${breaks}`].filter(
    Boolean,
  );
}
