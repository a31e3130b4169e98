import { busy } from '#/core/notices';
import { APIS } from '#/core/RequestConfig';
import { type TokenScope, XHttp } from '#/core/XHttp';
import { organizationScope, userInfo } from '#/modules/auth';
import { InterviewPage } from '#/modules/interviews';
import { NotBuiltPage } from '#/modules/pending';
import { WebPage } from '#/modules/web';
import { flag, required } from '#/records/codec';
import type { UserInfoResponseModel } from '#/records/UserInfoResponseModel';
import { push } from '#/stack';
import { approvalTask } from './records/approvalTask';

/** Where the user came upon a notification. */
export type Origin = 'list' | 'banner' | 'code';

interface Visit {
  values: Values;
  from: Origin;
  /** Whose token the page and all its requests carry. The rest of the app stays where it is. */
  scope: TokenScope;
  /** The user as he is known there. */
  user: UserInfoResponseModel;
  signal: AbortSignal | undefined;
}

interface Target {
  /** Without all of these there is nothing to open. Who needs a `tenantId` works in that organisation. */
  needs: readonly (keyof Values)[];
  /** Works with this token all the same. */
  scope?: 'host' | 'tenant';
  open(visit: Visit): unknown;
}

const pending = (title: string) => () => void push(NotBuiltPage, { title });

/** The web page of an approval, which is told these values. */
const approval = (...names: (keyof Values)[]): Target => ({
  needs: ['tenantId', ...names],
  open: visit => openApproval(visit, Object.fromEntries(names.map(name => [name, visit.values[name]]))),
});

const statistics = pending('考勤统计');
const personalToDo: Target = { needs: ['id'], scope: 'host', open: pending('待办详情') };

/** What each kind of notification is about, wherever the user came upon it. */
const targets: Record<string, Target | Record<Origin, Target>> = {
  Interview: {
    needs: ['tenantId'],
    open: ({ scope, user: { userDto } }) =>
      void push(InterviewPage, { userId: userDto.id, userName: String(userDto.name ?? ''), scope }),
  },
  AttendanceConfirmNotification: {
    needs: ['tenantId', 'id', 'attendanceConfirmMonth'],
    open: pending('考勤确认详情'),
  },
  SalaryConfirmNotification: {
    needs: ['tenantId', 'id', 'salaryConfirmMonth'],
    open: pending('薪资确认详情'),
  },

  WorkflowApproveNotification: {
    needs: ['tenantId', 'instanceId', 'taskId', 'noticeType', 'activityId'],
    async open(visit) {
      const { instanceId, taskId, noticeType, activityId } = visit.values;
      const isDone = !(await isStillToDo(visit));
      openApproval(visit, { instanceId, id: taskId, noticeType: isDone ? '-1' : noticeType, activityId });
    },
  },
  WorkflowApproveCCNotification: {
    needs: ['tenantId', 'instanceId', 'taskId', 'noticeType'],
    open(visit) {
      const { instanceId, taskId, noticeType } = visit.values;
      openApproval(visit, { instanceId, id: visit.from === 'code' ? taskId : '', noticeType });
    },
  },
  WorkflowApproveCommentNotification: approval('instanceId', 'noticeType'),
  WorkflowApproveWarmingNotification: approval('instanceId', 'noticeType', 'isRestart'),

  // One that stands for an approval is opened as such.
  WorkerToDoNoticeName: {
    list: { needs: ['tenantId'], scope: 'host', open: pending('工作待办') },
    banner: { needs: [], scope: 'tenant', open: statistics },
    code: { needs: ['tenantId'], open: statistics },
  },
  PersonalToDoNoticeName: {
    list: { needs: [], scope: 'host', open: pending('个人待办') },
    banner: personalToDo,
    code: personalToDo,
  },

  CRMVisitRecordNotification: { needs: ['tenantId', 'recordId'], open: pending('拜访详情') },
  CRMFollowUpLogNotification: { needs: ['tenantId', 'recordId'], open: pending('跟进详情') },
};

/** Whether notifications of this kind lead anywhere. */
export const hasTarget = (kind: string) => Object.hasOwn(targets, kind);

/**
 * Opens the page that a notification is about, in the organisation that it comes from. `payload` is what the
 * notification says for the app. Answers false when that leads nowhere.
 */
export async function openTarget(
  kind: string,
  payload: Record<string, unknown>,
  from: Origin,
  signal?: AbortSignal,
): Promise<boolean> {
  if (kind === 'WorkerToDoNoticeName' && payload.businessData) {
    const task = approvalTask(payload.businessData);
    const asApproval = task && { ...task, tenantId: task.tantenId, noticeType: 0 };
    return !!asApproval && openTarget('WorkflowApproveNotification', asApproval, from, signal);
  }
  const found = hasTarget(kind) ? targets[kind]! : undefined;
  const target = found && ('open' in found ? found : found[from]);
  const values = valuesOf(payload);
  // A value may be empty: who is sent a copy has no task.
  const isGiven = (key: keyof Values) => !!values[key] || (payload[key] === '' && key !== 'tenantId');
  if (!target?.needs.every(isGiven)) return false;
  await busy(visit(target, { values, from, signal }));
  return true;
}

async function visit({ needs, scope, open }: Target, about: Pick<Visit, 'values' | 'from' | 'signal'>) {
  const { values, signal } = about;
  const organization = needs.includes('tenantId') && (await organizationScope(values.tenantId, signal));
  const own = scope ?? (organization || 'tenant');
  await open({ ...about, scope: own, user: await userInfo(own, signal) });
}

function isStillToDo({ values: { instanceId, taskId }, user, scope, signal }: Visit) {
  const task = { userId: user.userDto.id ?? '', instanceId, taskId };
  const path = `/api/task-center/verify-todo-exists?${new URLSearchParams(task)}`;
  return XHttp.postJson(path, task, { scope, signal, as: required(flag) });
}

const openApproval = ({ scope, user }: Visit, query: Record<string, string>) =>
  void push(WebPage, {
    title: '审批',
    url: `${APIS.BPM_Details_URL}?${new URLSearchParams(query)}`,
    scope,
    user,
  });

const keys = [
  'tenantId',
  'id',
  'attendanceConfirmMonth',
  'salaryConfirmMonth',
  'instanceId',
  'taskId',
  'activityId',
  'noticeType',
  'isRestart',
] as const;

/** As texts; what is missing is empty. */
type Values = Record<(typeof keys)[number] | 'recordId', string>;

function valuesOf(payload: Record<string, unknown>): Values {
  const entries = keys.map(key => [key, textOf(payload[key])]);
  return { ...Object.fromEntries(entries), recordId: textOf(Object(payload.businessData).id) };
}

const textOf = (value: unknown) => (value == null || typeof value === 'object' ? '' : String(value));
