import { SPUtils } from '#/core/SPUtils';
import { vault } from '#/phone/vault';

const PASSWORD = 'userPassword';

/** Whom the sign-in page expects. A password is kept only where the phone has a safe place for it. */
export const remembered = {
  bySms: () => ({ account: SPUtils.getUserTelSms() ?? '' }),
  byPassword: () => ({ account: SPUtils.getUserTel() ?? '' }),
  password: async () => (await vault.get(PASSWORD)) ?? '',
  hasPassword: () => vault.isThere && (SPUtils.getIsRememberPassword() ?? false),
};

/** Of a new account only the number is kept. Another's password would stand beside the wrong name. */
export function rememberNewAccount(account: string) {
  SPUtils.setUserTel(account);
  void vault.remove(PASSWORD);
}

export function rememberAccount(account: string, password: string, withPassword: boolean) {
  SPUtils.setUserTel(account);
  SPUtils.setIsRememberPassword(withPassword);
  void (withPassword ? vault.set(PASSWORD, password) : vault.remove(PASSWORD));
}

/** Only for the account whose old password is remembered. */
export function rememberNewPassword(account: string, password: string) {
  if (remembered.hasPassword() && SPUtils.getUserTel() === account) void vault.set(PASSWORD, password);
}
