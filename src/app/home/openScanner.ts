import { busy } from '../../core/notices';
import { SPUtils } from '../../core/SPUtils';
import { userInfo } from '../../modules/auth';
import { allow } from '../../phone/permissions';
import { push } from '../../stack';
import { CertificationTipsPage, ScanCodePage } from '../pendingPages';

/** Only who has proved his name may scan: some codes open doors. */
export async function openScanner() {
  const isOutside = SPUtils.getPageTag() === 'operation_guide_page';
  const { certificationState } = await busy(userInfo(isOutside ? 'host' : 'tenant'));
  if (certificationState !== 2) return void push(CertificationTipsPage, {});
  if (await allow('camera')) void push(ScanCodePage, {});
}
