import { dateTime, integer, listOf, type RecordOf, record, text } from './codec';

/** What somebody said about a follow-up or a visit. */
export const CommentItem = record('CommentItem', {
  id: text,
  followUpLogId: text,
  visitRecordId: text,
  senderId: text,
  senderName: text,
  sendTime: dateTime,
  content: text,
});
export type CommentItem = RecordOf<typeof CommentItem>;

export const CommentListResponseModel = record('CommentListResponseModel', {
  totalCount: integer,
  items: listOf(CommentItem),
});
export type CommentListResponseModel = RecordOf<typeof CommentListResponseModel>;
