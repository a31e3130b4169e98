/*
 * Reads a page of monthly sheets together with their total count.
 */
import { dateTime, flag, integer, listOf, type RecordOf, record, text } from '#/records/codec';

/**
 * `dateMonth` is read with `dateTime` here, while the record of the same name in
 * `ConfirmListItem.ts` reads it with `calendarDay`; the other fields agree.
 */
export const ConfirmListItem = record('ConfirmListItem', {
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
export type ConfirmListItem = RecordOf<typeof ConfirmListItem>;

/** The user's monthly attendance sheets. */
export const StatisticsConfirmListResponseModel = record('StatisticsConfirmListResponseModel', {
  items: listOf(ConfirmListItem),
  totalCount: integer,
});
export type StatisticsConfirmListResponseModel = RecordOf<typeof StatisticsConfirmListResponseModel>;
