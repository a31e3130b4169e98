import { XHttp } from '#/core/http/XHttp';
import { integer, record, required } from '#/records/codec';
import { MesWorkGroupResponseModel } from './records/MesWorkGroupResponseModel';

const TaskTotal = required(record('TaskTotal', { totalCount: required(integer) }));

/** How many approvals wait for this user. */
export async function loadApprovalCount(userId: string | null, signal: AbortSignal) {
  const page = { maxResultCount: 10, skipCount: 0 };
  const options = { params: { userId }, as: TaskTotal, signal };
  return (await XHttp.postJson('/api/task-center/todo', page, options)).totalCount;
}

export const loadWorkGroupsOf = (userId: string | null) =>
  XHttp.get('/api/mes/workGroupUser-information/get-group', {
    params: { userId },
    as: required(MesWorkGroupResponseModel),
  });
