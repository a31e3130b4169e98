import { notBuilt } from '#/modules/pending';
import type { Page } from '#/stack';

export const AgencyPage: Page = notBuilt('待办与日程');
export const WorkAgencyPage: Page = notBuilt('工作待办');
export const WorkAgencyListPage: Page = notBuilt('工作待办列表');
export const WorkAgencyFilterPage: Page = notBuilt('待办筛选');
export const PersonalAgencyDetailsPage: Page = notBuilt('待办详情');
export const ExecuteResultPage: Page = notBuilt('执行结果');
export const ExecuteResultListPage: Page = notBuilt('执行结果列表');
export const PersonalAgencyAddPage: Page = notBuilt('新建待办');
export const CalendarPage: Page = notBuilt('日历');
