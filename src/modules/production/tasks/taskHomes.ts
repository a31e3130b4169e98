import { UNKNOWN_ERROR } from '#/core/http/handleError';
import { signedInUser } from '#/core/session/signedInUser';
import { homePage } from '#/kit/list/homePage';
import { TASK_RUNNING, TASK_WAITING } from '#/modules/production/shared/codes';
import { scanFor } from '#/modules/stock';
import type { TaskItem } from './records/tasks';
import { openTask, productionTasks, reworkTasks, type TaskKind } from './taskKinds';
import { TASK_STATES, type TaskQuery, tasksOfWorkshops } from './taskLists';

type Workshops = { workShopIds: readonly string[] };

const all = ({ workShopIds }: Workshops): TaskQuery => ({ workShopId: workShopIds, producerUserIds: [] });

const taskHome = (kind: TaskKind) =>
  homePage<TaskItem, TaskQuery, Workshops>({
    title: kind.name,
    list: tasksOfWorkshops(kind),
    views: [
      { title: '全部任务', args: all },
      {
        title: '我负责的',
        args: args => ({ ...all(args), producerUserIds: [signedInUser().userId ?? []].flat() }),
      },
      { title: '未分配', args: args => ({ ...all(args), undistributed: true }) },
    ],
    states: { enumeration: TASK_STATES, counted: [TASK_WAITING, TASK_RUNNING] },
    async scan() {
      const task = await scanFor({
        find: (no, signal) => kind.loadByNo(no, signal).then(found => (found?.id ? found : null)),
        unknown: UNKNOWN_ERROR,
      });
      return task && openTask(kind, task);
    },
  });

export const ProductionTaskPageHomePage = taskHome(productionTasks);
export const ReworkTaskHomePage = taskHome(reworkTasks);
