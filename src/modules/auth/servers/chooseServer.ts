import { AccountManager } from '#/core/AccountManager';
import { SPUtils } from '#/core/SPUtils';
import { signOut } from '#/modules/auth/session';

/** Points the app at another server. A session belongs to the server that gave it, and ends there. */
export function chooseServer(environment: string, brand?: { name: string; api: string; web: string }) {
  if (AccountManager.state.isLogin) void signOut();
  if (brand) SPUtils.setCustomBrand(brand.name, brand.api, brand.web);
  SPUtils.setEnvironment(environment);
}
