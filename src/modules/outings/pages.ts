import { lazyPage, type Page } from '#/stack';
import type { GoOutItem } from './records/GoOutRegistrationResponseModel';

/** Registrations of being out on business. */
export const GoOutRegistrationHomePage: Page = lazyPage(
  () => import('./goOutRegistrations'),
  'GoOutRegistrationHomePage',
);
export const GoOutRegistrationAddPage: Page<{}, 'refresh'> = lazyPage(
  () => import('./GoOutRegistrationAddPage'),
);
export const GoOutRegistrationDetailPage: Page<{ item: GoOutItem }> = lazyPage(
  () => import('./GoOutRegistrationDetailPage'),
);
