import { TASK_RUNNING } from '#/modules/production/shared/codes';
import { scanFor } from '#/modules/stock';
import { loadTaskByNo } from './requests';

/** Opens the scanner, and answers the first scanned task that can be reported. Undefined if the user went back. */
export const scanRunningTask = () =>
  scanFor({
    find: (no, signal) =>
      loadTaskByNo(no, signal).then(task => (task?.completeStatus === TASK_RUNNING ? task : null)),
    unknown: '该任务状态不为进行中，不能报工',
  });
