import { integer, type RecordOf, record, text } from '#/records/codec';

/** The answer to a sign-in or a renewal. Without `access_token` or `token_type` it counts as failed. */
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

/**
 * Sent beside the fixed fields of the password grant.
 * @public It describes the request; signing in writes these two keys itself.
 */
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
