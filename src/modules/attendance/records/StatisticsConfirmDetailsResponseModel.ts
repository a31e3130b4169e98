/*
 * Reads the details of one monthly sheet, for attendance or for salary. Both records are put
 * together from the same two field groups, `sheet` and `confirmation`, and add their own figures.
 * Each static type is derived from its record, so a field is added or changed in the record alone.
 */
import {
  dateTime,
  flag,
  integer,
  listOf,
  type RecordOf,
  record,
  required,
  text,
  untyped,
} from '#/records/codec';

/**
 * Spread into both records, so a change here alters the attendance and the salary sheet alike.
 */
const sheet = {
  id: text,
  title: text,
  userId: text,
  userName: text,
  workNo: text,
  departName: text,
  phoneNo: text,
  /** `warmingText` is to be shown. */
  isWorming: flag,
  warmingText: text,
  isAutoConfirm: flag,
  autoConfirmText: text,
  /** 1: confirmed. */
  isConfirm: integer,
};
const confirmation = { lookTime: dateTime, confirmTime: dateTime, confirmType: text };

/**
 * `value` stays untyped, so code that uses it has to cope with whatever the server sent.
 */
export const Option = record('Option', { title: text, value: untyped });
export type Option = RecordOf<typeof Option>;

/** A month's attendance, for the employee to confirm. */
export const StatisticsConfirmDetailsResponseModel = record('StatisticsConfirmDetailsResponseModel', {
  ...sheet,
  isConfirmText: text,
  ...confirmation,
  dutyDays: untyped,
  actualDays: untyped,
  tripDays: untyped,
  overTime: untyped,
  absenteeismDays: untyped,
  lateCount: integer,
  earlyCount: integer,
  onWorkCardCount: integer,
  offWorkCardCount: integer,
  options: listOf(Option),
});
export type StatisticsConfirmDetailsResponseModel = RecordOf<typeof StatisticsConfirmDetailsResponseModel>;

/**
 * Salary `items` are required, whereas attendance `options` may be missing.
 */
export const Item = record('Item', { index: integer, name: text, value: untyped });
export type Item = RecordOf<typeof Item>;

/** A month's salary, for the employee to confirm. */
export const SalaryConfirmDetailsResponseModel = record('SalaryConfirmDetailsResponseModel', {
  ...sheet,
  ...confirmation,
  items: required(listOf(Item)),
});
export type SalaryConfirmDetailsResponseModel = RecordOf<typeof SalaryConfirmDetailsResponseModel>;
