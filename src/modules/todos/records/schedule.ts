import { flag, integer, listOf, type RecordOf, record, required, text } from '#/records/codec';

export const TaskTitle = record('TaskTitle', { title: required(text), degreeType: required(integer) });
export type TaskTitle = RecordOf<typeof TaskTitle>;

/** One day of the calendar's month. */
export const UserDateScheduleMonthResponseModel = record('UserDateScheduleMonthResponseModel', {
  date: required(text),
  dateString: required(text),
  dayOfWeek: required(integer),
  isToDay: required(flag),
  taskTitle: listOf(TaskTitle),
});
export type UserDateScheduleMonthResponseModel = RecordOf<typeof UserDateScheduleMonthResponseModel>;

export const OptionsInfo = record('OptionsInfo', {
  id: required(text),
  title: required(text),
  startAt: required(text),
  endAt: required(text),
  timeSpan: required(text),
  source: required(text),
  degreeType: required(integer),
  degreeTypeText: required(text),
  executorStatus: required(integer),
  executorStatusText: required(text),
});
export type OptionsInfo = RecordOf<typeof OptionsInfo>;

/** What the user has to do on one day. */
export const UserDateScheduleDayResponseModel = record('UserDateScheduleDayResponseModel', {
  date: required(text),
  optionsInfo: required(listOf(OptionsInfo)),
});
export type UserDateScheduleDayResponseModel = RecordOf<typeof UserDateScheduleDayResponseModel>;
