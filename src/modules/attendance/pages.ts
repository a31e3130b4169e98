import { notBuilt } from '#/modules/pending';
import type { Page } from '#/stack';

export const ClockInHomePage: Page = notBuilt('考勤打卡');
export const ClockInPage: Page = notBuilt('打卡');
export const ClockInOutlandPage: Page = notBuilt('外勤打卡');
export const StatisticsTablePage: Page = notBuilt('考勤统计表');
export const StatisticsConfirmPage: Page = notBuilt('考勤确认');
export const StatisticsConfirmDetailsPage: Page = notBuilt('考勤确认单');
export const StatisticsNotConfirmDetailsPage: Page = notBuilt('考勤确认详情');
export const MonthAverageInfoPage: Page = notBuilt('个人考勤月统计');
export const TeamStatisticsPage: Page = notBuilt('团队统计');
export const StatisticsNotConfirmNewPage: Page = notBuilt('考勤确认详情');
export const SalaryConfirmPage: Page = notBuilt('薪资确认详情');
export const StatisticsPage: Page = notBuilt('统计');
export const ScheduleRulePage: Page = notBuilt('考勤规则');
export const ErrorStatusTipsPage: Page = notBuilt('异常说明');
