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
export { SplashPage } from './SplashPage';
export { organizationScope, renewSession, userInfo } from './session';
export { endSession, goOn, showSignIn, switchOrganization } from './ways';
