import type { AgencyExecutor } from '#/modules/todos/records/toDoRows';

/** The names of `degreeType`, by its value. */
export const degreeNames: readonly string[] = ['普通', '重要', '紧急', '重要且紧急'];

/** The names of `warmingTime`, by its value. */
export const reminderNames: readonly string[] = [
  '开始前30分钟提醒',
  '开始前1小时提醒',
  '开始前2小时提醒',
  '开始前一天提醒',
  '开始后1小时提醒',
  '开始后2小时提醒',
  '结束前30分钟提醒',
];

export const ExecutorStatus = { InProgress: 0, Done: 1, Overdue: 2 } as const;

const stateNames: readonly string[] = ['进行中', '已完成', '已逾期'];

/** How far the user is with their own part. Undefined if they have none. If they are listed twice, the last entry counts. */
export function ownToDoState(executors: readonly AgencyExecutor[], userId: string) {
  const own = executors.findLast(one => one.userId === userId && one.executorStatus in stateNames);
  if (!own) return undefined;
  const status = own.executorStatus;
  return { status, text: stateNames[status]!, canComplete: status !== ExecutorStatus.Done };
}
