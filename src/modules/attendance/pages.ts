import type { TokenScope } from '#/core/XHttp';
import { notBuilt } from '#/modules/pending';
import type { UserInfoResponseModel } from '#/records/UserInfoResponseModel';
import { lazyPage, type Page } from '#/stack';
import type { ClockResult } from './clock/ClockDay';
import type { ClockInOutlandArgs } from './clock/ClockInOutlandPage';
import type { ErrorStatusTipsArgs } from './clock/ErrorStatusTipsPage';
import type { DayStatus } from './clock/rules/dayStatus';
import type { ClockConfigResponseModel } from './records/ClockConfigResponseModel';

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

/** What the attendance home hands to the statistics, as its tab or as a page. */
export interface StatisticsArgs extends Omit<ClockInHomeArgs, 'initialIndex'> {
  /** The rules by which the user clocks in. Missing until they are loaded; the tab is drawn again then. */
  clockConfig?: ClockConfigResponseModel;
  dayStatus?: DayStatus;
}

export interface ScheduleRuleArgs {
  user: UserInfoResponseModel;
  clockConfig?: ClockConfigResponseModel;
  scope?: TokenScope;
}

export const ClockInHomePage: Page<ClockInHomeArgs> = lazyPage(() => import('./clock/ClockInHomePage'));
export const ClockInOutlandPage: Page<ClockInOutlandArgs, ClockResult> = lazyPage(
  () => import('./clock/ClockInOutlandPage'),
);
export const ClockInScanWifiInfo: Page = lazyPage(() => import('./clock/ClockInScanWifiInfo'));
export const ErrorStatusTipsPage: Page<ErrorStatusTipsArgs> = lazyPage(
  () => import('./clock/ErrorStatusTipsPage'),
);
export const ScheduleRulePage: Page<ScheduleRuleArgs> = lazyPage(() => import('./clock/ScheduleRulePage'));
export const SchedulePage: Page<Omit<ScheduleRuleArgs, 'clockConfig'>> = lazyPage(
  () => import('./clock/SchedulePage'),
);

export const StatisticsTablePage: Page<StatisticsArgs> = notBuilt('统计');
export const StatisticsConfirmPage: Page = notBuilt('考勤确认');
export const StatisticsConfirmDetailsPage: Page = notBuilt('考勤确认单');
export const StatisticsNotConfirmDetailsPage: Page = notBuilt('考勤确认详情');
export const MonthAverageInfoPage: Page = notBuilt('个人考勤月统计');
export const TeamStatisticsPage: Page = notBuilt('团队统计');
export const StatisticsNotConfirmNewPage: Page<ConfirmationArgs> = notBuilt('考勤确认详情');
export const SalaryConfirmPage: Page<ConfirmationArgs> = notBuilt('薪资确认详情');
export const StatisticsPage: Page<StatisticsArgs> = notBuilt('统计');
