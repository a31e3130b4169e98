/**
 * The steps of a session. They open no page: `land` opens the page for a `Landing`.
 *
 * sign in (or resume) → find the landing → enter an organisation → renew → sign out
 */

import { CallFailed } from '#/core/http/CallFailed';
import { showError } from '#/core/http/handleError';
import { notice } from '#/core/notices';
import { AccountManager, bearer } from '#/core/session/AccountManager';
import { SPUtils } from '#/core/session/SPUtils';
import type { UserInfoResponseModel } from '#/records/userInfo';
import type { ActiveTenant, UserInTenantsResponseModel } from './records/tenants';
import type { UserTokenResponseModel } from './records/tokens';
import {
  loadOrganizationsOf,
  loadSignInState,
  loadUserIfKnown,
  loadUserInfo,
  reportSignOut,
  tokensByPassword,
  tokensByRefresh,
  tokensBySms,
  tokensOfOrganization,
} from './requests';
import { entryOf } from './rules/entryOf';

/** The page that a step of the session leads to. */
export type Landing =
  { to: 'home' | 'guide' | 'login' | 'retry' } | { to: 'choose'; organizations: UserInTenantsResponseModel };

/** How long signing out waits for the server's answer. */
const SIGN_OUT_TIMEOUT_MS = 3_000;

export async function signInByPassword(username: string, password: string, signal?: AbortSignal) {
  AccountManager.signIn(usable(await tokensByPassword(username, password, signal)));
}

export async function signInBySms(phoneNumber: string, verificationCode: string, signal?: AbortSignal) {
  AccountManager.signIn(usable(await tokensBySms(phoneNumber, verificationCode, signal)));
}

/** Continues the session that this phone has stored. A bad line never ends it. */
export async function resume(): Promise<Landing> {
  if (!AccountManager.state.isLogin) return { to: 'login' };
  const isInside = Boolean(SPUtils.getTenantToken()) && !SPUtils.getPageTag();
  try {
    const [{ isAuthenticated }, user] = await Promise.all([
      loadSignInState(),
      isInside ? loadUserInfo('tenant').catch(unlessRemoved) : undefined,
    ]);
    if (isAuthenticated === null) return { to: 'retry' };
    if (!isAuthenticated) {
      AccountManager.loginOut();
      return { to: 'login' };
    }
    if (!user) {
      const landing = await findLanding();
      if (isInside) notice.info('您已不在当前组织');
      return landing.to === 'guide' ? { to: 'home' } : landing;
    }
    AccountManager.set({ userInfo: user });
    return { to: 'home' };
  } catch (error) {
    if (!AccountManager.state.isLogin) return { to: 'login' };
    showError(error);
    return { to: 'retry' };
  }
}

/** A user who was removed from the organisation (451) stays signed in: they may have other organisations. */
function unlessRemoved(error: unknown): undefined {
  if (!(error instanceof CallFailed && error.status === 451)) throw error;
}

/** Finds where a signed-in user goes next. If they have exactly one organisation, it is entered. */
export async function findLanding(signal?: AbortSignal): Promise<Landing> {
  const organizations = await loadOrganizationsOf(undefined, signal);
  const entry = entryOf(organizations);
  if (entry === 'choose') return { to: 'choose', organizations };
  if (entry !== 'none') return enter(entry, signal);
  AccountManager.stayOutside(await loadUserInfo('host', signal));
  return { to: 'guide' };
}

/** Moves the session into an organisation. If a request fails, nothing changes. */
export async function enter(organization: ActiveTenant, signal?: AbortSignal): Promise<Landing> {
  const { tenantId, companyOUId, tenantName } = organization;
  if (!tenantId || !companyOUId) throw new Error('The organisation has no id');
  const { number } = AccountManager.state;
  const tokens = usable(await tokensOfOrganization(tenantId, signal));
  const user = await loadUserInfo({ token: bearer(tokens) }, signal);
  // The user may have signed out between the two requests.
  if (number !== AccountManager.state.number) throw new CallFailed('cancelled');
  AccountManager.enter({ companyOUId, tenantName }, tokens, user);
  return { to: 'home' };
}

/**
 * The `scope` for a page that works in another organisation than the current one. The page keeps it, also when
 * another such page opens. The scope 'business' always means the newest of them.
 */
export async function organizationScope(tenantId: string, signal?: AbortSignal) {
  const tokens = usable(await tokensOfOrganization(tenantId, signal));
  SPUtils.setBusinessToken(bearer(tokens));
  return { token: bearer(tokens) };
}

/** Like `organizationScope`, but without a request if this is the current organisation, or if none is named. */
export async function scopeOfSender(tenantId: unknown, signal?: AbortSignal) {
  const isOther = tenantId && String(tenantId) !== String(AccountManager.state.userInfo?.userDto.tenantId);
  return isOther ? organizationScope(String(tenantId), signal) : 'tenant';
}

/** Reads the signed-in user again and stores them for all pages. If the server knows no user, the session ends. */
export async function currentUser(signal?: AbortSignal): Promise<UserInfoResponseModel> {
  const user = await loadUserIfKnown('tenant', { signal });
  if (!user) {
    AccountManager.expire();
    notice.error('请重新登录');
    throw new CallFailed('cancelled');
  }
  AccountManager.set({ userInfo: user });
  return user;
}

/** For a page that must open at once: the user as last read. They are read again meanwhile. */
export function lastKnownUser(): Promise<UserInfoResponseModel> {
  const { userInfo: known } = AccountManager.state;
  const reading = currentUser();
  if (!known) return reading;
  reading.catch(() => {});
  return Promise.resolve(known);
}

/** Gets a new token for the account. A refusal ends the session, a bad line does not. */
export async function renewSession() {
  const refreshToken = SPUtils.getHostRefreshToken();
  if (!refreshToken) return; // the old token may still be good
  try {
    const tokens = await tokensByRefresh(refreshToken);
    if (tokens.access_token && tokens.token_type) return AccountManager.renewHostToken(usable(tokens));
    notice.error('请重新登录');
  } catch (error) {
    if (!(error instanceof CallFailed && error.status === 400)) throw error;
    showError(error);
  }
  AccountManager.expire();
}

/** Ends the session on this phone at once, also without a network. Then waits a short time for the server. */
export async function signOut() {
  const reported = reportSignOut().catch(() => {});
  AccountManager.loginOut();
  await Promise.race([reported, new Promise(resolve => setTimeout(resolve, SIGN_OUT_TIMEOUT_MS))]);
}

/** Fails if the reply has no token. */
function usable({ access_token, token_type, refresh_token }: UserTokenResponseModel) {
  if (!access_token || !token_type) throw new Error('The server gave no token');
  return { access_token, token_type, refresh_token };
}
