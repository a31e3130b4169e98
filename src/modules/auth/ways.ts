import { busy } from '../../core/notices';
import { push, resetTo } from '../../stack';
import { land } from './land';
import { ChooseOrganizationPage } from './pages';
import * as session from './session';

/** Takes the user to where he belongs now: after he has founded or joined an organisation. */
export const goOn = () => busy(session.goOn().then(land));

/** Signs out and shows the sign-in page. Works without a network too. */
export async function endSession() {
  const told = session.endSession();
  // Without its code, the first page waits for it.
  await land({ to: 'login' }).catch(() => resetTo('/'));
  await busy(told);
}

/** Lets the user choose another of his organisations. */
export async function switchOrganization() {
  const organizations = await busy(session.organizationsOf());
  await push(ChooseOrganizationPage, { fromLogin: false, organizations });
}
