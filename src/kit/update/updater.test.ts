import { createHash } from 'node:crypto';
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { notices } from '#/core/notices';
import { AccountManager } from '#/core/session/AccountManager';
import { SPUtils } from '#/core/session/SPUtils';
import { type Demo, startDemo } from '../../../demo/startDemo';
import { md5Of } from './md5';
import { generateApkFileName, needUpdate, updater } from './updater';

/** The shell around the app, with the files of its phone. */
const { shell, rights, files, screen } = vi.hoisted(() => {
  const files = new Map<string, Blob>();
  const shell = {
    getAppVersion: async () => '1.4.2+37',
    getAndroidSdkVersion: vi.fn(),
    downloadFile: vi.fn(),
    getDownloadProgress: vi.fn(),
    getDownloadFilePath: vi.fn(),
    checkInstallPermission: vi.fn(),
    requestInstallPermission: vi.fn(),
    installApk: vi.fn(),
    getOwnFolder: async () => '/own',
    writeFile: async (path: string, content: Blob) => void files.set(path, content),
    readFile: async (path: string) => files.get(path) ?? null,
    deleteFile: async (path: string) => void files.delete(path),
  };
  const rights = { state: vi.fn(), ask: vi.fn(), isLocationOn: vi.fn(), openSettings: vi.fn() };
  globalThis.vudaHost = { packages: shell, rights };
  const screen = Object.assign(new EventTarget(), { visibilityState: 'visible' });
  return { shell, rights, files, screen };
});
vi.stubGlobal('document', Object.assign(screen, { getElementById: () => null }));

const PATH = '/own/downloads/app_update_1.5.0.apk';
const OWN_PATH = '/own/downloads/own_app_update_1.5.0.apk';
const DOWNLOAD = 'GET /api/of-test/api/hostAppFile/f 1';
const apk = `PK${'x'.repeat(102_398)}`;
const md5 = (content: string) => createHash('md5').update(content).digest('hex');

const newer = {
  isUpdateVersion: true,
  versionNo: '1.5.0',
  uploadWrapFileId: 'f 1',
  versionMD5Value: md5(apk).toUpperCase(),
  appUpdateType: 1,
};
let demo: Demo;
let newest: unknown;
beforeAll(async () => {
  demo = await startDemo();
  demo.api.get('/api/of-test/api/appHistoryVersion/:app/:version', () => newest, 'anonymous');
  demo.api.get('/api/of-test/api/hostAppFile/:id', () => new Response(apk), 'anonymous');
  SPUtils.setEnvironment('custom');
  SPUtils.setCustomBrand('demo', `${demo.url}api/of-test/`, demo.webUrl);
  AccountManager.signIn({ access_token: 'host', token_type: 'Bearer', refresh_token: null });
});
afterAll(() => demo.close());
beforeEach(() => {
  vi.resetAllMocks();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // The app asks once a second how far the shell's download is. The tests don't wait for that.
  vi.spyOn(globalThis, 'setTimeout').mockImplementation(((run: () => void, ms?: number, ...more: []) =>
    wait(run, ms === 1000 ? 0 : ms, ...more)) as never);
  files.clear();
  demo.requests.length = 0;
  shell.getAndroidSdkVersion.mockResolvedValue(34);
  shellDownloads(apk);
  shell.getDownloadProgress.mockResolvedValue({ isCompleted: true, status: 8 });
  shell.getDownloadFilePath.mockResolvedValue(null);
  shell.checkInstallPermission.mockResolvedValue(true);
  shell.installApk.mockResolvedValue({ success: true });
  notices.set({ notice: undefined });
  newest = newer;
});

const wait = setTimeout;
const shellDownloads = (content: string) =>
  shell.downloadFile.mockImplementation(async ({ filePath }) => {
    files.set(filePath, new Blob([content]));
    return { success: true, downloadId: 7 };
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
  expect(accept).toHaveBeenCalledExactlyOnceWith({ ...info, fileHash: newer.versionMD5Value });
  expect(shell.downloadFile).toHaveBeenCalledExactlyOnceWith({ url: downloadUrl, filePath: PATH });
  expect(shell.installApk).toHaveBeenCalledExactlyOnceWith({ filePath: PATH });
  expect(told()).toBe('开始更新');
});

test('nothing is downloaded if the user chooses later', async () => {
  accept.mockResolvedValue(undefined);
  await updater.checkAndUpdate(accept, true);
  expect(shell.downloadFile).not.toHaveBeenCalled();
  expect(told()).toBeUndefined();
});

test('two checks at once ask the server and the user once', async () => {
  newest = { isUpdateVersion: false };
  const before = demo.requests.length;
  await Promise.all([updater.checkAndUpdate(accept, false), updater.checkAndUpdate(accept, true)]);
  expect(demo.requests).toHaveLength(before + 1);
  expect(told()).toBe('已是最新版本');
});

test.each([
  ['does not start', () => shell.downloadFile.mockResolvedValue({ success: false })],
  ['throws', () => shell.downloadFile.mockRejectedValue(new Error())],
  ['fails', () => shell.getDownloadProgress.mockResolvedValue({ isCompleted: true, status: 16 })],
  ['never ends', () => shell.getDownloadProgress.mockResolvedValue({ isCompleted: false, status: 2 })],
])("if the shell's download %s, the app fetches the package itself, without a token", async (_, spoil) => {
  accept.mockResolvedValue(true);
  shellDownloads('half of it');
  spoil();
  await updater.checkAndUpdate(accept, false);
  expect(demo.requests.at(-1)!.headers.authorization).toBeUndefined();
  // The shell may still be writing into its own file.
  expect(await files.get(OWN_PATH)!.text()).toBe(apk);
  expect(shell.installApk).toHaveBeenCalledExactlyOnceWith({ filePath: OWN_PATH });
});

function withoutDigest(content: string) {
  newest = { ...newer, versionMD5Value: null };
  shellDownloads(content);
}

function withoutShell(fault: Parameters<Demo['next']>[1]) {
  shell.downloadFile.mockResolvedValue({ success: false });
  demo.next(DOWNLOAD, fault);
}

test.each([
  ['文件校验失败', () => shellDownloads(`${apk}x`)],
  ['APK文件已损坏，请重新下载', () => withoutDigest(apk.slice(0, -1))],
  ['APK文件已损坏，请重新下载', () => withoutDigest(`<${apk}`)],
  ['下载ID获取失败', () => shell.downloadFile.mockResolvedValue({ success: true })],
  [`下载的文件不存在: ${PATH}`, () => shell.downloadFile.mockResolvedValue({ success: true, downloadId: 7 })],
  ['下载失败', () => withoutShell({ status: 404 })],
  ['下载失败', () => withoutShell('drop')],
])('%s: nothing is installed, and no file stays', async (text, spoil) => {
  accept.mockResolvedValue(true);
  files.set(PATH, new Blob([apk])).set(`${PATH}.part`, new Blob());
  spoil();
  await updater.checkAndUpdate(accept, false);
  expect(told()).toBe(text);
  expect(shell.installApk).not.toHaveBeenCalled();
  expect([...files.keys()]).toEqual([]);
});

test('Android 9 needs the permission for the shared folder', async () => {
  accept.mockResolvedValue(true);
  shell.getAndroidSdkVersion.mockRejectedValue(new Error());
  rights.state.mockResolvedValue('denied');
  await updater.checkAndUpdate(accept, false);
  expect(told()).toBe('需要存储权限才能下载更新');
  expect(rights.ask).not.toHaveBeenCalled();

  rights.state.mockResolvedValue('prompt');
  rights.ask.mockResolvedValue(true);
  await updater.checkAndUpdate(accept, false);
  expect(shell.installApk).toHaveBeenCalledExactlyOnceWith({
    filePath: '/storage/emulated/0/Download/app_update_1.5.0.apk',
  });
});

test.each([
  [{ success: false, error: '空间不足' }, '空间不足'],
  [undefined, '安装失败'],
])('an installer that answers %j says %s', async (answer, text) => {
  accept.mockResolvedValue(true);
  shell.installApk.mockResolvedValue(answer);
  await updater.checkAndUpdate(accept, false);
  expect(told()).toBe(text);
});

test.each([0, 55, 56, 64, 2 ** 20 + 60])('the digest of %i bytes', async size => {
  const content = 'abcdefg'.repeat(size).slice(0, size);
  expect(await md5Of(new Blob([content]))).toBe(md5(content));
});

const comeBack = async () => {
  screen.dispatchEvent(new Event('visibilitychange'));
  await new Promise(resolve => setTimeout(resolve, 20));
};

test('without the right to install, the package waits until the user has given it', async () => {
  accept.mockResolvedValue(true);
  shell.checkInstallPermission.mockResolvedValue(false);
  await updater.checkAndUpdate(accept, false);
  expect(shell.requestInstallPermission).toHaveBeenCalledOnce();
  await comeBack();
  expect(shell.installApk).not.toHaveBeenCalled();
  shell.checkInstallPermission.mockResolvedValue(true);
  await Promise.all([comeBack(), comeBack()]);
  await comeBack();
  expect(shell.installApk).toHaveBeenCalledExactlyOnceWith({ filePath: PATH });
});

test.each([newer.versionMD5Value, null])(
  'a package that was replaced while it waited is deleted, not installed (digest of the server: %s)',
  async versionMD5Value => {
    newest = { ...newer, versionMD5Value };
    accept.mockResolvedValue(true);
    shell.checkInstallPermission.mockResolvedValue(false);
    await updater.checkAndUpdate(accept, false);
    files.set(PATH, new Blob([apk.replace('x', 'y')]));
    shell.checkInstallPermission.mockResolvedValue(true);
    await comeBack();
    await vi.waitFor(() => expect(told()).toBe('文件校验失败'));
    expect(shell.installApk).not.toHaveBeenCalled();
    expect([...files.keys()]).toEqual([]);
  },
);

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
