import { showError } from '#/core/http/handleError';
import { AccountManager } from '#/core/session/AccountManager';
import { SPUtils } from '#/core/session/SPUtils';
import { checkSessionEarly } from '#/modules/auth';
import { prefetchMessages } from '#/modules/messages';
import '#/stack/stack.css';
import '#/ui/theme.css';

/**
 * Reads the stored session, then shows the app. This file imports nothing that draws, so it arrives first, and the
 * first requests go out while the rest of the code is still on its way.
 */
export async function start() {
  SPUtils.init();
  AccountManager.restore();
  window.addEventListener('unhandledrejection', event => {
    event.preventDefault(); // the error is shown, so the browser need not report it
    showError(event.reason);
  });
  if (checkSessionEarly()) prefetchMessages();

  const { showApp } = await import('./showApp');
  await showApp();
}
