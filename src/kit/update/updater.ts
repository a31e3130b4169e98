import { ApkIdUtil } from '#/core/config/ApkIdUtil';
import { RequestConfig } from '#/core/config/RequestConfig';
import { showError } from '#/core/http/handleError';
import { path } from '#/core/http/path';
import { XHttp } from '#/core/http/XHttp';
import { notice, toast } from '#/core/notices';
import { onResume } from '#/phone/life';
import { appVersion, type Packages, packages } from '#/phone/packages';
import { AppHistoryVersionResponseModel } from '#/records/appVersions';
import { required } from '#/records/codec';
import type { CheckedPackage } from './downloadPackage';

/** A newer version of the app, as it is offered to the user. */
export interface UpdateInfo {
  version: string;
  description: string;
  /** If true, the user is not offered to update later. */
  isForceUpdate: boolean;
  downloadUrl: string;
  /** The MD5 digest of the package, if the server sends it. */
  fileHash?: string;
}

type Offer = (info: UpdateInfo) => Promise<boolean | undefined>;

/** Checks for a newer version, offers it and installs it. A second check waits for the running one. */
class Updater {
  private running?: Promise<void>;
  /** The user started the check, and wants an answer even if there is no update. */
  private isAwaited = false;
  /** The package that waits until the user allows the app to install. */
  private waiting?: CheckedPackage;

  async checkAndUpdate(offer: Offer, isAwaited: boolean): Promise<void> {
    if (!packages) {
      if (isAwaited) notice.info('网页版无需安装，刷新页面即可更新');
      return;
    }
    this.isAwaited ||= isAwaited;
    this.running ??= this.update(packages, offer).finally(() => {
      this.running = undefined;
      this.isAwaited = false;
    });
    return this.running;
  }

  private async update(installer: Packages, offer: Offer) {
    const info = await this.ask();
    if (!info || !(await offer(info))) return;
    toast('开始更新');
    const { version, downloadUrl: url, fileHash: md5 } = info;
    await reporting(async () => {
      const { downloadPackage } = await import('./downloadPackage');
      const file = await downloadPackage(installer, { url, name: generateApkFileName(version), md5 });
      if (await mayInstall(installer)) return install(installer, file.path);
      if (!this.waiting) this.installOnReturn(installer);
      this.waiting = file;
      await installer.requestInstallPermission();
    });
  }

  private async ask(): Promise<UpdateInfo | undefined> {
    try {
      const running = await appVersion();
      const url = path`/api/appHistoryVersion/${ApkIdUtil.getApkIdByEnv()}/${running.split('+')[0]}`;
      const newest = await XHttp.get(url, {
        scope: 'host',
        as: required(AppHistoryVersionResponseModel),
      });
      const info = newest.isUpdateVersion ? infoOf(newest) : undefined;
      if (info && needUpdate(running, info.version)) return info;
      if (this.isAwaited) notice.success('已是最新版本');
    } catch (error) {
      if (this.isAwaited) showError(error);
    }
    return undefined;
  }

  /** The user allows installing in the system settings, but may come back without doing it. */
  private installOnReturn(installer: Packages) {
    const stop = onResume(() =>
      reporting(async () => {
        if (!(await mayInstall(installer)) || !this.waiting) return;
        const { path, md5 } = this.waiting;
        this.waiting = undefined;
        stop();
        // Up to Android 9 it waits in a shared folder, where other apps can replace it.
        const { checkPackage } = await import('./downloadPackage');
        await checkPackage(installer, path, md5);
        await install(installer, path);
      }),
    );
  }
}

export const updater = new Updater();

const mayInstall = async (installer: Packages) =>
  (await installer.checkInstallPermission().catch(() => false)) === true;

async function install(installer: Packages, filePath: string) {
  const answer = await installer.installApk({ filePath });
  if (answer?.success !== true) throw new Error(answer?.error);
}

/** Shows the reason if a download or an installation fails. */
async function reporting(work: () => Promise<void>) {
  try {
    await work();
  } catch (error) {
    notice.error((error instanceof Error ? error.message : String(error ?? '')) || '安装失败');
  }
}

function infoOf(newest: AppHistoryVersionResponseModel): UpdateInfo {
  const { versionNo, versionDescribe, uploadWrapFileId, versionMD5Value, appUpdateType } = newest;
  if (typeof uploadWrapFileId !== 'string') throw new Error('The newest version has no package');
  return {
    version: typeof versionNo === 'string' ? versionNo : '1.0.0',
    description: typeof versionDescribe === 'string' ? versionDescribe : '版本更新',
    isForceUpdate: appUpdateType === 0,
    downloadUrl: RequestConfig.kApkFileUrl + path`${uploadWrapFileId}`,
    fileHash: /^[\da-f]{32}$/i.test(String(versionMD5Value)) ? String(versionMD5Value) : undefined,
  };
}

/** Whether the running version is older than the one offered. True if one of them can't be read. */
export function needUpdate(running: string, offered: string): boolean {
  const [own, newest] = [partsOf(running), partsOf(offered)];
  if (!own || !newest) return true;
  for (let place = 0; place < Math.max(own.numbers.length, newest.numbers.length); place++) {
    const step = (newest.numbers[place] ?? 0) - (own.numbers[place] ?? 0);
    if (step) return step > 0;
  }
  return newest.build > own.build;
}

/** Splits "1.4.2+37". A version without a build number is older than the same version with one. */
function partsOf(version: string) {
  const [, numbers, build] = /^(\d+(?:\.\d+)*)(?:\+(\d*)(?:\+.*)?)?$/.exec(version.trim()) ?? [];
  return numbers && { numbers: numbers.split('.').map(Number), build: build ? Number(build) : -1 };
}

/** "app_update_1.4.2_37.apk" */
export const generateApkFileName = (version: string) =>
  `app_update_${version.trim().replace(/[^A-Za-z\d.]+/g, '_') || 'package'}.apk`;
