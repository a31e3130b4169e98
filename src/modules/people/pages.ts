import type { DepartmentScopeResponseModel } from '#/records/DepartmentScopeResponseModel';
import { lazyPage, type Page } from '#/stack';
import type { Crumb } from './Breadcrumb';
import type { ContactsTitleList } from './records/ContactsTitleList';

/** The tab 通讯录. */
export const ContactsPage: Page = lazyPage(() => import('./ContactsPage'));

/** One department. `above` are the departments whose pages lie beneath this one. */
export const ContactsOrganizationPage: Page<{ id?: string; name?: string; above?: readonly Crumb[] }> =
  lazyPage(() => import('./ContactsOrganizationPage'));

export const ContactsEmployeeDetailsPage: Page<{ id?: string | null }> = lazyPage(
  () => import('./ContactsEmployeeDetailsPage'),
);

/** Chooses colleagues. Once a tick has changed, going back answers the choice too. */
export const SelectPeoplePage: Page<{ chosen?: readonly ContactsTitleList[] }, readonly ContactsTitleList[]> =
  lazyPage(() => import('./SelectPeoplePage'));

export const SelectDepartmentPage: Page<{}, DepartmentScopeResponseModel> = lazyPage(
  () => import('./SelectDepartmentPage'),
);
