import { isClearRefusal } from '#/core/http/CallFailed';
import { loadIsSettingOn } from '#/core/http/loadSetting';
import { useLoad } from './useLoad';

const ASK_AGAIN_MS = 3000;

/**
 * Undefined until the server has answered, so that the page need not wait. "Off" can allow what the organisation
 * forbids, so a lost answer never counts as that. The setting is then asked for again.
 */
export const useIsSettingOn = (setting: Parameters<typeof loadIsSettingOn>[0]) =>
  useLoad(async signal => {
    while (true) {
      try {
        return await loadIsSettingOn(setting, { signal });
      } catch (error) {
        if (signal.aborted) throw error;
        if (isClearRefusal(error)) return false;
      }
      await new Promise(resolve => setTimeout(resolve, ASK_AGAIN_MS));
    }
  }).value;
