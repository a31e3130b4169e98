import { SPUtils } from '#/core/session/SPUtils';
import { isEnvironment } from './RequestConfig';
import { ServerConfigUtil } from './ServerConfigUtil';
import { settings } from './settings';

/** The id under which the back end knows this app. Each environment and brand has its own. */
export const ApkIdUtil = {
  getApkIdByEnv(environment = SPUtils.getEnvironment()): string {
    if (environment === 'custom') return ApkIdUtil.getCustomApkId();
    return settings.appIds[isEnvironment(environment) ? environment : 'release'];
  },

  getCustomApkId: (): string =>
    ServerConfigUtil.getCurrentPlatformAppId(ApkIdUtil.getCustomBrandName()) ?? settings.appIds.custom,

  getCustomBrandName: (): string => SPUtils.getCustomBrandName(),
};
