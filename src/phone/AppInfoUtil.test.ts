import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { notices } from '#/core/notices';
import { SPUtils } from '#/core/session/SPUtils';
import { startDemo } from '../../demo/startDemo';
import { AppInfoUtil } from './AppInfoUtil';

const setKeys = vi.hoisted(() => {
  const setKeys = vi.fn();
  globalThis.vudaHost = { maps: { setKeys } };
  return setKeys;
});

const demo = await startDemo();
let info: unknown;
demo.api.get('/api/of-test/api/appInfo/anonymous/:app', () => info, 'anonymous');
SPUtils.setEnvironment('custom');
SPUtils.setCustomBrand('demo', `${demo.url}api/of-test/`, demo.webUrl);
afterAll(() => demo.close());
beforeEach(() => {
  setKeys.mockReset();
  notices.set({ notice: undefined });
});

test.each([
  ['on one line', { mapKey: '{"android":"a1","ios":"i1"}' }, { android: 'a1', ios: 'i1' }],
  ['on several', { mapKey: '{\r\n  "android": "a1",\n\t"ios": "i1"\n}' }, { android: 'a1', ios: 'i1' }],
  ['without one of the two', { mapKey: '{"android":"a1"}' }, undefined],
  ['unreadable', { mapKey: 'a1' }, undefined],
  ['none', { mapKey: null }, undefined],
  ['no answer', undefined, undefined],
])('map keys: %s', async (_, answer, keys) => {
  info = answer;
  await AppInfoUtil.getAppInfoAndSetMapKey();
  expect(setKeys.mock.calls).toEqual(keys ? [[keys]] : []);
  expect(notices.state.notice).toBeUndefined();
});
