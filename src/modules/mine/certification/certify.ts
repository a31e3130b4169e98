import { unlessDone } from '#/core/http/CallFailed';
import { notice } from '#/core/notices';
import { AccountManager } from '#/core/session/AccountManager';
import { readAccount } from '#/modules/mine/readAccount';
import type { UserCertificationRequestModel } from '#/modules/mine/records/certification';
import { requestCertification } from '#/modules/mine/requests';
import { CertificationMode, CertificationState } from '#/modules/mine/rules/certification';

export const ownPhoneNumber = () => AccountManager.state.userInfo?.userDto.phoneNumber ?? null;

/** Sends a request, and answers whether the server took it. If not, the user is told why. */
export async function certify(request: UserCertificationRequestModel) {
  const isManual = request.certificationMode === CertificationMode.manual;
  const certificationState = isManual ? CertificationState.underReview : CertificationState.passed;
  const before = AccountManager.state.userInfo?.certificationState;
  // If only the answer was lost, the user's record has the new state.
  const isDone = async () =>
    before !== certificationState && (await readAccount()).certificationState === certificationState;
  const answer = await requestCertification(request).catch(unlessDone(isDone));
  const { result, msg } = answer ?? { result: true, msg: null };
  const { userInfo } = AccountManager.state;
  if (!result) notice.error(msg || '认证失败，请重试');
  // The page beneath needs the new state at once, or it would ask the user to certify again.
  else if (userInfo) AccountManager.set({ userInfo: { ...userInfo, certificationState } });
  // The server may have changed more: the user's name, or the state after a refusal.
  readAccount().catch(() => {});
  return result;
}
