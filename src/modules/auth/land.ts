import { openNamed, prepare, push, resetTo } from '#/stack';
import { ChooseOrganizationPage } from './pages';
import type { Landing } from './session';

const names = {
  home: '/home',
  guide: '/auth/operation_guide_page',
  login: '/auth/login_page',
  retry: '/',
};

/** By then the home page has what it needs of the line. */
const QUIET = 5_000;

/** Opens the page that a step of the session leads to. What belonged to the former user or organisation closes. */
export async function land(landing: Landing) {
  if (landing.to === 'choose') {
    void push(ChooseOrganizationPage, { fromLogin: true, organizations: landing.organizations });
    return;
  }
  await prepare(names[landing.to]);
  // Who is there already keeps what he has typed.
  if (landing.to === 'login') openNamed(names.login);
  else resetTo(names[landing.to]);
  // A session can end where there is no network to fetch the page that comes then.
  if (landing.to === 'home') setTimeout(() => prepare(names.login).catch(() => {}), QUIET);
}
