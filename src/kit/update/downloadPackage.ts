import { send } from '#/core/http/transport';
import { host } from '#/phone/host';
import { androidLevel, type Packages } from '#/phone/packages';
import { md5Of } from './md5';

/** From this Android level on, an app has a folder of its own that needs no permission. */
const OWN_FOLDER_LEVEL = 29;
const SHARED_FOLDER = '/storage/emulated/0/Download';
const LEFTOVER_ENDINGS = ['', '.tmp', '.part', '.downloading'];
const POLL_MS = 1000;
const MAX_POLLS = 300;
const SUCCESS_STATUS = 8;
const MIN_PACKAGE_BYTES = 102_400;

interface Offer {
  url: string;
  name: string;
  md5?: string;
}

/** A package that was checked, with its digest at that moment. */
export interface CheckedPackage {
  path: string;
  md5: string;
}

/** Downloads a package and checks it. Fails with a text for the user. */
export async function downloadPackage(shell: Packages, { url, name, md5 }: Offer): Promise<CheckedPackage> {
  const folder = await downloadFolder(shell);
  const target = `${folder}/${name}`;
  // The shell's download may still be running when the app gives it up. So the app writes to a file of its own.
  const ownTarget = `${folder}/own_${name}`;
  const leftovers = LEFTOVER_ENDINGS.map(ending => target + ending).concat(ownTarget);
  await Promise.allSettled(leftovers.map(file => shell.deleteFile(file)));

  const path =
    (await downloadByShell(shell, url, folder, target)) ?? (await downloadInApp(shell, url, ownTarget));
  return checkPackage(shell, path, md5);
}

/** Deletes the file and fails if it is no package, or not the one with this digest. */
export async function checkPackage(shell: Packages, path: string, md5?: string): Promise<CheckedPackage> {
  const file = await shell.readFile(path);
  if (!file) throw new Error(`下载的文件不存在: ${path}`);
  const digest = await md5Of(file);
  const problem = md5 && digest !== md5.toLowerCase() ? '文件校验失败' : await damageOf(file, path);
  if (!problem) return { path, md5: digest };
  await shell.deleteFile(path).catch(() => {});
  throw new Error(problem);
}

async function downloadFolder(shell: Packages) {
  if ((await androidLevel(shell)) >= OWN_FOLDER_LEVEL) return `${await shell.getOwnFolder()}/downloads`;
  if (await mayUseStorage().catch(() => false)) return SHARED_FOLDER;
  throw new Error('需要存储权限才能下载更新');
}

async function mayUseStorage() {
  const state = await host.rights?.state('storage');
  return state === 'granted' || (state === 'prompt' && host.rights?.ask('storage'));
}

/** Tried first. Answers undefined if the download does not start, fails, or takes too long. */
async function downloadByShell(shell: Packages, url: string, folder: string, filePath: string) {
  const started = await shell.downloadFile({ url, filePath }).catch(() => undefined);
  if (started?.success !== true) return undefined;
  const { downloadId, expectedFileName } = started;
  if (downloadId == null) throw new Error('下载ID获取失败');

  for (let polls = 0; polls < MAX_POLLS; polls++) {
    await new Promise(resolve => setTimeout(resolve, POLL_MS));
    const progress = await shell.getDownloadProgress({ downloadId }).catch(() => undefined);
    if (progress && !progress.isCompleted) continue;
    if (progress?.status !== SUCCESS_STATUS) return undefined;
    const named = await shell.getDownloadFilePath({ downloadId }).catch(() => null);
    return named || (expectedFileName ? `${folder}/${expectedFileName}` : filePath);
  }
  return undefined;
}

/** Used if the shell's download has failed. It sends no token. */
async function downloadInApp(shell: Packages, url: string, path: string) {
  const reply = await send(url, { method: 'GET', headers: {} }).catch(() => undefined);
  if (reply?.status !== 200) throw new Error('下载失败');
  await shell.writeFile(path, await reply.blob());
  return path;
}

async function damageOf(file: Blob, path: string) {
  const isZip = (await file.slice(0, 2).text()) === 'PK';
  const isPackage = /\.apk$/i.test(path) && file.size >= MIN_PACKAGE_BYTES && isZip;
  return isPackage ? undefined : 'APK文件已损坏，请重新下载';
}
