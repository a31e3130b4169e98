import { AccountManager } from '#/core/session/AccountManager';
import { SPUtils } from '#/core/session/SPUtils';
import { signOut } from '#/modules/auth/session';

/** Points the app at another server. A running session is signed out at the old server first. */
export function chooseServer(environment: string, brand?: { name: string; api: string; web: string }) {
  if (AccountManager.state.isLogin) void signOut();
  if (brand) SPUtils.setCustomBrand(brand.name, brand.api, brand.web);
  SPUtils.setEnvironment(environment);
}
