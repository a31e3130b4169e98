import { refusal } from '#/core/http/CallFailed';
import { path } from '#/core/http/path';
import { XHttp } from '#/core/http/XHttp';
import type { Action } from '#/kit/actions/Action';
import { busyHere } from '#/kit/load/busyHere';
import {
  ProcessReportWorkCreateEditPage,
  ProductionTaskDetailPage,
  ReworkTaskDetailPage,
} from '#/modules/production/pages';
import { REWORK_ORDER, TASK_RUNNING, TASK_WAITING } from '#/modules/production/shared/codes';
import { push } from '#/stack';
import type { TaskItem } from './records/tasks';
import { loadReworkTask, loadReworkTaskByNo, loadTaskByNo } from './requests';

/** What differs between production tasks and rework tasks. */
export interface TaskKind {
  name: string;
  listPath: string;
  /** What the list asks for beside its filters. `state` is missing in the list of one order. */
  listBody(state: number | undefined): object;
  /** "/start/" and the like follow it. */
  actionPath: string;
  Detail: typeof ProductionTaskDetailPage;
  loadByNo(no: string, signal: AbortSignal): Promise<TaskItem | null>;
  /** Opens the form of a process report, and answers what the form answers. */
  report(task: TaskItem): Promise<unknown>;
}

export const productionTasks: TaskKind = {
  name: '生产任务',
  listPath: '/api/mes/produce-task/list',
  listBody: state => ({ completeStatus: state ?? null }),
  actionPath: '/api/mes/produce-task/', // the server wants two slashes in a row here
  Detail: ProductionTaskDetailPage,
  loadByNo: loadTaskByNo,
  report: task => push(ProcessReportWorkCreateEditPage, { task }),
};

export const reworkTasks: TaskKind = {
  name: '返工任务',
  listPath: '/api/mes/rework-task/list',
  listBody: state => ({
    workOrderType: REWORK_ORDER,
    ...(state !== undefined && { completeStatuss: [state] }),
  }),
  actionPath: '/api/mes/rework-task',
  Detail: ReworkTaskDetailPage,
  loadByNo: loadReworkTaskByNo,
  async report({ id }) {
    const task = await busyHere(loadReworkTask(id ?? '', '返工任务来源不一致，请刷新后重试'));
    if (task && task.completeStatus !== TASK_RUNNING) throw refusal('仅进行中的返工任务可以报工');
    return task && push(ProcessReportWorkCreateEditPage, { task });
  },
};

export async function openTask({ Detail }: TaskKind, { id, produceTaskNo }: TaskItem, startTab?: number) {
  if (id) return push(Detail, { id, no: produceTaskNo ?? '', startTab });
}

/** The buttons that a task has in its state. */
export function taskActions(kind: TaskKind, task: TaskItem): Action[] {
  const { id, completeStatus } = task;
  const url = (verb: string) => kind.actionPath + path`/${verb}/${id}`;
  const change = (label: string, verb: string, state: string) => ({
    label,
    question: `此操作将更改已选任务状态为${state}，是否继续？`,
    send: () => XHttp.put(url(verb)),
    done: '操作成功',
  });
  const deleting = {
    label: '删除',
    question: `此操作将删除${kind.name}，是否继续？`,
    send: () => XHttp.delete(url('delete')),
    done: '删除成功',
    isDangerous: true,
    removes: true,
  };
  if (!id) return [];
  if (completeStatus === TASK_WAITING) return [change('开始', 'start', '进行中'), deleting];
  if (completeStatus !== TASK_RUNNING) return [];
  return [{ label: '报工', run: () => kind.report(task) }, change('完成', 'complete', '已完成')];
}
