import { currentDay } from '#/core/format/months';
import { CallFailed } from '#/core/http/CallFailed';
import { busy, notice } from '#/core/notices';
import { ClockInHomePage } from '#/modules/attendance';
import { loadUserInfo, scopeOfSender } from '#/modules/auth';
import { openTarget } from '#/modules/messages';
import { push } from '#/stack';
import type { WorkAgencyItem } from './records/toDoRows';
import { attendanceTarget } from './rules/attendanceTarget';

const APPROVAL_TYPE = 3;

interface Options {
  signal: AbortSignal;
  /** Called when the server refuses one of the steps. */
  onRefused(): void;
}

/** Opens what a work to-do is about, in the organisation that it comes from. Does not wait for that page to close. */
export async function openWorkToDo(toDo: WorkAgencyItem, { signal, onRefused }: Options) {
  try {
    if (toDo.type === APPROVAL_TYPE) await openApproval(toDo, signal);
    else await busy(openAttendance(toDo, signal));
  } catch (error) {
    if (error instanceof CallFailed && error.kind === 'refused') onRefused();
    throw error;
  }
}

/** The same steps as for the notification of this to-do. */
async function openApproval({ businessData }: WorkAgencyItem, signal: AbortSignal) {
  const isOpened =
    !!businessData && (await openTarget('WorkerToDoNoticeName', { businessData }, { from: 'list', signal }));
  if (!isOpened) notice.error('待办内容不完整，无法打开');
}

async function openAttendance({ title, tenantId }: WorkAgencyItem, signal: AbortSignal) {
  const scope = await scopeOfSender(tenantId, signal);
  const user = await loadUserInfo(scope, signal);
  void push(ClockInHomePage, { user, scope, initialIndex: 1, ...attendanceTarget(title, currentDay()) });
}
