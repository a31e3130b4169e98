import type { TokenScope } from '#/core/XHttp';
import { notBuilt } from '#/modules/pending';
import type { UserInfoResponseModel } from '#/records/UserInfoResponseModel';
import type { Page } from '#/stack';

export interface ClockInHomeArgs {
  /** The user as the server has just described them. Holds the user's id, name and tenant id. */
  user: UserInfoResponseModel;
  /** The first tab: 0 clock-in, 1 statistics, 2 settings. */
  initialIndex?: 0 | 1 | 2;
  /** The day or month that the statistics show first. */
  selectDate?: string;
  initialMonthStatistics?: boolean;
  /** The organisation that `user` was read in. A scanned to-do can belong to another one than the current one. */
  scope?: TokenScope;
}

/** A monthly sheet that a notification asks the user to confirm. */
export interface ConfirmationArgs {
  id: string;
  /** The month, in the notification's words. */
  time: string;
  /** The organisation of the notification. Every request of the page carries it. */
  scope: TokenScope;
}

export const ClockInHomePage: Page<ClockInHomeArgs> = notBuilt('考勤打卡');
export const ClockInPage: Page = notBuilt('打卡');
export const ClockInOutlandPage: Page = notBuilt('外勤打卡');
export const StatisticsTablePage: Page = notBuilt('考勤统计表');
export const StatisticsConfirmPage: Page = notBuilt('考勤确认');
export const StatisticsConfirmDetailsPage: Page = notBuilt('考勤确认单');
export const StatisticsNotConfirmDetailsPage: Page = notBuilt('考勤确认详情');
export const MonthAverageInfoPage: Page = notBuilt('个人考勤月统计');
export const TeamStatisticsPage: Page = notBuilt('团队统计');
export const StatisticsNotConfirmNewPage: Page<ConfirmationArgs> = notBuilt('考勤确认详情');
export const SalaryConfirmPage: Page<ConfirmationArgs> = notBuilt('薪资确认详情');
export const StatisticsPage: Page = notBuilt('统计');
export const ScheduleRulePage: Page = notBuilt('考勤规则');
export const ErrorStatusTipsPage: Page = notBuilt('异常说明');
