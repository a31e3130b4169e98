import { lazyPage, type Page } from '#/stack';
import type { ChooseOrganizationArgs } from './ChooseOrganizationPage';
import type { ImageCaptchaRequestModel } from './records/verificationCodes';
import type { SMSVerifyArgs } from './SMSVerifyDialog';

/** 引导页 */
export const GuidePage: Page = lazyPage(() => import('./GuidePage'));
/** 登录 */
export const LoginPage: Page = lazyPage(() => import('./LoginPage'));
/** 欢迎注册 */
export const RegisterPage: Page = lazyPage(() => import('./RegisterPage'));
/** 重置密码 */
export const ForgetPassPage: Page = lazyPage(() => import('./ForgetPassPage'));
/** 你可以进入以下组织, 切换组织 */
export const ChooseOrganizationPage: Page<ChooseOrganizationArgs> = lazyPage(
  () => import('./ChooseOrganizationPage'),
);
/** 操作指引 */
export const OperationGuidePage: Page = lazyPage(() => import('./OperationGuidePage'));
/** 更换手机 */
export const ChangePhoneNumberPage: Page = lazyPage(() => import('./ChangePhoneNumberPage'));
/** 桌面版登录确认. Takes the address at which the server accepts the confirmation. */
export const ScanLoginPage: Page<{ address?: string }> = lazyPage(() => import('./ScanLoginPage'));
/** 短信验证. Answers whether the code from the user's phone was right: `showOverlay(SMSVerifyDialog, { phoneNumber, codeType })`. */
export const SMSVerifyDialog: Page<SMSVerifyArgs, boolean> = lazyPage(() => import('./SMSVerifyDialog'));
/** 安全验证 */
export const ImageCaptchaDialog: Page<ImageCaptchaRequestModel, number> = lazyPage(
  () => import('./ImageCaptchaDialog'),
);
