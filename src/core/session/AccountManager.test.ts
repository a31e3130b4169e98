import { beforeEach, expect, test, vi } from 'vitest';
import type { UserInfoResponseModel } from '#/records/userInfo';
import { AccountManager } from './AccountManager';
import { SPUtils } from './SPUtils';

/** What the tabs of a browser share. */
const stored: Record<string, string> = Object.defineProperty({}, 'setItem', {
  value: (key: string, value: string) => void (stored[key] = value),
});
const otherTabs = new EventTarget();
vi.stubGlobal('localStorage', stored);
vi.stubGlobal('window', otherTabs);
SPUtils.init();
AccountManager.restore();

const tokens = (name: string) => ({
  access_token: name,
  token_type: 'Bearer',
  refresh_token: `${name} again`,
});
const user = {} as UserInfoResponseModel;
const elsewhere = (key: string | null, newValue: string | null) =>
  otherTabs.dispatchEvent(Object.assign(new Event('storage'), { key, newValue }));

beforeEach(() => {
  AccountManager.signIn(tokens('host'));
  AccountManager.enter({ companyOUId: 'c1', tenantName: '一厂' }, tokens('tenant'), user);
  SPUtils.setMap('interview-filter-key', { interviewer: '王小明' });
  SPUtils.setMap('crm_quick_order', { first: 'visit' });
  SPUtils.setUserTel('13800000001');
});

test('signing out leaves nothing of the user but what the phone is to remember', () => {
  AccountManager.loginOut();
  const left = Object.entries(stored).filter(([, value]) => value && value !== 'false');
  expect(Object.fromEntries(left)).toEqual({ crm_quick_order: '{"first":"visit"}', userTel: '13800000001' });
  expect(AccountManager.state).toMatchObject({ isLogin: false, userInfo: null, companyOUId: null });
});

test('another organisation finds nothing of the former one', () => {
  SPUtils.setBusinessToken('Bearer other');
  const { number } = AccountManager.state;
  AccountManager.enter({ companyOUId: 'c2', tenantName: null }, tokens('second'), user);
  expect(SPUtils.getMap('interview-filter-key')).toBeUndefined();
  expect([SPUtils.getBusinessToken(), SPUtils.getTenantToken()]).toEqual(['', 'Bearer second']);
  expect(AccountManager.state.number).toBeGreaterThan(number);

  AccountManager.stayOutside(user);
  expect([SPUtils.getTenantToken(), SPUtils.getHostToken()]).toEqual(['', 'Bearer host']);
});

test('a tab keeps its organisation, takes renewed tokens, and ends with the session of another', () => {
  elsewhere('key_tenant_token', 'Bearer elsewhere');
  elsewhere('key_host_token', 'Bearer renewed');
  expect([SPUtils.getTenantToken(), SPUtils.getHostToken()]).toEqual(['Bearer tenant', 'Bearer renewed']);

  // The next user may sign in on the other tab before this tab gets the event.
  stored.key_host_token = 'Bearer next user';
  elsewhere('key_is_login', 'false');
  elsewhere('key_host_token', 'Bearer next user');
  expect(AccountManager.state.isLogin).toBe(false);
  expect(SPUtils.getHostToken()).toBeUndefined();
  expect(stored.key_host_token).toBe('Bearer next user');
});
