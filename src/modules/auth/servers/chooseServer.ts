import { AccountManager } from '#/core/session/AccountManager';
import { SPUtils } from '#/core/session/SPUtils';
import { forgetPassword } from '#/modules/auth/remembered';
import { signOut } from '#/modules/auth/session';

/** Points the app at another server. A running session is signed out at the old server first. */
export function chooseServer(environment: string, brand?: { name: string; api: string; web: string }) {
  if (AccountManager.state.isLogin) void signOut();
  else AccountManager.loginOut(); // another tab may be signed in
  forgetPassword(); // it belongs to the old server
  if (brand) SPUtils.setCustomBrand(brand.name, brand.api, brand.web);
  SPUtils.setEnvironment(environment);
}
