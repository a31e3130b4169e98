import { AccountManager } from '#/core/session/AccountManager';
import { SPUtils } from '#/core/session/SPUtils';
import { busyHere } from '#/kit/load/busyHere';
import { loadUserInfo } from '#/modules/auth';
import { CertificationTipsPage } from '#/modules/mine';
import { ScanCodePage } from '#/modules/scan';
import { allow } from '#/phone/permissions';
import { push } from '#/stack';

/** Opens the scanner. A user without real-name certification is asked to get it first. */
export async function openScanner() {
  const isOutside = SPUtils.getPageTag() === 'operation_guide_page';
  const userInfo = await busyHere(loadUserInfo(isOutside ? 'host' : 'tenant'));
  if (!userInfo) return;
  AccountManager.set({ userInfo }); // the certification may have changed
  if (userInfo.certificationState !== 2) void push(CertificationTipsPage, {});
  else if (await allow('camera')) void push(ScanCodePage, { pageTag: 'index_page' });
}
