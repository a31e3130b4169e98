import { host } from '#/phone/host';
import { record, text } from '#/records/codec';
import { ApkIdUtil } from './ApkIdUtil';
import { UNKNOWN_ERROR } from './handleError';
import { notice } from './notices';
import { XHttp } from './XHttp';

const AppInfo = record('AppInfo', { mapKey: text });

export const AppInfoUtil = {
  /** Hands the keys that the server keeps for this app to the shell's map. Without them it keeps those it has. */
  async getAppInfoAndSetMapKey(): Promise<void> {
    try {
      const url = `/api/appInfo/anonymous/${encodeURIComponent(ApkIdUtil.getApkIdByEnv())}`;
      const info = await XHttp.get(url, { scope: 'host', as: AppInfo, quiet: true });
      if (!info) return notice.error(UNKNOWN_ERROR);
      const keys = readMapKeys(info.mapKey);
      if (keys) await host.maps?.setKeys(keys);
    } catch {
      // What concerns everybody has been said; the map is no reason to disturb the user.
    }
  },
};

/** The keys are a JSON text, which whoever entered it may have broken into lines. */
function readMapKeys(text: string | null): { android: string; ios: string } | undefined {
  if (!text) return undefined;
  const { android, ios } = JSON.parse(text.replace(/[\n\r]/g, '').replace(/\s+/g, ' '));
  return typeof android === 'string' && typeof ios === 'string' ? { android, ios } : undefined;
}
