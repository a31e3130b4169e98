import type { ActiveTenant, UserInTenantsResponseModel } from '#/modules/auth/records/tenants';

/** What follows a sign-in: the organisation to enter at once, a choice, or none to enter yet. */
export function entryOf({
  loginResultType,
  activeTenants,
}: UserInTenantsResponseModel): ActiveTenant | 'choose' | 'none' {
  const count = loginResultType !== null && loginResultType >= 0 ? loginResultType : activeTenants.length;
  if (count === 0) return 'none';
  return (count === 1 && activeTenants[0]) || 'choose';
}
