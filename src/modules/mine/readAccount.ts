import { AccountManager } from '#/core/session/AccountManager';
import { loadUserInfo } from '#/modules/auth';
import { withAccount } from './rules/profile';

/** Reads the user with the account's token, and tells all pages. Answers the record as the server sent it. */
export async function readAccount(signal?: AbortSignal) {
  const account = await loadUserInfo('host', signal);
  const { userInfo: member, companyOUId } = AccountManager.state;
  AccountManager.set({ userInfo: member && companyOUId ? withAccount(member, account) : account });
  return account;
}
