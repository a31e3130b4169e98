import { dateTime, flag, integer, listOf, type RecordOf, record, text } from '#/records/codec';

export const Item = record('Item', {
  id: text,
  userId: text,
  userName: text,
  title: text,
  dateMonth: dateTime,
  dateMonthString: text,
  autoConfirm: flag,
  /** 1: confirmed. */
  isConfirm: integer,
  isConfirmText: text,
  confirmDateTime: dateTime,
  createDateTime: dateTime,
});
export type Item = RecordOf<typeof Item>;

/** The user's monthly attendance sheets. */
export const StatisticsConfirmListResponseModel = record('StatisticsConfirmListResponseModel', {
  items: listOf(Item),
  totalCount: integer,
});
export type StatisticsConfirmListResponseModel = RecordOf<typeof StatisticsConfirmListResponseModel>;
