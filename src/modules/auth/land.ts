import { openNamed, prepare, push, resetTo } from '#/stack';
import { ChooseOrganizationPage } from './pages';
import type { Landing } from './session';

const names = {
  home: '/home',
  guide: '/auth/operation_guide_page',
  login: '/auth/login_page',
  retry: '/',
};

/** How long the home page has the network to itself before the sign-in page is fetched. */
const PREFETCH_DELAY_MS = 5_000;

/** Opens the page that a step of the session leads to. The pages of the former user or organisation close. */
export async function land(landing: Landing) {
  if (landing.to === 'choose') {
    void push(ChooseOrganizationPage, { fromLogin: true, organizations: landing.organizations });
    return;
  }
  await prepare(names[landing.to]);
  // If the sign-in page is already open, it keeps what was typed.
  if (landing.to === 'login') openNamed(names.login);
  else resetTo(names[landing.to]);
  // Fetch the sign-in page early: there may be no network when the session ends.
  if (landing.to === 'home') setTimeout(() => prepare(names.login).catch(() => {}), PREFETCH_DELAY_MS);
}
