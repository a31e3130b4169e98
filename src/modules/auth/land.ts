import { push, reset, resetTo } from '../../stack';
import { ChooseOrganizationPage, OperationGuidePage } from './pages';
import type { Landing } from './session';

/** Opens the page that a step of the session leads to. What belonged to the former user or organisation closes. */
export function land(landing: Landing) {
  if (landing.to === 'home') resetTo('/home');
  if (landing.to === 'login') resetTo('/auth/login_page');
  if (landing.to === 'guide') reset(OperationGuidePage, {});
  if (landing.to === 'choose')
    void push(ChooseOrganizationPage, { fromLogin: true, organizations: landing.organizations });
}
