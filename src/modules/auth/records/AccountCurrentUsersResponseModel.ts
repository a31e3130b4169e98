import { flag, type RecordOf, record, text, untyped } from '#/records/codec';

/** Whether the server still knows the stored sign-in, and whose it is. */
export const AccountCurrentUsersResponseModel = record('AccountCurrentUsersResponseModel', {
  isAuthenticated: flag,
  id: text,
  tenantId: untyped,
  impersonatorUserId: untyped,
  impersonatorTenantId: untyped,
  impersonatorUserName: untyped,
  impersonatorTenantName: untyped,
  userName: text,
  name: text,
  surName: text,
  email: text,
  emailVerified: flag,
  phoneNumber: text,
  phoneNumberVerified: flag,
  roles: untyped,
});
export type AccountCurrentUsersResponseModel = RecordOf<typeof AccountCurrentUsersResponseModel>;
