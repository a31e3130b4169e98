import { Store } from '#/core/Store';
import { AccountManager } from './AccountManager';

/** The selected tab of the home shell. The next user begins with the first. */
export const homeTab = new Store({ tabIndex: 0 });

AccountManager.watch(() => {
  if (!AccountManager.state.isLogin && homeTab.state.tabIndex > 0) homeTab.set({ tabIndex: 0 });
});
