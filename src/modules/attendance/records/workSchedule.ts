/*
 * Reads a user's shifts for one month, one entry per date.
 */
import { calendarDay, integer, listOf, type RecordOf, record, text } from '#/records/codec';

/**
 * The date is read as a calendar day, so the phone's time zone cannot move a shift to the day
 * before or after.
 */
export const SchedulingInfo = record('SchedulingInfo', {
  scheduleDate: calendarDay,
  /** 0 not scheduled yet, 2 rest. */
  scheduleState: integer,
  scheduleName: text,
  scheduleTime: listOf(text),
  scheduleRestTime: listOf(text),
});
export type SchedulingInfo = RecordOf<typeof SchedulingInfo>;

/** The user's shifts of one month. */
export const UserWorkScheduleResponseModel = record('UserWorkScheduleResponseModel', {
  userId: text,
  userName: text,
  groupName: text,
  schedulingInfo: listOf(SchedulingInfo),
});
export type UserWorkScheduleResponseModel = RecordOf<typeof UserWorkScheduleResponseModel>;
