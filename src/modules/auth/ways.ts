import { busy } from '../../core/notices';
import { push } from '../../stack';
import { land } from './land';
import { ChooseOrganizationPage } from './pages';
import * as session from './session';

/** Takes the user to where he belongs now: after a sign-in, and when he has founded or joined an organisation. */
export const goOn = async () => land(await busy(session.goOn()));

/** Signs out and shows the sign-in page. Works without a network too. */
export async function endSession() {
  const told = session.endSession();
  land({ to: 'login' });
  await busy(told);
}

/** Lets the user choose another of his organisations. */
export async function switchOrganization() {
  const organizations = await busy(session.organizationsOf());
  await push(ChooseOrganizationPage, { fromLogin: false, organizations });
}
