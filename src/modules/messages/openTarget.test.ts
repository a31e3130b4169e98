import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { APIS } from '#/core/config/RequestConfig';
import { AccountManager } from '#/core/session/AccountManager';
import { SPUtils } from '#/core/session/SPUtils';
import { ClockInHomePage, SalaryConfirmPage, StatisticsNotConfirmNewPage } from '#/modules/attendance';
import { VisitRecordDetailPage } from '#/modules/customers';
import { AgencyPage, PersonalAgencyDetailsPage } from '#/modules/todos';
import { push } from '#/stack';
import { type Demo, startDemo } from '../../../demo/startDemo';
import { openTarget } from './openTarget';
import type { NotificationOrigin } from './rules/notificationKind';

vi.mock(import('#/stack'), async original => ({ ...(await original()), push: vi.fn() }));

let demo: Demo;
beforeAll(async () => {
  demo = await startDemo();
  SPUtils.setEnvironment('custom');
  SPUtils.setCustomBrand('demo', demo.url, demo.webUrl);
  const user = demo.api.people.users[0]!;
  const inside = { userId: user.id, user, deviceId: 'phone' };
  const [organisation] = demo.api.people.organisations;
  demo.api.tokens.set('Bearer host', inside);
  demo.api.tokens.set('Bearer current', { ...inside, tenantId: organisation!.id, organisation });
  AccountManager.signIn({ access_token: 'host', token_type: 'Bearer', refresh_token: null });
  SPUtils.setTenantToken('Bearer current');
});
afterAll(() => demo.close());
beforeEach(() => {
  vi.mocked(push).mockClear();
  demo.requests.length = 0;
});

const there = 'tenant-hairui';
const approval = { tenantId: there, instanceId: 'i&1', taskId: 't1', activityId: 'a1', noticeType: 0 };
const task = { instanceId: 'i1', taskId: 't1', userId: 'u1', tantenId: there, activityId: 'a1' };

/** Which requests were made, and with whose token. */
const steps = () =>
  demo.requests.map(({ path, headers }) => {
    const { tenantId = 'host' } = demo.api.tokens.get(headers.authorization!)!;
    return `${path.match(/switch|ex-user|verify/)} ${headers.authorization === 'Bearer current' ? 'current' : tenantId}`;
  });

/** The query of the opened web page. */
function opened() {
  const [, args] = vi.mocked(push).mock.calls[0]! as [unknown, { url: string }];
  return args.url.replace(APIS.BPM_Details_URL, '');
}

const ownToken = { token: expect.any(String) };
const SWITCH = 'switch host';
const THERE = `ex-user ${there}`;
const CHECK = `verify ${there}`;

test.each<
  [
    kind: string,
    payload: object,
    from: NotificationOrigin,
    requests: string[],
    opens: string | [page: unknown, args: object],
  ]
>([
  [
    'AttendanceConfirmNotification',
    { tenantId: there, id: '1', attendanceConfirmMonth: '5' },
    'list',
    [SWITCH, THERE],
    [StatisticsNotConfirmNewPage, { id: '1', time: '5', scope: ownToken }],
  ],
  [
    'SalaryConfirmNotification',
    { tenantId: there, id: '1', salaryConfirmMonth: '5' },
    'code',
    [SWITCH, THERE],
    [SalaryConfirmPage, { id: '1', time: '5', scope: ownToken }],
  ],
  [
    'CRMVisitRecordNotification',
    { id: 'n1', tenantId: there, businessData: { id: '1' } },
    'list',
    [SWITCH, THERE],
    [VisitRecordDetailPage, { id: '1', scope: ownToken }],
  ],
  [
    'WorkflowApproveNotification',
    approval,
    'list',
    [SWITCH, THERE, CHECK],
    '?instanceId=i%261&id=t1&noticeType=-1&activityId=a1',
  ],
  ['WorkflowApproveCommentNotification', approval, 'list', [SWITCH, THERE], '?instanceId=i%261&noticeType=0'],
  [
    'WorkflowApproveCCNotification',
    { ...approval, taskId: null },
    'list',
    [SWITCH, THERE],
    '?instanceId=i%261&id=&noticeType=0',
  ],
  [
    'WorkflowApproveCCNotification',
    approval,
    'code',
    [SWITCH, THERE],
    '?instanceId=i%261&id=t1&noticeType=0',
  ],
  [
    'WorkflowApproveCCNotification',
    { ...approval, taskId: '' },
    'code',
    [SWITCH, THERE],
    '?instanceId=i%261&id=&noticeType=0',
  ],
  [
    'WorkflowApproveWarmingNotification',
    { ...approval, isRestart: false },
    'list',
    [SWITCH, THERE],
    '?instanceId=i%261&noticeType=0&isRestart=false',
  ],
  [
    'WorkerToDoNoticeName',
    { tenantId: 'tenant-hengjing', businessData: JSON.stringify(task) },
    'banner',
    [SWITCH, THERE, CHECK],
    '?instanceId=i1&id=t1&noticeType=-1&activityId=a1',
  ],
  [
    'WorkerToDoNoticeName',
    { tenantId: null, businessData: null },
    'list',
    ['ex-user host'],
    [AgencyPage, { userId: 'user-01', startIndex: 0 }],
  ],
  [
    'WorkerToDoNoticeName',
    { tenantId: there, businessData: '' },
    'banner',
    [SWITCH, THERE],
    [ClockInHomePage, { initialIndex: 1, scope: ownToken }],
  ],
  [
    'WorkerToDoNoticeName',
    { tenantId: null, businessData: '' },
    'banner',
    ['ex-user current'],
    [ClockInHomePage, { initialIndex: 1, scope: 'tenant' }],
  ],
  [
    'WorkerToDoNoticeName',
    { tenantId: there },
    'code',
    [SWITCH, THERE],
    [ClockInHomePage, { initialIndex: 1, scope: ownToken }],
  ],
  ['PersonalToDoNoticeName', {}, 'list', ['ex-user host'], [AgencyPage, { startIndex: 1 }]],
  [
    'PersonalToDoNoticeName',
    { id: '1' },
    'banner',
    ['ex-user host'],
    [PersonalAgencyDetailsPage, { id: '1', userName: '陈建国' }],
  ],
])('%s %o from the %s', async (kind, payload, from, requests, opens) => {
  expect(await openTarget(kind, { ...payload }, { from })).toBe(true);
  expect(steps()).toEqual(requests);
  if (typeof opens === 'string') expect(opened()).toBe(opens);
  else expect(push).toHaveBeenCalledWith(opens[0], expect.objectContaining(opens[1]));
});

test('an approval that still waits says so to its page', async () => {
  demo.next('POST /api/task-center/verify-todo-exists', { status: 200, json: true });
  await openTarget('WorkflowApproveNotification', approval, { from: 'list' });
  expect(opened()).toContain('noticeType=0');
});

test('the page works in the organisation of its notification, and the app stays in its own', async () => {
  const before = AccountManager.state;
  await openTarget('Interview', { tenantId: there }, { from: 'list' });
  const [, args] = vi.mocked(push).mock.calls[0]! as [unknown, { scope: { token: string } }];
  expect(args).toMatchObject({ userId: 'user-01', userName: '陈建国' });
  expect(demo.api.tokens.get(args.scope.token)?.tenantId).toBe(there);
  expect(SPUtils.getBusinessToken()).toBe(args.scope.token);
  expect(SPUtils.getTenantToken()).toBe('Bearer current');
  expect(AccountManager.state).toBe(before);
});

test.each<[string, object]>([
  ['Interview', { tenantId: '' }],
  ['WorkflowApproveWarmingNotification', approval],
  ['WorkflowApproveCCNotification', { ...approval, instanceId: null }],
  ['CRMVisitRecordNotification', { tenantId: there, businessData: { id: '' } }],
  ['WorkerToDoNoticeName', { tenantId: there, businessData: '{"instanceId":"1"}' }],
  ['WorkerToDoNoticeName', { tenantId: there, businessData: 'text' }],
  ['StopTenant', { tenantId: there }],
  ['constructor', { tenantId: there }],
])('%s %o leads nowhere, and asks nobody', async (kind, payload) => {
  expect(await openTarget(kind, { ...payload }, { from: 'list' })).toBe(false);
  expect(demo.requests).toEqual([]);
});

test.each([
  ['GET /api/identity/organization-units/switch/tenant-hairui/tenant', true],
  ['GET /api/identity/users/ex-user', false],
  ['POST /api/task-center/verify-todo-exists', true],
])('when %s is refused nothing opens; the list is told to close: %s', async (request, isTold) => {
  demo.next(request, { status: 500, json: {} });
  const onRefused = vi.fn();
  await expect(
    openTarget('WorkflowApproveNotification', approval, { from: 'list', onRefused }),
  ).rejects.toThrow('500');
  expect(push).not.toHaveBeenCalled();
  expect(onRefused).toHaveBeenCalledTimes(isTold ? 1 : 0);
});
