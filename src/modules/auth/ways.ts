/** Steps of the session together with the page that follows them. Other modules use these. */

import { busy } from '#/core/notices';
import { AccountManager } from '#/core/session/AccountManager';
import { busyHere } from '#/kit/load/busyHere';
import { push, resetTo } from '#/stack';
import { land } from './land';
import { ChooseOrganizationPage } from './pages';
import { loadOrganizationsOf, reportClosedAccount } from './requests';
import { findLanding, signOut } from './session';

/** How long the pages of an ended session may stay on the screen while the sign-in page loads. */
const SIGN_IN_PAGE_TIMEOUT_MS = 1_000;

/** Takes a user into the organisation that they have just founded. It never fails. */
export async function enterFirstOrganization() {
  // If the server has not opened the organisation yet, the guide would ask the user to found it again.
  const entering = findLanding().then(landing => land(landing.to === 'guide' ? { to: 'home' } : landing));
  // The launch page tries again, and has a button for further tries.
  await busy(entering).catch(() => resetTo('/'));
}

/** Signs out and shows the sign-in page. Works without a network too. */
export async function endSession() {
  const reported = signOut();
  await showSignIn();
  await busy(reported);
}

/** The last step of closing an account. If it fails, the user stays signed in. */
export async function endClosedAccount() {
  // It comes with the sign-in page, and is fetched before anything is closed.
  const { forgetAccount } = await import('./remembered');
  await busy(reportClosedAccount(AccountManager.state.companyOUId ? 'tenant' : 'host'));
  AccountManager.loginOut();
  forgetAccount();
  await showSignIn();
}

/** Closes all pages and shows the sign-in page. If its code does not come in time, the launch page is shown first. */
export function showSignIn() {
  const late = new Promise<never>((_, fail) => setTimeout(fail, SIGN_IN_PAGE_TIMEOUT_MS));
  return Promise.race([land({ to: 'login' }), late]).catch(() => resetTo('/'));
}

/** Lets the user choose another of their organisations. */
export async function switchOrganization() {
  const organizations = await busyHere(loadOrganizationsOf());
  if (organizations) await push(ChooseOrganizationPage, { fromLogin: false, organizations });
}
