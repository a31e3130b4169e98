import { busy } from '#/core/notices';
import { push, resetTo } from '#/stack';
import { land } from './land';
import { ChooseOrganizationPage } from './pages';
import * as session from './session';

/** Takes the user to where he belongs now: after he has founded or joined an organisation. */
export const goOn = () => busy(session.findLanding().then(land));

/** Signs out and shows the sign-in page. Works without a network too. */
export async function endSession() {
  const told = session.signOut();
  await showSignIn();
  await busy(told);
}

/** How long the pages of a session that is over may stay in sight. */
const PARTING = 1_000;

/** Takes away all that a session has shown. Where the sign-in page cannot be fetched so soon, the first page waits for it. */
export function showSignIn() {
  const late = new Promise<never>((_, fail) => setTimeout(fail, PARTING));
  return Promise.race([land({ to: 'login' }), late]).catch(() => resetTo('/'));
}

/** Lets the user choose another of his organisations. */
export async function switchOrganization() {
  const organizations = await busy(session.organizationsOf());
  await push(ChooseOrganizationPage, { fromLogin: false, organizations });
}
