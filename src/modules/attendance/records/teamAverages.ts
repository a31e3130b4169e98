/*
 * Reads the attendance figures of a department, for a day or for a month, and the people behind
 * each figure. The day and month records share one group of figures and differ in how they name
 * their period: a `dateTime` for the day, a text for the month. Only the day adds counts of users
 * with and without a schedule.
 */
import {
  dateTime,
  integer,
  listOf,
  orElse,
  type RecordOf,
  record,
  required,
  text,
  untyped,
} from '#/records/codec';

/**
 * Spread into both records. Apart from `averageWorkTime`, each figure is a required integer, so
 * code that uses them needs no case for a missing count.
 */
const figures = {
  averageWorkTime: untyped,
  lateCount: required(integer),
  earlyCount: required(integer),
  lostCardCount: required(integer),
  absenteeismCount: required(integer),
  overTime: required(integer),
  outWork: required(integer),
  outTrip: required(integer),
  leaveTime: required(integer),
  outCardCount: required(integer),
};

/** A department's day in figures. */
export const TeamDayAverageResponseModel = record('TeamDayAverageResponseModel', {
  date: required(dateTime),
  clockUserCount: required(integer),
  userScheduleCount: required(integer),
  ...figures,
  userNotScheduleCount: required(integer),
});
export type TeamDayAverageResponseModel = RecordOf<typeof TeamDayAverageResponseModel>;

export const TeamMonthAverageResponseModel = record('TeamMonthAverageResponseModel', {
  month: required(text),
  ...figures,
});
export type TeamMonthAverageResponseModel = RecordOf<typeof TeamMonthAverageResponseModel>;

/**
 * `departName` is the one field that may be missing here.
 */
export const TeamAverageUser = record('TeamAverageUser', {
  userId: required(text),
  departName: text,
  userDisplayName: required(text),
  totalString: required(text),
});
export type TeamAverageUser = RecordOf<typeof TeamAverageUser>;

/** One of the figures of a day or month, with the people behind it. */
export const TeamMonthAverageInfoResponseModel = record('TeamMonthAverageInfoResponseModel', {
  attendanceAverageType: required(integer),
  typeString: required(text),
  users: orElse(listOf(TeamAverageUser), null),
});
export type TeamMonthAverageInfoResponseModel = RecordOf<typeof TeamMonthAverageInfoResponseModel>;
