import { useEffect } from 'react';
import { AccountManager } from '#/core/session/AccountManager';
import { onResume } from '#/phone/life';
import { resetTo, useOnTop } from '#/stack';
import { land } from './land';
import { loadOrganizationsOf } from './requests';
import { canBeEntered, entryOf } from './rules/entryOf';
import { enter } from './session';

/**
 * For a user without an organisation. Whenever they come back to the page, the server is asked whether an organisation
 * has accepted them, and the app enters it. If that fails, or another page opens meanwhile, nothing changes.
 */
export function useAcceptance() {
  const isOnTop = useOnTop();
  useEffect(() => {
    if (!isOnTop || AccountManager.state.companyOUId !== null) return;
    const left = new AbortController();
    async function ask() {
      const organizations = await loadOrganizationsOf(undefined, left.signal);
      const entry = entryOf(organizations);
      if (left.signal.aborted || entry === 'none') return;
      if (entry !== 'choose') await land(await enter(entry, left.signal));
      // If none can be entered yet, the page to choose one would be a dead end.
      else if (organizations.items.some(canBeEntered)) resetTo('/');
    }
    const askQuietly = () => void ask().catch(() => {});
    askQuietly();
    const forget = onResume(askQuietly);
    return () => {
      forget();
      left.abort();
    };
  }, [isOnTop]);
}
