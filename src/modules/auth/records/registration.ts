import { type RecordOf, record, required, text, untyped } from '#/records/codec';
import { UserDto as SignedInUser } from '#/records/userInfo';

const identityUser = { ...SignedInUser.fields, lastModifierId: untyped };

export interface AccountRegisterRequestModel {
  userName: string;
  emailAddress: string;
  password: string;
  appName: string;
  returnUrl: string;
  returnUrlHash: string;
  captchaResponse: string;
  extraProperties: ExtraProperties1;
}

interface ExtraProperties1 {
  Surname: string;
  PhoneNumber: string;
  VerificationCode: string;
}

/** The new account. It has no date of a last change. */
export const AccountRegisterResponseModel = record('AccountRegisterResponseModel', identityUser);
export type AccountRegisterResponseModel = RecordOf<typeof AccountRegisterResponseModel>;

export interface AccountCheckVerificationCodeRequestModel {
  phoneNumber: string;
  verificationCode: string;
}

/** The user whose password may be reset, and a token that allows it once. */
export const AccountCheckVerifcationCodeResponseModel = record('AccountCheckVerifcationCodeResponseModel', {
  userDto: required(record('UserDto', identityUser)),
  resetToken: text,
});
export type AccountCheckVerifcationCodeResponseModel = RecordOf<
  typeof AccountCheckVerifcationCodeResponseModel
>;

export interface AccountResetPasswordRequestModel {
  userId: string;
  resetToken: string;
  password: string;
}
