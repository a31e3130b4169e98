import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Demo, startDemo } from '../../demo/startDemo';
import { AccountManager } from './AccountManager';
import { notices } from './notices';
import { SPUtils } from './SPUtils';
import { generateApkFileName, needUpdate, updater } from './update';

/** The shell around the app. */
const { shell, screen } = vi.hoisted(() => {
  const shell = {
    version: async () => '1.4.2+37',
    download: vi.fn(),
    mayInstall: vi.fn(),
    askToInstall: vi.fn(),
    install: vi.fn(),
  };
  globalThis.vudaHost = { packages: shell };
  const screen = Object.assign(new EventTarget(), { visibilityState: 'visible' });
  return { shell, screen };
});
vi.stubGlobal('document', Object.assign(screen, { getElementById: () => null }));

const newer = {
  isUpdateVersion: true,
  versionNo: '1.5.0',
  uploadWrapFileId: 'f 1',
  versionMD5Value: 'A'.repeat(32),
  appUpdateType: 1,
};
let demo: Demo;
let newest: unknown;
beforeAll(async () => {
  demo = await startDemo();
  demo.api.get('/api/of-test/api/appHistoryVersion/:app/:version', () => newest, 'anonymous');
  SPUtils.setEnvironment('custom');
  SPUtils.setCustomBrand('demo', `${demo.url}api/of-test/`, demo.webUrl);
  AccountManager.signIn({ access_token: 'host', token_type: 'Bearer', refresh_token: null });
});
afterAll(() => demo.close());
beforeEach(() => {
  vi.resetAllMocks();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  shell.download.mockResolvedValue('/cache/new.apk');
  shell.mayInstall.mockResolvedValue(true);
  notices.set({ notice: undefined });
  newest = newer;
});

const accept = vi.fn();
const told = () => notices.state.notice?.text;

test.each([
  ['the server has nothing newer', { isUpdateVersion: false }, '已是最新版本'],
  ['the running version is no older', { ...newer, versionNo: '1.4.2' }, '已是最新版本'],
  ['the server says nothing', undefined, '系统繁忙，请稍后重试'],
  ['the new version has no package', { ...newer, uploadWrapFileId: null }, '系统繁忙，请稍后重试'],
  ['the answer is unreadable', { isUpdateVersion: 'true' }, '系统繁忙，请稍后重试'],
])('when %s, only a user who asked is told', async (_, answer, text) => {
  newest = answer;
  await updater.checkAndUpdate(accept, false);
  expect(told()).toBeUndefined();
  await updater.checkAndUpdate(accept, true);
  expect(told()).toBe(text);
  expect(accept).not.toHaveBeenCalled();
});

test('a newer version is offered, fetched and installed', async () => {
  accept.mockResolvedValue(true);
  newest = { ...newer, appUpdateType: 0 };
  await updater.checkAndUpdate(accept, false);
  expect(demo.requests.at(-1)!.path).toMatch(/\/1\.4\.2$/);
  const downloadUrl = `${demo.url}api/of-test/api/hostAppFile/f%201`;
  const info = { version: '1.5.0', description: '版本更新', isForceUpdate: true, downloadUrl };
  expect(accept).toHaveBeenCalledExactlyOnceWith({ ...info, fileHash: 'A'.repeat(32) });
  const package_ = { url: downloadUrl, name: 'app_update_1.5.0.apk', md5: 'A'.repeat(32) };
  expect(shell.download).toHaveBeenCalledExactlyOnceWith(package_);
  expect(shell.install).toHaveBeenCalledExactlyOnceWith('/cache/new.apk');
  expect(told()).toBe('开始更新');
});

test('nothing is downloaded if the user chooses later', async () => {
  accept.mockResolvedValue(undefined);
  await updater.checkAndUpdate(accept, true);
  expect(shell.download).not.toHaveBeenCalled();
  expect(told()).toBeUndefined();
});

test('two checks at once ask the server and the user once', async () => {
  newest = { isUpdateVersion: false };
  const before = demo.requests.length;
  await Promise.all([updater.checkAndUpdate(accept, false), updater.checkAndUpdate(accept, true)]);
  expect(demo.requests).toHaveLength(before + 1);
  expect(told()).toBe('已是最新版本');
});

test('a package that cannot be had or installed says why', async () => {
  accept.mockResolvedValue(true);
  shell.download.mockRejectedValueOnce(new Error('APK文件已损坏，请重新下载'));
  await updater.checkAndUpdate(accept, false);
  expect(told()).toBe('APK文件已损坏，请重新下载');
  shell.install.mockRejectedValueOnce(undefined);
  await updater.checkAndUpdate(accept, false);
  expect(told()).toBe('安装失败');
});

test('without the right to install, the package waits until the user has given it', async () => {
  const comeBack = async () => {
    screen.dispatchEvent(new Event('visibilitychange'));
    await new Promise(resolve => setTimeout(resolve));
  };
  accept.mockResolvedValue(true);
  shell.mayInstall.mockResolvedValue(false);
  await updater.checkAndUpdate(accept, false);
  expect(shell.askToInstall).toHaveBeenCalledOnce();
  await comeBack();
  expect(shell.install).not.toHaveBeenCalled();
  shell.mayInstall.mockResolvedValue(true);
  await Promise.all([comeBack(), comeBack()]);
  await comeBack();
  expect(shell.install).toHaveBeenCalledExactlyOnceWith('/cache/new.apk');
});

test.each([
  ['1.2', '1.2.0', false],
  ['1.2.3', '1.2.10', true],
  ['1.10', '1.9', false],
  ['1.2.3+5', '1.2.3+6', true],
  ['1.2.3', '1.2.3+1', true],
  ['1.2.3+1', '1.2.3', false],
  ['1.2.x', '1.2.3', true],
  ['1.2.3', '1.2+abc', true],
])('from %s to %s: %s', (running, offered, isNeeded) => {
  expect(needUpdate(running, offered)).toBe(isNeeded);
});

test.each([
  ['1.4.2+37', 'app_update_1.4.2_37.apk'],
  ['1.4 beta', 'app_update_1.4_beta.apk'],
  ['../x__y', 'app_update_.._x_y.apk'],
  ['', 'app_update_package.apk'],
])('the package of %j is %s', (version, name) => {
  expect(generateApkFileName(version)).toBe(name);
});
