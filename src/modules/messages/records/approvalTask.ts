import { type RecordOf, record, required, text } from '#/records/codec';

const ApprovalTask = record('ApprovalTask', {
  instanceId: required(text),
  taskId: required(text),
  userId: required(text),
  /** The organisation that the approval belongs to. */
  tantenId: required(text),
  activityId: required(text),
});
type ApprovalTask = RecordOf<typeof ApprovalTask>;

/**
 * The approval that a to-do's `businessData` stands for. Undefined if a value is missing.
 * Callers first check for a null or empty `businessData`: such a to-do is not an approval.
 */
export function approvalTask(businessData: unknown): ApprovalTask | undefined {
  try {
    return ApprovalTask.fromJson(JSON.parse(String(businessData)));
  } catch {
    return undefined;
  }
}
