import { orIfRefused } from '#/core/http/orIfRefused';
import { path } from '#/core/http/path';
import { sendForCode } from '#/core/http/sendForCode';
import { XHttp } from '#/core/http/XHttp';
import { loadDepartmentsOfUser } from '#/kit/choices/departments';
import { flag, required } from '#/records/codec';
import { lenient, rowsOf } from '#/records/lenient';
import { DefectKind, SavedProcessReport, TaskInfo } from './records/processForm';

// The server wants two slashes in a row in some of these addresses.

export const loadAllowsExceeding = async (signal: AbortSignal) =>
  (await XHttp.get('/api/mes/produceSetting/get-isPermitWorkProcessReportWorkQuantityExceedtTaskQuantity', {
    as: lenient(flag),
    signal,
  })) === true;

/** Fails with the server's reason if the task can't be reported. */
export const checkTaskTakesReport = (taskId: string, signal?: AbortSignal) =>
  XHttp.post(path`/api/mes/process-report-work/check-task-report-work/${taskId}`, { signal });

export const loadTaskInfo = (taskId: string, signal?: AbortSignal) =>
  XHttp.get(path`/api/mes/produce-task//info-no-auth/${taskId}`, { as: required(TaskInfo), signal });

export const loadSavedProcessReport = (id: string, signal: AbortSignal) =>
  XHttp.get(path`/api/mes/process-report-work//info-no-auth/${id}`, {
    as: required(SavedProcessReport),
    signal,
  });

/** Undefined if the server does not tell them. The report can then be made without them. */
export async function loadDefectKinds(processManageId: string | null, signal?: AbortSignal) {
  if (!processManageId) return undefined;
  return XHttp.postJson(
    '/api/mes/defect-phenomenon/list-by-process',
    { processManageId },
    { as: rowsOf(DefectKind), signal },
  ).catch(orIfRefused(undefined, { quiet: true, orBroken: true }));
}

/** The main department of a producer, else their first one. Undefined if nothing is known: the user then chooses. */
export async function loadProducerDepartment(userId: string, signal?: AbortSignal) {
  const [departments = [], masterId] = await Promise.all([
    loadDepartmentsOfUser(userId, signal),
    XHttp.getString(path`/api/identity/users/master-orgid/${userId}`, { signal }),
  ]).catch(() => []);
  if (!masterId && !departments.length) return undefined;
  const department = masterId ? departments.find(({ id }) => id === masterId) : departments[0];
  return { producerOuId: department?.id ?? null, producerOuName: department?.displayName ?? null };
}

export const saveProcessReport = (id: string | null, body: object) =>
  XHttp.postJson(
    id ? path`/api/mes/process-report-work//update/${id}` : '/api/mes/process-report-work//create',
    body,
  );

export const confirmProcessReport = (body: object) =>
  sendForCode(options => XHttp.postJson('/api/mes/process-report-work//confirm-report-work', body, options), {
    success: 'zero',
    empty: 'unknown',
    noReason: '发生错误',
    showsAllReasons: true,
  });
