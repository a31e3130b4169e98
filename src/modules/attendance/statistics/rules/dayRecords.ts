import { formatDateTime } from '#/core/format/dates';
import type { DayClockRecord } from '#/modules/attendance/records/dayStatistics';
import type { UserClockRecord } from '#/modules/attendance/records/monthStatistics';

/** The dots below a day of the calendar, and what the legend says about them. */
export const dayMarks = [
  { colour: 'bg-brand', text: '考勤正常', isSet: day => day.isClock && !day.isAbnormal },
  { colour: 'bg-warning', text: '考勤异常：存在迟到、早退、缺卡', isSet: day => day.isAbnormal },
  { colour: 'bg-faint', text: '考勤变更：存在请假、加班、出差、外出、补卡', isSet: day => day.isChange },
] satisfies { colour: string; text: string; isSet(day: UserClockRecord): unknown }[];

export const dotsOfDay = (day: UserClockRecord | undefined) =>
  dayMarks.filter(({ isSet }) => day && isSet(day)).map(({ colour }) => colour);

const NORMAL = 2;
const MADE_UP = 7;
const BY_PLACE = 0;
const devices: Record<number, 'wifi' | 'machine'> = { 1: 'wifi', 3: 'machine' };

/** What the timeline shows of a clock record of this day. */
export function clockStep(record: DayClockRecord, day: string) {
  const { recordType, clockMethods, clockAddress, clockSqName, clockTime } = record;
  const device = devices[clockMethods ?? BY_PLACE];
  const withoutZone = (clockTime || day).split('+')[0];
  const where = device ? clockSqName : clockMethods === BY_PLACE ? clockAddress : '';
  return {
    isInOrder: recordType === NORMAL || recordType === MADE_UP,
    source: clockAddress ? { by: device ?? ('place' as const), text: where ?? '' } : undefined,
    /** The time that an approval for this record is about, in the firm's time zone. A normal record needs none. */
    approvalTime: recordType === NORMAL ? undefined : formatDateTime(withoutZone, 'yyyy-MM-ddTHH:mm:ss'),
  };
}
