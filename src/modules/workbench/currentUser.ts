import { AccountManager } from '#/core/AccountManager';
import { CallFailed } from '#/core/CallFailed';
import { XHttp } from '#/core/XHttp';
import { UserInfoResponseModel } from '#/records/UserInfoResponseModel';

/** Reads the signed-in user anew, for the whole app. If the server knows nobody, the session is over. */
export async function currentUser(signal?: AbortSignal): Promise<UserInfoResponseModel> {
  const userInfo = await XHttp.get('/api/identity/users/ex-user', { as: UserInfoResponseModel, signal });
  if (!userInfo) {
    AccountManager.expire();
    throw new CallFailed('cancelled');
  }
  AccountManager.set({ userInfo });
  return userInfo;
}
