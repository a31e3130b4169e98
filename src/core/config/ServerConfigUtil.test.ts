import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { SPUtils } from '#/core/session/SPUtils';
import { type Demo, startDemo } from '../../../demo/startDemo';
import { ApkIdUtil } from './ApkIdUtil';
import { RequestConfig } from './RequestConfig';
import { ServerConfigUtil } from './ServerConfigUtil';
import { settings } from './settings';

const brand = (brandName: string, more: object = {}) => ({
  brandName,
  domain: 'one.example',
  protocol: 'https',
  appid: { android: `${brandName} on Android`, ios: 'ios' },
  ...more,
});

let demo: Demo;
let served: unknown;
beforeAll(async () => {
  demo = await startDemo();
  demo.api.get('/api/servers-of-test', () => served, 'anonymous');
  settings.serverList = `${demo.url}api/servers-of-test`;
});
afterAll(() => demo.close());
beforeEach(async () => {
  served = [brand('一'), brand('二'), brand('二', { appid: { android: 'second', ios: '' } })];
  expect(await ServerConfigUtil.getServerConfigs()).toBe(true);
});

test.each([
  ['a brand without an app id', [brand('三', { appid: { android: 'a' } })]],
  ['another protocol', [brand('三', { protocol: 'javascript' })]],
  ['an address in place of a host name', [brand('三', { domain: 'one.example/x' })]],
  ['a foreign host behind a user name', [brand('三', { domain: 'one.example@evil.example' })]],
  ['no list', { error: 'x' }],
  ['nothing', undefined],
])('%s leaves the old list as it was', async (_, list) => {
  served = list;
  expect(await ServerConfigUtil.getServerConfigs()).toBe(false);
  expect(ServerConfigUtil.getLocalServerConfigs().map(({ brandName }) => brandName)).toEqual([
    '一',
    '二',
    '二',
  ]);
});

test('an empty list is a list', async () => {
  served = [];
  expect(await ServerConfigUtil.getServerConfigs()).toBe(true);
  expect(ServerConfigUtil.getLocalServerConfigs()).toEqual([]);
});

test('each environment has its addresses and app id', () => {
  const { release, dev } = settings.environments;
  const state = () => [RequestConfig.kURLServer, RequestConfig.kURLWeb, ApkIdUtil.getApkIdByEnv()];
  for (const name of ['', 'Release', 'constructor']) {
    SPUtils.setEnvironment(name);
    expect(state()).toEqual([release.api, release.web, settings.appIds.release]);
  }
  SPUtils.setEnvironment('dev');
  expect(state()).toEqual([dev.api, dev.web, settings.appIds.dev]);

  SPUtils.setEnvironment('custom');
  SPUtils.setCustomBrand('二', 'https://api.one.example/', '');
  expect(state()).toEqual([release.api, release.web, '二 on Android']);
  SPUtils.setCustomBrand('none', 'https://api.one.example/', 'https://h5.one.example/');
  expect(state()).toEqual(['https://api.one.example/', 'https://h5.one.example/', settings.appIds.custom]);
});
