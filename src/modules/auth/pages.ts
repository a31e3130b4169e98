import { lazyPage } from '#/stack';

export const GuidePage = lazyPage(() => import('./GuidePage'));
export const LoginPage = lazyPage(() => import('./LoginPage'));
export const RegisterPage = lazyPage(() => import('./RegisterPage'));
export const ForgetPassPage = lazyPage(() => import('./ForgetPassPage'));
export const ChooseOrganizationPage = lazyPage(() => import('./ChooseOrganizationPage'));
export const OperationGuidePage = lazyPage(() => import('./OperationGuidePage'));
export const ChangePhoneNumberPage = lazyPage(() => import('./ChangePhoneNumberPage'));
/** Takes the address at which the server accepts the confirmation. */
export const ScanLoginPage = lazyPage(() => import('./ScanLoginPage'));
/** Answers whether the code from the user's phone was right: `showOverlay(SMSVerifyDialog, { phoneNumber, codeType })`. */
export const SMSVerifyDialog = lazyPage(() => import('./SMSVerifyDialog'));
export const ImageCaptchaDialog = lazyPage(() => import('./ImageCaptchaDialog'));
