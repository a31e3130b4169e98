import { calendarDay, dateTime, flag, integer, type RecordOf, record, text } from '#/records/codec';

/** One of the user's monthly attendance sheets, as their list shows it. */
export const ConfirmListItem = record('ConfirmListItem', {
  id: text,
  userId: text,
  userName: text,
  title: text,
  dateMonth: calendarDay,
  dateMonthString: text,
  autoConfirm: flag,
  /** 1: confirmed. */
  isConfirm: integer,
  isConfirmText: text,
  confirmDateTime: dateTime,
  createDateTime: dateTime,
});
export type ConfirmListItem = RecordOf<typeof ConfirmListItem>;
