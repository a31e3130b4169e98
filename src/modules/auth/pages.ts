import { lazyPage, type Page } from '#/stack';
import type { ChooseOrganizationArgs } from './ChooseOrganizationPage';
import type { ImageCaptchaRequestModel } from './records/SendSmsVerificationCodeResponseModel';
import type { SMSVerifyArgs } from './SMSVerifyDialog';

export const GuidePage: Page = lazyPage(() => import('./GuidePage'));
export const LoginPage: Page = lazyPage(() => import('./LoginPage'));
export const RegisterPage: Page = lazyPage(() => import('./RegisterPage'));
export const ForgetPassPage: Page = lazyPage(() => import('./ForgetPassPage'));
export const ChooseOrganizationPage: Page<ChooseOrganizationArgs> = lazyPage(
  () => import('./ChooseOrganizationPage'),
);
export const OperationGuidePage: Page = lazyPage(() => import('./OperationGuidePage'));
export const ChangePhoneNumberPage: Page = lazyPage(() => import('./ChangePhoneNumberPage'));
/** Takes the address at which the server accepts the confirmation. */
export const ScanLoginPage: Page<{ address?: string }> = lazyPage(() => import('./ScanLoginPage'));
/** Answers whether the code from the user's phone was right: `showOverlay(SMSVerifyDialog, { phoneNumber, codeType })`. */
export const SMSVerifyDialog: Page<SMSVerifyArgs, boolean> = lazyPage(() => import('./SMSVerifyDialog'));
export const ImageCaptchaDialog: Page<ImageCaptchaRequestModel, boolean> = lazyPage(
  () => import('./ImageCaptchaDialog'),
);
