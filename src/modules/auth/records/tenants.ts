import { flag, integer, listOf, type RecordOf, record, text } from '#/records/codec';

/** An organisation of the user. It can be entered only while both flags are true. */
export const ActiveTenant = record('ActiveTenant', {
  tenantId: text,
  companyOUId: text,
  tenantName: text,
  tenantIsActive: flag,
  userIsActive: flag,
});
export type ActiveTenant = RecordOf<typeof ActiveTenant>;

export const UserInTenantsResponseModel = record('UserInTenantsResponseModel', {
  items: listOf(ActiveTenant),
  /** 0: no organisation yet; 1: exactly one, to be entered at once; 2 and more: the user chooses. */
  loginResultType: integer,
  activeTenants: listOf(ActiveTenant),
});
export type UserInTenantsResponseModel = RecordOf<typeof UserInTenantsResponseModel>;
