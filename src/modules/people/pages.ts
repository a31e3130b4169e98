import { notBuilt } from '#/modules/pending';
import type { Page } from '#/stack';

export const SelectPeoplePage: Page = notBuilt('选择人员');
/** A tab of the home page, which draws the title bar. */
export const ContactsPage: Page = notBuilt('通讯录', { isTab: true });
export const ContactsOrganizationPage: Page = notBuilt('组织架构');
export const ContactsEmployeeDetailsPage: Page = notBuilt('员工名片');
