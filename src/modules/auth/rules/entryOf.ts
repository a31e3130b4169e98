import type { ActiveTenant, UserInTenantsResponseModel } from '#/modules/auth/records/tenants';

export const canBeEntered = ({ tenantIsActive, userIsActive }: ActiveTenant) =>
  tenantIsActive === true && userIsActive === true;

/** What follows a sign-in: the organisation to enter at once, a choice, or none to enter yet. */
export function entryOf({
  items,
  loginResultType,
  activeTenants,
}: UserInTenantsResponseModel): ActiveTenant | 'choose' | 'none' {
  const count = loginResultType !== null && loginResultType >= 0 ? loginResultType : activeTenants.length;
  if (count === 0) return 'none';
  if (count > 1) return 'choose';
  // If the only organisation can't be entered, the page to choose one would be a dead end.
  return activeTenants[0] ?? items.find(canBeEntered) ?? 'none';
}
