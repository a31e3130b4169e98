import { SPUtils } from '#/core/session/SPUtils';
import { vault } from '#/phone/vault';

const PASSWORD = 'userPassword';

/** The account that the sign-in page fills in. A password is kept only if the phone can store it safely. */
export const remembered = {
  bySms: () => ({ account: SPUtils.getUserTelSms() ?? '' }),
  byPassword: () => ({ account: SPUtils.getUserTel() ?? '' }),
  password: async () => (await vault.get(PASSWORD)) ?? '',
  hasPassword: () => vault.isThere && (SPUtils.getIsRememberPassword() ?? false),
};

export const forgetPassword = () => void vault.remove(PASSWORD);

/** For an account that no longer exists. */
export function forgetAccount() {
  SPUtils.setUserTel('');
  SPUtils.setUserTelSms('');
  forgetPassword();
}

/** Remembers the number of a new account. The stored password belongs to the former account, so it is removed. */
export function rememberNewAccount(account: string) {
  SPUtils.setUserTel(account);
  forgetPassword();
}

export function rememberAccount(account: string, password: string, withPassword: boolean) {
  SPUtils.setUserTel(account);
  SPUtils.setIsRememberPassword(withPassword);
  void (withPassword ? vault.set(PASSWORD, password) : vault.remove(PASSWORD));
}

/** Replaces the remembered password, if it belongs to this account. */
export function rememberNewPassword(account: string, password: string) {
  if (remembered.hasPassword() && SPUtils.getUserTel() === account) void vault.set(PASSWORD, password);
}
