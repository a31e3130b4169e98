import { dateTime, integer, type RecordOf, record, required, text, untyped } from '#/records/codec';

const todo = {
  id: text,
  tenantId: untyped,
  tenantName: text,
  title: text,
  startedAt: required(dateTime),
  endAt: required(dateTime),
  degreeType: integer,
  creationTime: required(dateTime),
  /** See `approvalTask`. */
  businessData: untyped,
};

/** A to-do among the user's notifications. */
export const NotificationTodoResponseModel = record('NotificationTodoResponseModel', {
  App: required(record('App', todo)),
  id: text,
  name: text,
});
export type NotificationTodoResponseModel = RecordOf<typeof NotificationTodoResponseModel>;

/** A to-do from a scanned code or from the live connection. More of its fields are required. */
export const NotificationAgencyResponseModel = record('NotificationAgencyResponseModel', {
  App: required(
    record('App', {
      ...todo,
      id: required(text),
      tenantName: required(text),
      title: required(text),
      degreeType: required(integer),
    }),
  ),
  id: required(text),
  name: required(text),
});
export type NotificationAgencyResponseModel = RecordOf<typeof NotificationAgencyResponseModel>;
