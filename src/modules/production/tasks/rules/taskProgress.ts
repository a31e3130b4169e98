import { over, rounded, times } from '#/core/format/decimal';
import type { TaskItem } from '#/modules/production/tasks/records/tasks';

/** How much of a task is reported: "33.33%". It can be more than 100%. */
export function taskProgress(task: Pick<TaskItem, 'taskQuantity' | 'processReportWorkQuantity'>) {
  if ((task.taskQuantity ?? 0) <= 0) return '0.0%';
  return `${rounded(over(times(task.processReportWorkQuantity, 100), task.taskQuantity), 2)}%`;
}
