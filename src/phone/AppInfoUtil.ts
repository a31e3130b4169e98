import { ApkIdUtil } from '#/core/config/ApkIdUtil';
import { path } from '#/core/http/path';
import { XHttp } from '#/core/http/XHttp';
import { record, text } from '#/records/codec';
import { host } from './host';

const AppInfo = record('AppInfo', { mapKey: text });

export const AppInfoUtil = {
  /** Gets the map keys from the server and gives them to the shell. If that fails, the shell keeps its old keys. */
  async getAppInfoAndSetMapKey(): Promise<void> {
    if (!host.maps) return; // a browser needs no keys
    try {
      const url = path`/api/appInfo/anonymous/${ApkIdUtil.getApkIdByEnv()}`;
      const info = await XHttp.get(url, { scope: 'host', as: AppInfo });
      const keys = readMapKeys(info?.mapKey);
      if (keys) await host.maps.setKeys(keys);
    } catch {
      // The user did not ask for the keys, so the failure is not shown.
    }
  },
};

/** The keys are a JSON text. It was typed by hand and may contain line breaks. */
function readMapKeys(text: string | null | undefined): { android: string; ios: string } | undefined {
  if (!text) return undefined;
  const { android, ios } = JSON.parse(text.replace(/[\n\r]/g, '').replace(/\s+/g, ' '));
  return typeof android === 'string' && typeof ios === 'string' ? { android, ios } : undefined;
}
