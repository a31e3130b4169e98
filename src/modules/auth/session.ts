import { AccountManager, bearer } from '#/core/AccountManager';
import { CallFailed } from '#/core/CallFailed';
import { showError } from '#/core/handleError';
import { CLIENT_ID } from '#/core/RequestConfig';
import { SPUtils } from '#/core/SPUtils';
import { settings } from '#/core/settings';
import { type TokenScope, XHttp } from '#/core/XHttp';
import { required } from '#/records/codec';
import { UserInfoResponseModel } from '#/records/UserInfoResponseModel';
import { AccountCurrentUsersResponseModel } from './records/AccountCurrentUsersResponseModel';
import { type ActiveTenant, UserInTenantsResponseModel } from './records/UserInTenantsResponseModel';
import {
  type AccountTokenSmsRequestModel,
  OrganizationUnitsSwitchResponseModel,
  UserTokenResponseModel,
} from './records/UserTokenResponseModel';
import { entryOf } from './rules/entryOf';

/** Where a step of the session leads. `land` opens the page. */
export type Landing =
  { to: 'home' | 'guide' | 'login' | 'retry' } | { to: 'choose'; organizations: UserInTenantsResponseModel };

/** How long signing out waits until the server knows. On this phone the user is out from the first moment. */
const FAREWELL = 3_000;

/** Begins the session of a user, who then goes on into an organisation. */
export async function signInByPassword(username: string, password: string, signal?: AbortSignal) {
  const form = {
    grant_type: 'password',
    scope: 'offline_access openid profile role email phone VOZ',
    client_id: CLIENT_ID,
    client_secret: settings.clientSecret,
    username,
    password,
  };
  const options = { scope: 'host', addActionHeader: true, as: required(UserTokenResponseModel) } as const;
  AccountManager.signIn(usable(await XHttp.postUrlencoded('/connect/token', form, { ...options, signal })));
}

export async function signInBySms(phoneNumber: string, verificationCode: string, signal?: AbortSignal) {
  const request: AccountTokenSmsRequestModel = {
    phoneNumber,
    verificationCode,
    clientId: CLIENT_ID,
    clientSecret: settings.clientSecret,
  };
  const tokens = await XHttp.postJson('/api/account/request-token/by-sms-verification-code', request, {
    scope: 'host',
    addActionHeader: true,
    as: required(UserTokenResponseModel),
    signal,
  });
  AccountManager.signIn(usable(tokens));
}

/** Gets the account a new token for the old one. Only the server's refusal ends the session, never a bad line. */
export async function renewSession() {
  const refresh_token = SPUtils.getHostRefreshToken();
  if (!refresh_token) return; // nothing to ask with, and the token may well be good
  const form = {
    grant_type: 'refresh_token',
    client_id: CLIENT_ID,
    client_secret: settings.clientSecret,
    refresh_token,
  };
  const options = { scope: 'host', as: required(UserTokenResponseModel) } as const;
  try {
    const tokens = await XHttp.postUrlencoded('/connect/token', form, options);
    if (tokens.access_token && tokens.token_type) return AccountManager.renewHostToken(usable(tokens));
  } catch (error) {
    if (!(error instanceof CallFailed && error.status === 400)) throw error;
    showError(error);
  }
  AccountManager.expire();
}

/** The organisations of the signed-in user: all, or those whose name holds the text. */
export const organizationsOf = (tenantName?: string, signal?: AbortSignal) =>
  XHttp.get('/api/identity/organization-units/user-in-tenants', {
    scope: 'host',
    params: { tenantName },
    as: required(UserInTenantsResponseModel),
    signal,
  });

/** Takes a signed-in user as far as the server says: into the only organisation, to a choice, or nowhere yet. */
export async function findLanding(signal?: AbortSignal): Promise<Landing> {
  const organizations = await organizationsOf(undefined, signal);
  const entry = entryOf(organizations);
  if (entry === 'choose') return { to: 'choose', organizations };
  if (entry !== 'none') return enter(entry, signal);
  AccountManager.stayOutside(await userInfo('host', signal));
  return { to: 'guide' };
}

/** Moves the session into an organisation: all of it, or nothing when a step fails. */
export async function enter(organization: ActiveTenant, signal?: AbortSignal): Promise<Landing> {
  const { tenantId, companyOUId, tenantName } = organization;
  if (!tenantId || !companyOUId) throw new Error('The organisation has no id');
  const { number } = AccountManager.state;
  const tokens = await tokensOf(tenantId, signal);
  const user = await userInfo({ token: bearer(tokens) }, signal);
  // Signed out between the two requests: the second went well, but is no longer anybody's.
  if (number !== AccountManager.state.number) throw new CallFailed('cancelled');
  AccountManager.enter({ companyOUId, tenantName }, tokens, user);
  return { to: 'home' };
}

/**
 * For pages that work in another organisation than the current one: they take this as their scope, so that
 * it stays theirs when the next such page is opened. The newest is also what 'business' stands for.
 */
export async function organizationScope(tenantId: string, signal?: AbortSignal) {
  const tokens = await tokensOf(tenantId, signal);
  SPUtils.setBusinessToken(bearer(tokens));
  SPUtils.setBusinessRefreshToken(tokens.refresh_token ?? '');
  return { token: bearer(tokens) };
}

const tokensOf = async (tenantId: string, signal?: AbortSignal) =>
  usable(
    await XHttp.get(`/api/identity/organization-units/switch/${encodeURIComponent(tenantId)}/tenant`, {
      scope: 'host',
      params: { clientId: CLIENT_ID, clientSecret: settings.clientSecret },
      as: required(OrganizationUnitsSwitchResponseModel),
      signal,
    }),
  );

/** The signed-in user, as the server sees him with this token. */
export const userInfo = (scope: TokenScope, signal?: AbortSignal) =>
  XHttp.get('/api/identity/users/ex-user', { scope, as: required(UserInfoResponseModel), signal });

/** Takes up the session that this phone remembers. Only the server can end it, never a bad line. */
export async function resume(): Promise<Landing> {
  if (!AccountManager.state.isLogin) return { to: 'login' };
  const isInside = Boolean(SPUtils.getTenantToken()) && !SPUtils.getPageTag();
  try {
    const [{ isAuthenticated }, user] = await Promise.all([
      XHttp.get('/api/account/current-users', {
        scope: 'host',
        as: required(AccountCurrentUsersResponseModel),
      }),
      isInside ? userInfo('tenant').catch(unlessRemoved) : undefined,
    ]);
    if (isAuthenticated === null) return { to: 'retry' };
    if (!isAuthenticated) {
      AccountManager.loginOut();
      return { to: 'login' };
    }
    if (!user) {
      const landing = await findLanding();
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

/** A user who has been taken out of the organisation may still have others. */
function unlessRemoved(error: unknown): undefined {
  if (!(error instanceof CallFailed && error.status === 451)) throw error;
}

/** Ends the session on this phone at once, whatever the line is like. Settles when the server knows, or soon after. */
export async function signOut() {
  const told = XHttp.get('/api/account/logout', { scope: 'host' }).catch(() => {});
  AccountManager.loginOut();
  await Promise.race([told, new Promise(resolve => setTimeout(resolve, FAREWELL))]);
}

/** The parts of a token reply without which it is a failed one. */
function usable({ access_token, token_type, refresh_token }: UserTokenResponseModel) {
  if (!access_token || !token_type) throw new Error('The server gave no token');
  return { access_token, token_type, refresh_token };
}
