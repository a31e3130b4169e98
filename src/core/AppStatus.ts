import { AccountManager } from './AccountManager';
import { Store } from './Store';

/** The selected tab of the home shell. The next user begins with the first. */
export const AppStatus = new Store({ tabIndex: 0 });

AccountManager.watch(() => {
  if (!AccountManager.state.isLogin && AppStatus.state.tabIndex > 0) AppStatus.set({ tabIndex: 0 });
});
