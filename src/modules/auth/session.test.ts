import { afterAll, afterEach, beforeAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { CallFailed } from '#/core/http/CallFailed';
import { notices } from '#/core/notices';
import { AccountManager } from '#/core/session/AccountManager';
import { SPUtils } from '#/core/session/SPUtils';
import { XEvent } from '#/core/XEvent';
import { errorBody, type Fault } from '../../../demo/Api';
import { type Demo, startDemo } from '../../../demo/startDemo';
import { loadOrganizationsOf, loadUserInfo } from './requests';
import { currentUser, enter, findLanding, renewSession, resume, signInByPassword, signOut } from './session';

const ORGANIZATIONS = 'GET /api/identity/organization-units/user-in-tenants';
const SWITCH = 'GET /api/identity/organization-units/switch/tenant-hairui/tenant';
const CURRENT = 'GET /api/account/current-users';
const USER = 'GET /api/identity/users/ex-user';

let demo: Demo;
beforeAll(async () => {
  demo = await startDemo();
  SPUtils.setEnvironment('custom');
  SPUtils.setCustomBrand('demo', demo.url, demo.webUrl);
});
afterAll(() => demo.close());
beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  AccountManager.loginOut();
  demo.requests.length = 0;
});
afterEach(() => void vi.restoreAllMocks());

async function signIn(account: string) {
  await signInByPassword(account, 'demo1234');
  return findLanding();
}

/** Everything that says in which organisation the app works, and as whom. */
const place = () => ({
  token: SPUtils.getTenantToken() ?? '',
  stored: SPUtils.getCompanyOuId() ?? '',
  tag: SPUtils.getPageTag() ?? '',
  ...AccountManager.state,
});

/** Signs in to 苏州恒精, the first of two organisations. */
async function signInToFirst() {
  await signIn('13800000001');
  const { items } = await loadOrganizationsOf();
  await enter(items[0]!);
  return items;
}

test('a sign-in leads home, to a choice or to the guide', async () => {
  expect(await signIn('13800000001')).toMatchObject({ to: 'choose', organizations: { items: [{}, {}] } });
  expect(AccountManager.state).toMatchObject({ isLogin: true, companyOUId: null });

  expect(await signIn('13800000002')).toEqual({ to: 'home' });
  expect(place()).toMatchObject({ stored: 'company-hengjing', tag: '', tenantName: '苏州恒精机械有限公司' });
  expect(AccountManager.state.userInfo?.organizationDto?.id).toBe('company-hengjing');

  expect(await signIn('13800000003')).toEqual({ to: 'guide' });
  expect(place()).toMatchObject({ token: '', stored: '', tag: 'operation_guide_page', companyOUId: null });
  expect(AccountManager.state.userInfo?.userDto.name).toBe('王志强');
});

test('without a result type, or without the list of active organisations, the rest decides', async () => {
  await signInByPassword('13800000002', 'demo1234');
  const { items, activeTenants } = await loadOrganizationsOf();
  for (const json of [
    { items, activeTenants },
    { items, loginResultType: 1 },
  ]) {
    demo.next(ORGANIZATIONS, { status: 200, json });
    expect(await findLanding()).toEqual({ to: 'home' });
  }
});

test('who may not enter the only organisation yet is led to the guide, not to an empty choice', async () => {
  await signInByPassword('13800000003', 'demo1234');
  const items = [{ tenantName: '苏州恒精', tenantIsActive: true, userIsActive: false }];
  demo.next(ORGANIZATIONS, { status: 200, json: { items, loginResultType: 1, activeTenants: [] } });
  expect(await findLanding()).toEqual({ to: 'guide' });
});

test('a refused password leaves the session of before', async () => {
  await signIn('13800000002');
  const before = place();
  await expect(signInByPassword('13800000002', 'wrong')).rejects.toThrow(CallFailed);
  expect(place()).toEqual(before);
});

test.each<[string, string, Fault]>([
  ['it is refused', SWITCH, { status: 403, json: errorBody('您不在该组织') }],
  ['there is no token in the answer', SWITCH, { status: 200, json: {} }],
  ['the user cannot be read', USER, { status: 500, json: errorBody('请重试') }],
  ['the line breaks between the two requests', USER, 'drop'],
  ['the user is no longer a member', USER, { status: 451, json: {} }],
])('an organisation is entered wholly or not at all: %s', async (_, request, fault) => {
  const [, second] = await signInToFirst();
  const before = place();
  const lost = vi.fn();
  onTestFinished(XEvent.on('isOrganization', lost));
  demo.next(request, fault);
  await expect(enter(second!)).rejects.toThrow();
  expect(place()).toEqual(before);
  expect(await enter(second!)).toEqual({ to: 'home' });
  expect(place()).toMatchObject({ stored: 'company-hairui', companyOUId: 'company-hairui' });
  expect(place().token).not.toBe(before.token);
  expect(lost).not.toHaveBeenCalled(); // the refusal was for the former organisation
});

test('an answer of the former organisation is dropped', async () => {
  const [, second] = await signInToFirst();
  demo.next(USER, { status: 200, json: {}, after: 300 });
  const late = loadUserInfo('tenant');
  await enter(second!);
  await expect(late).rejects.toMatchObject({ kind: 'cancelled' });
  expect(AccountManager.state.userInfo?.organizationDto?.id).toBe('company-hairui');
});

test('a user who signs out while entering an organisation stays signed out', async () => {
  const [, second] = await signInToFirst();
  const entering = enter(second!);
  void signOut();
  await expect(entering).rejects.toMatchObject({ kind: 'cancelled' });
  expect(AccountManager.state).toMatchObject({ isLogin: false, companyOUId: null, userInfo: null });
  expect(place().token).toBe('');
});

test('signing out needs no network, and tells the server if there is one', async () => {
  await signIn('13800000002');
  const token = SPUtils.getHostToken();
  const ending = signOut();
  expect(AccountManager.state.isLogin).toBe(false);
  expect(SPUtils.getHostToken() || SPUtils.getAccessToken() || SPUtils.getHostRefreshToken()).toBeFalsy();
  await ending;
  expect(demo.requests.at(-1)).toMatchObject({
    path: '/api/account/logout',
    headers: { authorization: token },
  });
});

/** Starts the app again with what it has stored. */
function restart() {
  AccountManager.set({ isLogin: false, userInfo: null, companyOUId: null, tenantName: null });
  AccountManager.restore();
  demo.requests.length = 0;
  return resume();
}

test('a start without a session asks nobody', async () => {
  expect(await restart()).toEqual({ to: 'login' });
  expect(demo.requests).toEqual([]);
});

test('a start continues in the last organisation', async () => {
  await signInToFirst();
  const { token } = place();
  expect(await restart()).toEqual({ to: 'home' });
  expect(place()).toMatchObject({ token, userInfo: { organizationDto: { id: 'company-hengjing' } } });
});

test('a user without an organisation enters one at the start after joining it', async () => {
  await signIn('13800000003');
  expect(await restart()).toEqual({ to: 'home' });
  expect(place().tag).toBe('operation_guide_page');

  const { users, organisations } = demo.api.people;
  const user = users.find(({ phone }) => phone === '13800000003')!;
  user.organisations.push({ organisation: organisations[0]!, isActive: true });
  expect(await restart()).toEqual({ to: 'home' });
  expect(place()).toMatchObject({ tag: '', stored: 'company-hengjing' });
});

test('a user who was removed from the organisation is told, and continues in the other one', async () => {
  await signInToFirst();
  demo.leave('13800000001', 'tenant-hengjing');
  expect(await restart()).toEqual({ to: 'home' });
  expect(place().stored).toBe('company-hairui');
  expect(notices.state.notice?.text).toBe('您已不在当前组织');
});

test('an empty user record ends the session, and the user is told', async () => {
  await signIn('13800000002');
  demo.next(USER, { status: 204 });
  await expect(currentUser()).rejects.toBeInstanceOf(CallFailed);
  expect(AccountManager.state.isLogin).toBe(false);
  expect(notices.state.notice?.text).toBe('请重新登录');
});

test.each<[string, string, Fault, to: string, isLogin: boolean]>([
  ['no network', CURRENT, 'drop', 'retry', true],
  ['a server in trouble', USER, { status: 502, text: '<html>' }, 'retry', true],
  ['an answer that says nothing', CURRENT, { status: 200, json: { roles: [] } }, 'retry', true],
  [
    'a session that is over',
    CURRENT,
    { status: 200, json: { isAuthenticated: false, roles: [] } },
    'login',
    false,
  ],
  ['no roles', CURRENT, { status: 200, json: { isAuthenticated: true, roles: null } }, 'home', true],
  ['a token that has run out', CURRENT, { status: 401, json: {} }, 'login', false],
])('only the server can end a session: %s', async (_, request, fault, to, isLogin) => {
  await signIn('13800000002');
  demo.next(request, fault);
  expect(await restart()).toEqual({ to });
  expect(AccountManager.state.isLogin).toBe(isLogin);
  expect(Boolean(SPUtils.getHostToken() && SPUtils.getTenantToken())).toBe(isLogin);
});

test.each<[string, Fault | undefined, isLogin: boolean, renews: string]>([
  ['new tokens', undefined, true, 'both'],
  [
    'an access token alone',
    { status: 200, json: { access_token: 'new', token_type: 'Bearer' } },
    true,
    'access',
  ],
  ['no network', 'drop', true, 'none'],
  ['a server in trouble', { status: 503, text: '' }, true, 'none'],
  ['the sign-in page of a Wi-Fi', { status: 200, text: '<html>' }, true, 'none'],
  ['a refusal', { status: 400, json: { error: 'invalid_grant' } }, false, 'both'],
  ['an answer without a token', { status: 200, json: {} }, false, 'both'],
])('a session is renewed or kept unless the server refuses: %s', async (_, fault, isLogin, renews) => {
  await signIn('13800000002');
  const before = [SPUtils.getAccessToken(), SPUtils.getHostRefreshToken()];
  if (fault) demo.next('POST /connect/token', fault);
  await renewSession().catch(() => {});
  const after = [SPUtils.getAccessToken(), SPUtils.getHostRefreshToken()];
  expect(AccountManager.state.isLogin).toBe(isLogin);
  expect(after.map((token, index) => token !== before[index])).toEqual([
    renews !== 'none',
    renews === 'both',
  ]);
  expect(SPUtils.getHostToken()).toBe(isLogin ? `Bearer ${after[0]}` : '');
});
