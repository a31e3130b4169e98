export { AgreementLink, PrivacyPolicy, ServiceAgreement } from './agreements';
export { checkSessionEarly } from './earlyCheck';
export { Logo } from './Logo';
export {
  ChangePhoneNumberPage,
  ChooseOrganizationPage,
  ForgetPassPage,
  GuidePage,
  LoginPage,
  OperationGuidePage,
  RegisterPage,
  ScanLoginPage,
  SMSVerifyDialog,
} from './pages';
export { loadUserInfo } from './requests';
export { SplashPage } from './SplashPage';
export { currentUser, lastKnownUser, organizationScope, renewSession, scopeOfSender } from './session';
export { useAcceptance } from './useAcceptance';
export { endSession, enterFirstOrganization, showSignIn, switchOrganization } from './ways';
