import { refusal } from '#/core/http/CallFailed';
import { path } from '#/core/http/path';
import { XHttp } from '#/core/http/XHttp';
import { REWORK_ORDER } from '#/modules/production/shared/codes';
import { unreadableAs } from '#/modules/production/shared/unreadableAs';
import { pageOf, required } from '#/records/codec';
import { EquipmentItem } from './records/EquipmentItem';
import { ProduceTaskDetailResponseModel } from './records/tasks';

const as = required(ProduceTaskDetailResponseModel);

export const loadTask = (id: string, signal?: AbortSignal) =>
  XHttp.get(path`/api/mes/produce-task/info/${id}`, { as, signal });

/** Fails with `otherwise` if the answer is not this rework task. */
export async function loadReworkTask(id: string, otherwise: string, signal?: AbortSignal) {
  const task = await XHttp.get(path`/api/mes/rework-task/info/${id}`, { as, signal }).catch(
    unreadableAs(otherwise),
  );
  if (task.id !== id || task.workOrderType !== REWORK_ORDER) throw refusal(otherwise);
  return task;
}

/** Null if no task has this number. */
export const loadTaskByNo = (no: string, signal: AbortSignal) =>
  XHttp.get('/api/mes/produce-task/detail-no/', {
    params: { no },
    as: ProduceTaskDetailResponseModel,
    signal,
  });

export async function loadReworkTaskByNo(no: string, signal: AbortSignal) {
  const options = { params: { no }, as: ProduceTaskDetailResponseModel, signal };
  const task = await XHttp.get('/api/mes/rework-task/detail-no', options).catch(
    unreadableAs('查询返工任务失败，请重试'),
  );
  return task?.workOrderType === REWORK_ORDER ? task : null;
}

export async function loadEquipment(id: string, signal: AbortSignal) {
  const { items } = await XHttp.postJson(
    '/api/mes/equipment-information/list',
    { maxResultCount: 1000, skipCount: 0, id },
    { as: required(pageOf(EquipmentItem)), signal },
  );
  return items[0] ?? null;
}
