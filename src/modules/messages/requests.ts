import { type TokenScope, XHttp } from '#/core/XHttp';
import { flag, integer, record, required } from '#/records/codec';

export const markAsRead = (id: string) =>
  XHttp.postUrlencoded('/api/notification/set-read', { id }, { scope: 'host' });

export const markAllAsRead = (moduleName: string) =>
  XHttp.postUrlencoded('/api/notification/set-all-read', { moduleName }, { scope: 'host' });

const TaskCount = record('TaskCount', {
  work: required(record('Work', { myInProgress: required(integer), myOverdue: required(integer) })),
});

/** The number of the user's work to-dos that are in progress or overdue. */
export async function countOpenTasks(signal: AbortSignal) {
  const options = { scope: 'host', as: required(TaskCount), signal, quiet: true } as const;
  const { work } = await XHttp.post('/api/user-work/common/user-task-count', options);
  return work.myInProgress + work.myOverdue;
}

/** Whether an approval still waits for this user. The server wants the values both in the query and in the body. */
export const isApprovalWaiting = (
  task: { userId: string; instanceId: string; taskId: string },
  scope: TokenScope,
  signal?: AbortSignal,
) =>
  XHttp.postJson('/api/task-center/verify-todo-exists', task, {
    scope,
    signal,
    params: task,
    as: required(flag),
  });
