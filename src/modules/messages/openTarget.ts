import { CallFailed } from '#/core/http/CallFailed';
import { busy } from '#/core/notices';
import { loadUserInfo, organizationScope, scopeOfSender } from '#/modules/auth';
import { notificationKindOf } from './kinds';
import { approvalTask } from './records/approvalTask';
import { loadIsApprovalWaiting } from './requests';
import type { NotificationOrigin, NotificationTarget } from './rules/notificationKind';

interface Options {
  from: NotificationOrigin;
  signal?: AbortSignal;
  /** Called when the server refuses the switch into the organisation, or the check of an approval. */
  onRefused?(): void;
}

/**
 * Opens the page that a notification is about, in the organisation that it comes from. `payload` is the `App` object
 * of the notification. Returns false if the kind has no target or the payload lacks a value.
 */
export async function openTarget(
  kind: string,
  payload: Record<string, unknown>,
  options: Options,
): Promise<boolean> {
  if (kind === 'WorkerToDoNoticeName' && payload.businessData) {
    const task = approvalTask(payload.businessData);
    const asApproval = task && { ...task, tenantId: task.tantenId, noticeType: 0 };
    return !!asApproval && openTarget('WorkflowApproveNotification', asApproval, options);
  }
  const targets = notificationKindOf(kind)?.target;
  const target = targets && ('open' in targets ? targets : targets[options.from]);
  const values = target && valuesOf(payload, target.needs);
  if (!target || !values) return false;
  await busy(open(target, values, payload.tenantId, options));
  return true;
}

async function open(
  target: NotificationTarget,
  values: Record<string, string>,
  sender: unknown,
  { signal, onRefused }: Options,
) {
  function reportRefusal(error: unknown): never {
    if (error instanceof CallFailed && error.kind === 'refused') onRefused?.();
    throw error;
  }

  const { tenantId } = values;
  const organization = tenantId ? await organizationScope(tenantId, signal).catch(reportRefusal) : undefined;
  const scope = target.scope ?? organization ?? (await scopeOfSender(sender, signal));
  const user = await loadUserInfo(scope, signal);
  const userId = user.userDto.id ?? '';
  await target.open({
    values,
    scope,
    user,
    isWaiting: task => loadIsApprovalWaiting({ userId, ...task }, scope, signal).catch(reportRefusal),
  });
}

/** Other values may be empty: a user who only gets a copy of an approval has no task. */
const neverEmpty = new Set(['tenantId', 'businessData.id']);

/** The needed values as texts, or undefined if one is missing. */
function valuesOf(payload: Record<string, unknown>, needs: readonly string[]) {
  const values: Record<string, string> = {};
  for (const key of needs) {
    const value = key.split('.').reduce<unknown>((within, name) => Object(within)[name], payload);
    if (value == null || typeof value === 'object' || (value === '' && neverEmpty.has(key))) return undefined;
    values[key] = String(value);
  }
  return values;
}
