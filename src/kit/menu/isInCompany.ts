import { notice } from '#/core/notices';
import { AccountManager } from '#/core/session/AccountManager';

/** Whether the user belongs to a company. If not, they are told to join one. */
export function isInCompany() {
  if (AccountManager.state.companyOUId) return true;
  notice.error('请扫码加入公司');
  return false;
}
