import { XHttp } from './XHttp';

interface SettingName {
  type: number;
  key: string;
  /** For a setting that each user has for themselves. */
  userId?: string | null;
}

/** The text of a setting that the server keeps. Empty if it is not set. */
export async function loadSetting(name: SettingName, options: { signal?: AbortSignal } = {}) {
  const value = (await XHttp.getString('/api/setting/value', { params: { ...name }, ...options })) ?? '';
  // An answer with the header of JSON is already decoded.
  return typeof value === 'string' ? value : JSON.stringify(value);
}

/** The server writes "true" in any letter case. */
export const loadIsSettingOn = async (...asked: Parameters<typeof loadSetting>) =>
  (await loadSetting(...asked)).toLowerCase() === 'true';
