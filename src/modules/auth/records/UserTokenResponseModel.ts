import { integer, type RecordOf, record, text } from '#/records/codec';

/** What every sign-in answers, and every renewal. Without `access_token` or `token_type` it is a failed one. */
export const UserTokenResponseModel = record('UserTokenResponseModel', {
  access_token: text,
  expires_in: integer,
  token_type: text,
  refresh_token: text,
  scope: text,
});
export type UserTokenResponseModel = RecordOf<typeof UserTokenResponseModel>;

/** The answer to entering an organisation. */
export const OrganizationUnitsSwitchResponseModel = record(
  'OrganizationUnitsSwitchResponseModel',
  UserTokenResponseModel.fields,
);
export type OrganizationUnitsSwitchResponseModel = RecordOf<typeof OrganizationUnitsSwitchResponseModel>;

/** Sent beside the fixed fields of the password grant. */
export interface UserTokenRequestModel {
  username: string;
  password: string;
}

export interface AccountTokenSmsRequestModel {
  phoneNumber: string;
  verificationCode: string;
  clientId: string;
  clientSecret: string;
}
