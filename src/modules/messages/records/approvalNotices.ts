import {
  dateTime,
  flag,
  integer,
  type RecordFields,
  type RecordOf,
  record,
  required,
  text,
  untyped,
} from '#/records/codec';

/** Notices of the approval workflow: the keys of their kind, then those that all of them have. */
const workflowNotice = <Own extends RecordFields>(name: string, own: Own) =>
  record(name, {
    App: required(
      record('App', {
        ...own,
        instanceId: text,
        definitionId: text,
        version: integer,
        noticeType: integer,
        workflowName: text,
        noticeTime: required(dateTime),
        /** When the approval was asked for. */
        starTime: required(dateTime),
        companyId: text,
        companyName: text,
        tenantId: text,
        tenantName: untyped,
        userId: text,
      }),
    ),
  });

/** An approval waits for the user. */
export const NotificationWorkflowapproveResponseModel = workflowNotice(
  'NotificationWorkflowapproveResponseModel',
  { taskId: text, applicantId: text, applicantName: text, activityId: text },
);
export type NotificationWorkflowapproveResponseModel = RecordOf<
  typeof NotificationWorkflowapproveResponseModel
>;

/** An approval was copied to the user. */
export const NotificationWorkflowapproveccResponseModel = workflowNotice(
  'NotificationWorkflowapproveccResponseModel',
  { taskId: text, applicantId: text, applicantName: untyped },
);
export type NotificationWorkflowapproveccResponseModel = RecordOf<
  typeof NotificationWorkflowapproveccResponseModel
>;

export const NotificationWorkflowapprovecommentResponseModel = workflowNotice(
  'NotificationWorkflowapprovecommentResponseModel',
  { commentUserName: text, commentTime: required(dateTime) },
);
export type NotificationWorkflowapprovecommentResponseModel = RecordOf<
  typeof NotificationWorkflowapprovecommentResponseModel
>;

/** A reminder of an approval. */
export const NotificationWorkflowapprovewarmingResponseModel = workflowNotice(
  'NotificationWorkflowapprovewarmingResponseModel',
  { instanceStatues: text, isRestart: flag },
);
export type NotificationWorkflowapprovewarmingResponseModel = RecordOf<
  typeof NotificationWorkflowapprovewarmingResponseModel
>;
