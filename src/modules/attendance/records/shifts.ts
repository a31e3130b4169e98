import { flag, integer, listOf, type RecordOf, record, required, text } from '#/records/codec';

/** A clock-in that the day asks for, and what became of it. */
export const ClockState = record('ClockState', {
  shiftName: text,
  /** Start of work; otherwise its end. */
  isWorkCard: flag,
  isClock: flag,
  clockDTime: text,
  clockTime: text,
  /** 2: as it should be. */
  attendanceRecordType: integer,
  attendanceRecordTypeText: text,
});
export type ClockState = RecordOf<typeof ClockState>;

/** The clock-in that comes next. */
const CurrentClock = record('CurrentClock', { isWorkCard: flag, displayName: text });

/** The user's day. */
export const ShiftRecordResponseModel = record('ShiftRecordResponseModel', {
  isRest: flag,
  clockState: required(listOf(ClockState)),
  currentClock: required(CurrentClock),
});
export type ShiftRecordResponseModel = RecordOf<typeof ShiftRecordResponseModel>;

/** A shift to choose from on a day without one. */
export const UserShiftInfoResponseModel = record('UserShiftInfoResponseModel', {
  shiftId: text,
  shiftName: text,
  shiftTime: text,
});
export type UserShiftInfoResponseModel = RecordOf<typeof UserShiftInfoResponseModel>;

/** Overtime approved for today. */
export const CurrentOvertimeResponseModel = record('CurrentOvertimeResponseModel', {
  instanceId: text,
  overTimeInfo: text,
});
export type CurrentOvertimeResponseModel = RecordOf<typeof CurrentOvertimeResponseModel>;
