import type { UserInfoResponseModel } from '../records/UserInfoResponseModel';
import { SPUtils } from './SPUtils';
import { Store, useStore } from './Store';

interface Session {
  isLogin: boolean;
  userInfo: UserInfoResponseModel | null;
  /** The current organisation; null for a user without one. */
  companyOUId: string | null;
  tenantName: string | null;
  /** Grows whenever another user or organisation takes over. Answers to questions of an older number are dropped. */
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

  /** Takes up the session that the store remembers. */
  restore() {
    this.set({
      isLogin: SPUtils.getIsLogin() ?? false,
      companyOUId: SPUtils.getCompanyOuId() || null,
      tenantName: SPUtils.getCompanyOuName() || null,
    });
  }

  /** Begins the session of a user, who is in no organisation yet. */
  signIn(tokens: Tokens) {
    this.loginOut();
    this.renewHostToken(tokens);
    SPUtils.setIsLogin(true);
    this.set({ isLogin: true });
  }

  renewHostToken({ access_token, token_type, refresh_token }: Tokens) {
    SPUtils.setAccessToken(access_token);
    SPUtils.setHostToken(`${token_type} ${access_token}`);
    if (refresh_token) SPUtils.setHostRefreshToken(refresh_token);
  }

  /** Moves the session into an organisation, all at once. */
  enter(
    organisation: { companyOUId: string; tenantName: string | null },
    tokens: Tokens,
    userInfo: UserInfoResponseModel,
  ) {
    const { companyOUId, tenantName } = organisation;
    SPUtils.setTenantToken(`${tokens.token_type} ${tokens.access_token}`);
    SPUtils.setTenantRefreshToken(tokens.refresh_token ?? '');
    SPUtils.setBusinessToken('');
    SPUtils.setCompany(companyOUId, tenantName ?? '');
    SPUtils.setPageTag('');
    this.set({ companyOUId, tenantName, userInfo, number: this.state.number + 1 });
  }

  /** Keeps the session of a user who belongs to no organisation, or no longer to the former one. */
  stayOutside(userInfo: UserInfoResponseModel) {
    SPUtils.setTenantToken('');
    SPUtils.setTenantRefreshToken('');
    SPUtils.setBusinessToken('');
    SPUtils.setCompany('', '');
    SPUtils.setPageTag('operation_guide_page');
    this.set({ companyOUId: null, tenantName: null, userInfo, number: this.state.number + 1 });
  }

  /** Ends the session on this phone and forgets all that belongs to it. */
  loginOut() {
    SPUtils.clearSession();
    this.set({ ...signedOut, number: this.state.number + 1 });
  }
}

export const AccountManager = new Account();
export const useAccount = () => useStore(AccountManager);
