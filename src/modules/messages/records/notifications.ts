import { dateTime, integer, listOf, type RecordOf, record, required, text, untyped } from '#/records/codec';

const Notification = record('Notification', {
  /** The kind, which says with which record `properties` is read. */
  notificationName: text,
  diplayName: text,
  moduleName: text,
  /** The kind's own record, as JSON text. */
  properties: text,
  severity: integer,
  id: text,
});

export const NotificationItem = record('Item', {
  creationTime: required(dateTime),
  lastModificationTime: untyped,
  /** 0: unread. */
  state: integer,
  notification: required(Notification),
});
export type NotificationItem = RecordOf<typeof NotificationItem>;

/** @public It describes the server. The list reads each item by itself, so that a bad one hides no others. */
export const NotificationResponseModel = record('NotificationResponseModel', {
  totalCount: integer,
  items: required(listOf(NotificationItem)),
});

/** A module's row on the message tab. */
export const NotificationStatisticsResponseModel = record('NotificationStatisticsResponseModel', {
  moduleName: text,
  unreadCount: integer,
  title: text,
  creationTime: dateTime,
});
export type NotificationStatisticsResponseModel = RecordOf<typeof NotificationStatisticsResponseModel>;
