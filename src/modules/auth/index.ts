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
export { organizationScope, userInfo } from './session';
export { endSession, goOn, switchOrganization } from './ways';
