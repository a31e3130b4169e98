/*
 * Reads a person's month as one record per day, each with the flags that describe that day.
 */
import { calendarDay, flag, listOf, orElse, type RecordOf, record, text, untyped } from '#/records/codec';

/**
 * `calendarDay` keeps the date the server wrote: "2024-04-01T23:00:00Z" stays 1 April even on a
 * phone in UTC+8, where that moment is already 2 April.
 */
export const UserClockRecord = record('UserClockRecord', {
  date: calendarDay,
  /** A day of rest. */
  isReset: flag,
  isAbnormal: flag,
  isChange: flag,
  isClock: flag,
});
export type UserClockRecord = RecordOf<typeof UserClockRecord>;

export const UserClockStatisticsMonthResponseModel = record('UserClockStatisticsMonthResponseModel', {
  userId: text,
  userName: untyped,
  orgId: text,
  orgName: untyped,
  groupId: text,
  dateTimeMonth: text,
  userClockRecords: orElse(listOf(UserClockRecord), null),
});
export type UserClockStatisticsMonthResponseModel = RecordOf<typeof UserClockStatisticsMonthResponseModel>;
