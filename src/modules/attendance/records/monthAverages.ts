/*
 * Reads a person's month twice over: as one record of totals, and as a list of figures that each
 * carry the days behind them. The identifying fields are required, while a figure without days may
 * have null for `items`.
 */
import { integer, listOf, orElse, type RecordOf, record, required, text, untyped } from '#/records/codec';
import { asText } from '#/records/lenient';

/** One person's month in figures, which come as numbers or as texts. */
export const MonthAverageResponseModel = record('MonthAverageResponseModel', {
  userId: required(text),
  monthString: required(text),
  averageWorkTime: untyped,
  workDays: untyped,
  outCardCount: untyped,
  restDays: untyped,
  lateCount: untyped,
  earlyCount: untyped,
  lostCardCount: untyped,
  absenteeismCount: untyped,
  overTime: untyped,
  outWork: untyped,
  outTrip: untyped,
  leaveTime: untyped,
});
export type MonthAverageResponseModel = RecordOf<typeof MonthAverageResponseModel>;

/**
 * `count` goes through `asText`, so code that shows it handles one type, unlike the untyped totals
 * above, which can be numbers or texts.
 */
export const MonthAverageItem = record('MonthAverageItem', {
  date: required(text),
  dateString: required(text),
  count: asText,
  countString: required(text),
});
export type MonthAverageItem = RecordOf<typeof MonthAverageItem>;

/** One of the figures, with the days behind it. */
export const MonthAverageInfoResponseModel = record('MonthAverageInfoResponseModel', {
  attendanceAverageType: required(integer),
  attendanceAverageTypeString: required(text),
  total: required(text),
  items: orElse(listOf(MonthAverageItem), null),
});
export type MonthAverageInfoResponseModel = RecordOf<typeof MonthAverageInfoResponseModel>;
