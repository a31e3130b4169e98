import { Store, useStore } from '#/core/Store';
import { XEvent } from '#/core/XEvent';
import type { UserInfoResponseModel } from '#/records/userInfo';
import { SPUtils } from './SPUtils';

interface Session {
  isLogin: boolean;
  userInfo: UserInfoResponseModel | null;
  /** The current organisation; null for a user without one. */
  companyOUId: string | null;
  tenantName: string | null;
  /** Why the server has ended the session, as the user was told. */
  endReason?: string;
  /** Goes up whenever the user or the organisation changes. Answers to earlier requests are then dropped. */
  number: number;
}

/** A token reply that can be used. */
export interface Tokens {
  access_token: string;
  token_type: string;
  refresh_token: string | null;
}

const signedOut = { isLogin: false, userInfo: null, companyOUId: null, tenantName: null };

/** The signed-in session: who works with the app, and in which organisation. */
class Account extends Store<Session> {
  constructor() {
    super({ ...signedOut, number: 0 });
  }

  /** Reads the stored session. It ends when the user signs out in another tab. */
  restore() {
    this.set({
      isLogin: SPUtils.getIsLogin() ?? false,
      companyOUId: SPUtils.getCompanyOuId() || null,
      tenantName: SPUtils.getCompanyOuName() || null,
    });
    SPUtils.onSignedOutElsewhere(() => {
      this.changeOwner(signedOut);
      XEvent.post('sessionEnded');
    });
  }

  /** Begins the session of a user, who is in no organisation yet. */
  signIn(tokens: Tokens) {
    this.loginOut();
    this.renewHostToken(tokens);
    SPUtils.setIsLogin(true);
    this.set({ isLogin: true });
  }

  renewHostToken(tokens: Tokens) {
    SPUtils.setAccessToken(tokens.access_token);
    SPUtils.setHostToken(bearer(tokens));
    if (tokens.refresh_token) SPUtils.setHostRefreshToken(tokens.refresh_token);
  }

  /** Moves the session into an organisation, all at once. */
  enter(
    { companyOUId, tenantName }: { companyOUId: string; tenantName: string | null },
    tokens: Tokens,
    userInfo: UserInfoResponseModel,
  ) {
    SPUtils.clearOrganisation();
    SPUtils.setTenantToken(bearer(tokens));
    SPUtils.setCompany(companyOUId, tenantName ?? '');
    this.changeOwner({ companyOUId, tenantName, userInfo });
  }

  /** Keeps the session of a user who belongs to no organisation, or no longer to the former one. */
  stayOutside(userInfo: UserInfoResponseModel) {
    SPUtils.clearOrganisation();
    SPUtils.setPageTag('operation_guide_page');
    this.changeOwner({ companyOUId: null, tenantName: null, userInfo });
  }

  /** Ends the session on this phone and forgets all that belongs to it. */
  loginOut() {
    SPUtils.clearSession();
    XEvent.post('signedOut');
    this.changeOwner(signedOut);
  }

  /** Ends a session that the server no longer accepts. The app then shows the sign-in page. */
  expire(endReason = '请重新登录') {
    this.loginOut();
    this.set({ endReason });
    XEvent.post('sessionEnded');
  }

  private changeOwner(changes: Partial<Session>) {
    this.set({ endReason: undefined, ...changes, number: this.state.number + 1 });
  }
}

/** The value of the header "Authorization". */
export const bearer = ({ token_type, access_token }: Pick<Tokens, 'access_token' | 'token_type'>) =>
  `${token_type} ${access_token}`;

export const AccountManager = new Account();
export const useAccount = () => useStore(AccountManager);
