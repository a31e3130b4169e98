import { loadIsSettingOn } from '#/core/http/loadSetting';
import { useLoad } from './useLoad';

/** Undefined until the server has answered, so that the page need not wait. A setting that can't be read is off. */
export const useIsSettingOn = (setting: Parameters<typeof loadIsSettingOn>[0]) =>
  useLoad(signal => loadIsSettingOn(setting, { signal }).catch(() => false)).value;
