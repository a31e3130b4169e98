import { lazyPage, type Page } from '#/stack';
import type { GoOutItem } from './records/outings';

/** 外出登记. Registrations of being out on business. */
export const GoOutRegistrationHomePage: Page = lazyPage(
  () => import('./goOutRegistrations'),
  'GoOutRegistrationHomePage',
);
/** 新建外出登记 */
export const GoOutRegistrationAddPage: Page<{}, 'refresh'> = lazyPage(
  () => import('./GoOutRegistrationAddPage'),
);
/** 外出登记详情 */
export const GoOutRegistrationDetailPage: Page<{ item: GoOutItem }> = lazyPage(
  () => import('./GoOutRegistrationDetailPage'),
);
