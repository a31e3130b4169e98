import { CLIENT_ID } from '#/core/config/RequestConfig';
import { settings } from '#/core/config/settings';
import { path } from '#/core/http/path';
import { type TokenScope, XHttp } from '#/core/http/XHttp';
import { required } from '#/records/codec';
import { UserInfoResponseModel } from '#/records/userInfo';
import { AccountCurrentUsersResponseModel } from './records/AccountCurrentUsersResponseModel';
import {
  AccountCheckVerifcationCodeResponseModel,
  type AccountCheckVerificationCodeRequestModel,
  type AccountRegisterRequestModel,
  AccountRegisterResponseModel,
  type AccountResetPasswordRequestModel,
} from './records/registration';
import { UserInTenantsResponseModel } from './records/tenants';
import {
  type AccountTokenSmsRequestModel,
  OrganizationUnitsSwitchResponseModel,
  UserTokenResponseModel,
} from './records/tokens';
import {
  type ImageCaptchaRequestModel,
  ImageCaptchaResponseModel,
  type SendSmsVerificationCodeIsverifyRequestModel,
  SendSmsVerificationCodeResponseModel,
} from './records/verificationCodes';

/** Requests about the account carry the account's token, not that of an organisation. */
const scope = 'host';

// Tokens

const tokenOptions = { scope, as: required(UserTokenResponseModel) } as const;
const connect = (grant: Record<string, string>, options?: { addActionHeader: true; signal?: AbortSignal }) =>
  XHttp.postUrlencoded(
    '/connect/token',
    { ...grant, client_id: CLIENT_ID, client_secret: settings.clientSecret },
    { ...tokenOptions, ...options },
  );

export const tokensByPassword = (username: string, password: string, signal?: AbortSignal) =>
  connect(
    {
      grant_type: 'password',
      scope: 'offline_access openid profile role email phone VOZ',
      username,
      password,
    },
    { addActionHeader: true, signal },
  );

export const tokensByRefresh = (refresh_token: string) =>
  connect({ grant_type: 'refresh_token', refresh_token });

export function tokensBySms(phoneNumber: string, verificationCode: string, signal?: AbortSignal) {
  const request: AccountTokenSmsRequestModel = {
    phoneNumber,
    verificationCode,
    clientId: CLIENT_ID,
    clientSecret: settings.clientSecret,
  };
  const options = { ...tokenOptions, addActionHeader: true, signal };
  return XHttp.postJson('/api/account/request-token/by-sms-verification-code', request, options);
}

export const tokensOfOrganization = (tenantId: string, signal?: AbortSignal) =>
  XHttp.get(path`/api/identity/organization-units/switch/${tenantId}/tenant`, {
    scope,
    params: { clientId: CLIENT_ID, clientSecret: settings.clientSecret },
    as: required(OrganizationUnitsSwitchResponseModel),
    signal,
  });

export const reportSignOut = () => XHttp.get('/api/account/logout', { scope });

/** The same request after the code for closing the account. Here its answer counts. */
export const reportClosedAccount = (scope: TokenScope) => XHttp.get('/api/account/logout', { scope });

/** Lets a desktop sign in as this user. The address comes from the desktop's code: check it with `isOwnAddress`. */
export const allowDesktopSignIn = (address: string) => XHttp.get(address, { scope });

// The user

/** Whether the server still accepts the stored token. */
export const loadSignInState = () =>
  XHttp.get('/api/account/current-users', { scope, as: required(AccountCurrentUsersResponseModel) });

/** The signed-in user as the server knows them with this token. Null if the answer is empty. */
export const loadUserIfKnown = (scope: TokenScope, options?: { signal?: AbortSignal }) =>
  XHttp.get('/api/identity/users/ex-user', { ...options, scope, as: UserInfoResponseModel });

/** Like `loadUserIfKnown`, but an empty answer fails. */
export async function loadUserInfo(scope: TokenScope, signal?: AbortSignal) {
  const user = await loadUserIfKnown(scope, { signal });
  if (!user) throw new Error('The server sent no user');
  return user;
}

/** The organisations of the signed-in user: all, or those whose name contains the text. */
export const loadOrganizationsOf = (tenantName?: string, signal?: AbortSignal) =>
  XHttp.get('/api/identity/organization-units/user-in-tenants', {
    scope,
    params: { tenantName },
    as: required(UserInTenantsResponseModel),
    signal,
  });

// The account

/** Fails with the server's reason if no account has this number. */
export const requireAccount = (phoneNumber: string) => XHttp.get(path`/api/account/${phoneNumber}/users`);

export function createAccount(phoneNumber: string, password: string, verificationCode: string) {
  const request: AccountRegisterRequestModel = {
    userName: phoneNumber,
    // The server requires an e-mail address, but the form does not ask for one.
    emailAddress: settings.registrationEmail,
    password,
    appName: 'MVC',
    returnUrl: '',
    returnUrlHash: '',
    captchaResponse: '',
    extraProperties: { Surname: phoneNumber, PhoneNumber: phoneNumber, VerificationCode: verificationCode },
  };
  return XHttp.postJson('/api/account/register', request, {
    scope,
    as: required(AccountRegisterResponseModel),
  });
}

/** The first step of a password reset. It uses up the code, and answers what the second step needs. */
export async function checkResetCode(request: AccountCheckVerificationCodeRequestModel) {
  const { userDto, resetToken } = await XHttp.postJson('/api/account/check-verification-code', request, {
    scope,
    as: required(AccountCheckVerifcationCodeResponseModel),
  });
  if (!userDto.id || !resetToken) throw new Error('The server did not say whose password to reset');
  return { userId: userDto.id, resetToken };
}

export const resetPassword = (request: AccountResetPasswordRequestModel) =>
  XHttp.postJson('/api/account/reset-password', request, { scope });

/** Answers whether the number was changed. The server accepts with an empty answer. */
export async function changePhoneNumber(newPhoneNumber: string, verificationCode: string) {
  const request = { newPhoneNumber, verificationCode };
  return (await XHttp.postData('/api/account/update-currenrt-user-phone-number', request, { scope })) == null;
}

// Codes by text message

export const requestSmsCode = (request: SendSmsVerificationCodeIsverifyRequestModel) =>
  XHttp.postJson('/api/send-sms/vcode', request, {
    scope,
    as: required(SendSmsVerificationCodeResponseModel),
  });

/** Answers whether the code is right. The server accepts with an empty answer. */
export const verifySmsCode = async (phoneNumber: string, verificationCode: string, codeType: number) =>
  (await XHttp.postData(
    '/api/send-sms/verify-vcode',
    { phoneNumber, verificationCode, codeType },
    { scope },
  )) == null;

export const loadImageCaptcha = (request: ImageCaptchaRequestModel, signal: AbortSignal) =>
  XHttp.postJson('/api/send-sms/image-captcha', request, {
    scope,
    as: required(ImageCaptchaResponseModel),
    signal,
  });
