import { onResume } from '#/phone/life';
import { packages } from '#/phone/packages';
import { AppHistoryVersionResponseModel } from '#/records/AppHistoryVersionResponseModel';
import { required } from '#/records/codec';
import { ApkIdUtil } from './ApkIdUtil';
import { showError } from './handleError';
import { notice, toast } from './notices';
import { RequestConfig } from './RequestConfig';
import { XHttp } from './XHttp';

/** A newer version of the app, as it is offered to the user. */
export interface UpdateInfo {
  version: string;
  description: string;
  /** The user can't put it off. */
  isForceUpdate: boolean;
  downloadUrl: string;
  /** The MD5 digest of the package, where the server tells it. */
  fileHash?: string;
}

type Offer = (info: UpdateInfo) => Promise<boolean | undefined>;

/** From the question whether there is a newer version until the system installs it. One at a time: who asks again joins. */
class Updater {
  private running?: Promise<void>;
  /** Somebody waits for an answer, also when there is nothing to offer. */
  private isAwaited = false;
  /** The package that waits until the user allows the app to install. */
  private waiting?: string;

  checkAndUpdate(offer: Offer, isAwaited: boolean): Promise<void> {
    this.isAwaited ||= isAwaited;
    this.running ??= this.update(offer).finally(() => {
      this.running = undefined;
      this.isAwaited = false;
    });
    return this.running;
  }

  private async update(offer: Offer) {
    const info = await this.ask();
    if (!info || !(await offer(info))) return;
    toast('开始更新');
    const { version, downloadUrl: url, fileHash: md5 } = info;
    await reporting(async () => {
      const file = await packages.download({ url, name: generateApkFileName(version), md5 });
      if (await packages.mayInstall()) return packages.install(file);
      if (!this.waiting) this.installOnReturn();
      this.waiting = file;
      await packages.askToInstall();
    });
  }

  private async ask(): Promise<UpdateInfo | undefined> {
    try {
      const running = await packages.version();
      const path = [ApkIdUtil.getApkIdByEnv(), running.split('+')[0]!].map(encodeURIComponent).join('/');
      const newest = await XHttp.get(`/api/appHistoryVersion/${path}`, {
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

  /** The user gives the right on a page of the system's, and may come back without having done so. */
  private installOnReturn() {
    const stop = onResume(() =>
      reporting(async () => {
        if (!(await packages.mayInstall()) || !this.waiting) return;
        const file = this.waiting;
        this.waiting = undefined;
        stop();
        await packages.install(file);
      }),
    );
  }
}

export const updater = new Updater();

/** The phone's own words say why a package can't be had or installed. */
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
    downloadUrl: RequestConfig.kApkFileUrl + encodeURIComponent(uploadWrapFileId),
    fileHash: /^[\da-f]{32}$/i.test(String(versionMD5Value)) ? String(versionMD5Value) : undefined,
  };
}

/** Whether the running version is older than the one offered. Better to ask too often than never: unreadable ones are. */
export function needUpdate(running: string, offered: string): boolean {
  const [own, newest] = [partsOf(running), partsOf(offered)];
  if (!own || !newest) return true;
  for (let place = 0; place < Math.max(own.numbers.length, newest.numbers.length); place++) {
    const step = (newest.numbers[place] ?? 0) - (own.numbers[place] ?? 0);
    if (step) return step > 0;
  }
  return newest.build > own.build;
}

/** "1.4.2+37": numbers, and perhaps that of the build, without which it is older than any. */
function partsOf(version: string) {
  const [, numbers, build] = /^(\d+(?:\.\d+)*)(?:\+(\d*)(?:\+.*)?)?$/.exec(version.trim()) ?? [];
  return numbers && { numbers: numbers.split('.').map(Number), build: build ? Number(build) : -1 };
}

/** "app_update_1.4.2_37.apk" */
export const generateApkFileName = (version: string) =>
  `app_update_${version.trim().replace(/[^A-Za-z\d.]+/g, '_') || 'package'}.apk`;
