/*
 * Describes the payload of an interview invitation and derives its static type from the same
 * definition.
 */
import { dateTime, type RecordOf, record, required, text } from '#/records/codec';

/**
 * `App` and `interviewTime` must be present, or reading throws; the other fields become null when
 * missing.
 */
export const NotificationInterviewResponseModel = record('NotificationInterviewResponseModel', {
  App: required(
    record('App', {
      interviewManageId: text,
      userName: text,
      interviewType: text,
      postName: text,
      interviewTime: required(dateTime),
      address: text,
      companyId: text,
      companyName: text,
      tenantId: text,
      tenantName: text,
      userId: text,
    }),
  ),
});
export type NotificationInterviewResponseModel = RecordOf<typeof NotificationInterviewResponseModel>;
