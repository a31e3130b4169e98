import type { AttendanceGroupConfigFlagOutputDto } from '#/modules/attendance/records/clockRules';

/** Empty on a working day. With "今日未排班" the user may choose a shift. */
export type DayStatus = '' | '今日休息' | '今日未排班' | '未加入考勤组';

const GROUP_TYPES = { fixed: 0, scheduled: 1, free: 2 };
const REST_DAY = 2;

/** What kind of day the rules say it is. */
export function dayStatus(flags: AttendanceGroupConfigFlagOutputDto | null | undefined): DayStatus {
  const restIf = (isRest: boolean) => (isRest ? '今日休息' : '');
  switch (flags?.attendanceGroupType) {
    case GROUP_TYPES.fixed:
      return restIf(
        flags.specialDayClockType === null ? flags.dayType === REST_DAY : flags.specialDayClockType === 1,
      );
    case GROUP_TYPES.scheduled:
      if (flags.scheduleState === 0) return flags.isNotShitCheckPunch ? '今日未排班' : '今日休息';
      return restIf(flags.scheduleState === REST_DAY);
    case GROUP_TYPES.free:
      return restIf(flags.dayType === REST_DAY);
    default:
      return '';
  }
}

/** The working times in words, one paragraph a line. */
export function workingTimeLines(flags: AttendanceGroupConfigFlagOutputDto | null | undefined): string[] {
  const described = flags?.shiftDescribe?.split('\n').filter(line => line.trim()) ?? [];
  switch (flags?.attendanceGroupType) {
    case GROUP_TYPES.fixed:
      return ['上下班时间', ...described];
    case GROUP_TYPES.scheduled:
      return [
        '上下班时间',
        ...described,
        ...(flags.isNotShitCheckPunch ? ['未排班时，员工可选择班次打卡'] : []),
        ...(flags.isNotShitAnyPunch ? ['未排班时，员工可打卡'] : []),
      ];
    case GROUP_TYPES.free:
      return described;
    default:
      return [];
  }
}
