import type { DepartmentScopeResponseModel } from '#/records/departments';
import { lazyPage, type Page } from '#/stack';
import type { Crumb } from './Breadcrumb';
import type { ContactsTitleList } from './records/ContactsTitleList';
import type { OuMember } from './records/departmentMembers';

/** The tab 通讯录. */
export const ContactsPage: Page = lazyPage(() => import('./ContactsPage'));

/** 通讯录. One department. `above` are the departments whose pages lie beneath this one. */
export const ContactsOrganizationPage: Page<{ id?: string; name?: string; above?: readonly Crumb[] }> =
  lazyPage(() => import('./ContactsOrganizationPage'));

/** 员工详情 */
export const ContactsEmployeeDetailsPage: Page<{ id?: string | null }> = lazyPage(
  () => import('./ContactsEmployeeDetailsPage'),
);

/** 选择人员. Chooses colleagues. Once a tick has changed, going back answers the choice too. */
export const SelectPeoplePage: Page<{ chosen?: readonly ContactsTitleList[] }, readonly ContactsTitleList[]> =
  lazyPage(() => import('./SelectPeoplePage'));

/** 选择部门 */
export const SelectDepartmentPage: Page<{}, DepartmentScopeResponseModel> = lazyPage(
  () => import('./selectDepartments'),
  'SelectDepartmentPage',
);

/** 选择部门: several of those that the user may see. */
export const SelectDepartmentsPage: Page<{}, readonly DepartmentScopeResponseModel[]> = lazyPage(
  () => import('./selectDepartments'),
  'SelectDepartmentsPage',
);

/** 选择人员: members of the departments that the user may see. */
export const SelectMembersPage: Page<{}, readonly OuMember[]> = lazyPage(() => import('./SelectMembersPage'));
