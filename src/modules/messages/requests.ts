import { type TokenScope, XHttp } from '#/core/http/XHttp';
import { AccountManager } from '#/core/session/AccountManager';
import { flag, integer, record, required } from '#/records/codec';
import { readableOf } from '#/records/lenient';
import { earlyRequest } from './earlyRequest';
import { NotificationStatisticsResponseModel } from './records/notifications';

export const markAsRead = (id: string) =>
  XHttp.postUrlencoded('/api/notification/set-read', { id }, { scope: 'host' });

export const markAllAsRead = (moduleName: string) =>
  XHttp.postUrlencoded('/api/notification/set-all-read', { moduleName }, { scope: 'host' });

const TaskCount = record('TaskCount', {
  work: required(record('Work', { myInProgress: required(integer), myOverdue: required(integer) })),
});

/** The number of the user's work to-dos that are in progress or overdue. */
export const openTaskCount = earlyRequest(async options => {
  const { work } = await XHttp.post('/api/user-work/common/user-task-count', {
    scope: 'host',
    as: required(TaskCount),
    ...options,
  });
  return work.myInProgress + work.myOverdue;
});

/** The rows of the message tab: each module with its latest notification. */
export const loadNotificationStatistics = earlyRequest(options =>
  XHttp.get('/api/notification/user-notification-statistics', {
    scope: 'host',
    as: readableOf(NotificationStatisticsResponseModel),
    ...options,
  }),
);

/** Asks for the figures of the message tab while the start still checks the session. */
export function prefetchMessages() {
  loadNotificationStatistics.start();
  if (AccountManager.state.companyOUId) openTaskCount.start();
}

/** Whether an approval still waits for this user. The server wants the values both in the query and in the body. */
export const loadIsApprovalWaiting = (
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
