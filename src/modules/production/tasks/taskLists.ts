import type { ListDefinition } from '#/kit/list/definition';
import { pagedRows } from '#/kit/list/serverRows';
import { unreadableAs } from '#/modules/production/shared/unreadableAs';
import { TaskItem } from './records/tasks';
import { CompactTaskCard, FullTaskCard } from './taskCards';
import { openTask, productionTasks, type TaskKind, taskActions } from './taskKinds';
import { taskSearch } from './taskSearch';

export const TASK_STATES = 'Ruzazuz.VOZ.MES.Enums.CompleteStatusEnum';

/** The tab 工序报工 of a task's page. */
const REPORTS_TAB = 5;
const sorting = 'ProcessManageNumber ASC';

export interface TaskQuery {
  state?: number;
  workShopId: readonly string[];
  producerUserIds: readonly string[];
  undistributed?: true;
}

function taskRows<Args extends object>(
  kind: TaskKind,
  more: (args: Args) => object,
): ListDefinition<TaskItem, Args>['load'] {
  const rows = pagedRows(kind.listPath, TaskItem, more);
  return (query, args) => rows(query, args).catch(unreadableAs('加载任务失败，请重试'));
}

const openAndChange = (kind: TaskKind) => ({
  open: (task: TaskItem) => openTask(kind, task),
  rowActions: (task: TaskItem) => taskActions(kind, task),
});

export const tasksOfWorkshops = (kind: TaskKind): ListDefinition<TaskItem, TaskQuery> => ({
  ...openAndChange(kind),
  title: kind.name,
  search: taskSearch,
  load: taskRows(kind, ({ state, ...query }: TaskQuery) => ({
    ...query,
    ...kind.listBody(state),
  })),
  Card: FullTaskCard,
});

type OfOrder = { productionWorkOrderId: string };

export const tasksOfOrder = (kind: TaskKind): ListDefinition<TaskItem, OfOrder> => ({
  ...openAndChange(kind),
  title: '任务信息',
  load: taskRows(kind, (order: OfOrder) => ({
    ...order,
    ...kind.listBody(undefined),
    producerUserIds: [],
    workShopId: null,
    sorting,
  })),
  Card: CompactTaskCard,
});

const rowsToReport = taskRows(productionTasks, (order: OfOrder) => ({
  ...order,
  sorting,
}));

/** The tasks on the page 生产报工. That page sets the filter `completeStatus`. */
export const tasksToReport: ListDefinition<TaskItem, OfOrder> = {
  ...tasksOfOrder(productionTasks),
  load: (query, order) => rowsToReport({ ...query, body: { ...query.body, ...query.filter } }, order),
  open: task => openTask(productionTasks, task, REPORTS_TAB),
  emptyText: '暂无任务',
};
