/*
 * Defines the two sheets that the confirmation pages load, attendance and salary, on top of a
 * shared base of fields. `sheets.ts` hands these records to its requests as the expected answer
 * and builds its rows from the fields, so renaming one here means changing it there.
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
 * Its title becomes the label of an extra attendance row. The list may be missing, which
 * `sheets.ts` treats as empty.
 */
const ConfirmOption = record('ConfirmOption', { title: text, value: untyped });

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
  options: listOf(ConfirmOption),
});
export type StatisticsConfirmDetailsResponseModel = RecordOf<typeof StatisticsConfirmDetailsResponseModel>;

/**
 * The salary rows follow the order of the list; `sheets.ts` does not sort by `index`. The list is
 * required, which lets it map over `items` without a null check.
 */
const ConfirmDetailsItem = record('ConfirmDetailsItem', {
  index: integer,
  name: text,
  value: untyped,
});

/** A month's salary, for the employee to confirm. */
export const SalaryConfirmDetailsResponseModel = record('SalaryConfirmDetailsResponseModel', {
  ...sheet,
  ...confirmation,
  items: required(listOf(ConfirmDetailsItem)),
});
export type SalaryConfirmDetailsResponseModel = RecordOf<typeof SalaryConfirmDetailsResponseModel>;
