import { notBuilt } from '#/modules/pending';
import type { Page } from '#/stack';

/** The signed-in user, whose to-dos the pages show. */
export interface AgencyUser {
  userId: string;
  userName: string;
}

/** `startIndex`: 0 shows the work to-dos first, 1 the personal ones. */
export const AgencyPage: Page<AgencyUser & { startIndex?: 0 | 1 }> = notBuilt('待办与日程');
export const WorkAgencyPage: Page<AgencyUser> = notBuilt('工作待办');
export const WorkAgencyListPage: Page = notBuilt('工作待办列表');
export const WorkAgencyFilterPage: Page = notBuilt('待办筛选');
export const PersonalAgencyDetailsPage: Page<AgencyUser & { id: string; isSchedule?: boolean }> =
  notBuilt('待办详情');
export const ExecuteResultPage: Page = notBuilt('执行结果');
export const ExecuteResultListPage: Page = notBuilt('执行结果列表');
export const PersonalAgencyAddPage: Page = notBuilt('新建待办');
export const CalendarPage: Page<AgencyUser> = notBuilt('日历');
