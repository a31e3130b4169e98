import { notice } from '#/core/notices';
import { AccountManager } from '#/core/session/AccountManager';
import { readAccount } from '#/modules/mine/readAccount';
import type { UserCertificationRequestModel } from '#/modules/mine/records/certification';
import { requestCertification } from '#/modules/mine/requests';
import { CertificationMode, CertificationState } from '#/modules/mine/rules/certification';

export const ownPhoneNumber = () => AccountManager.state.userInfo?.userDto.phoneNumber ?? null;

/** Sends a request, and answers whether the server took it. If not, the user is told why. */
export async function certify(request: UserCertificationRequestModel) {
  const { result, msg } = await requestCertification(request);
  const { userInfo } = AccountManager.state;
  if (!result) notice.error(msg || '认证失败，请重试');
  else if (userInfo) {
    // The page beneath needs the new state at once, or it would ask the user to certify again.
    const isManual = request.certificationMode === CertificationMode.manual;
    const certificationState = isManual ? CertificationState.underReview : CertificationState.passed;
    AccountManager.set({ userInfo: { ...userInfo, certificationState } });
  }
  // The server may have changed more: the user's name, or the state after a refusal.
  readAccount().catch(() => {});
  return result;
}
