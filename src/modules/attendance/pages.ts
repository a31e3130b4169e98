import type { TokenScope } from '#/core/http/XHttp';
import type { OrganizationMasterListResponseModel } from '#/records/OrganizationMasterListResponseModel';
import type { UserInfoResponseModel } from '#/records/userInfo';
import { lazyPage, type Page } from '#/stack';
import type { ClockResult } from './clock/ClockDay';
import type { ClockInOutlandArgs } from './clock/ClockInOutlandPage';
import type { ErrorStatusTipsArgs } from './clock/ErrorStatusTipsPage';
import type { DayStatus } from './clock/rules/dayStatus';
import type { ClockConfigResponseModel } from './records/clockRules';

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

/** A monthly sheet that the user is asked to confirm. */
export interface ConfirmationArgs {
  id: string;
  /** The month, in the words of the notification or the list. */
  time?: string;
  /** The organisation of the sheet. Every request of the page carries it. */
  scope?: TokenScope;
}

/** What the attendance home hands to the statistics, as its tab or as a page. */
export interface StatisticsArgs extends Omit<ClockInHomeArgs, 'initialIndex'> {
  /** The rules by which the user clocks in. Missing until they are loaded; the tab is drawn again then. */
  clockConfig?: ClockConfigResponseModel;
  dayStatus?: DayStatus;
}

/** Who looks at the statistics. Each of their pages hands this on to the next. */
export type StatisticsViewer = Pick<StatisticsArgs, 'user' | 'scope' | 'clockConfig' | 'dayStatus'>;

/** Whose statistics a page shows, if not the user's own. */
export interface OfTeamMember {
  member?: { id: string; name: string };
}

export interface TeamFigureArgs extends StatisticsViewer {
  departId: string;
  /** The day, or a moment within the month. */
  date: string;
  /** The figure whose tab is shown first, such as "迟到". */
  label?: string;
}

type ManagedUnits = { units: readonly OrganizationMasterListResponseModel[] };

export interface ScheduleRuleArgs {
  user: UserInfoResponseModel;
  clockConfig?: ClockConfigResponseModel;
  scope?: TokenScope;
}

/** 打卡 */
export const ClockInHomePage: Page<ClockInHomeArgs> = lazyPage(() => import('./clock/ClockInHomePage'));
/** 外勤打卡 */
export const ClockInOutlandPage: Page<ClockInOutlandArgs, ClockResult> = lazyPage(
  () => import('./clock/ClockInOutlandPage'),
);
/** 周边WiFi */
export const ClockInScanWifiInfo: Page = lazyPage(() => import('./clock/ClockInScanWifiInfo'));
/** 异常说明 */
export const ErrorStatusTipsPage: Page<ErrorStatusTipsArgs> = lazyPage(
  () => import('./clock/ErrorStatusTipsPage'),
);
/** 考勤规则 */
export const ScheduleRulePage: Page<ScheduleRuleArgs> = lazyPage(() => import('./clock/ScheduleRulePage'));
/** 排班表 */
export const SchedulePage: Page<Omit<ScheduleRuleArgs, 'clockConfig'>> = lazyPage(
  () => import('./clock/SchedulePage'),
);

/** 统计 */
export const StatisticsTablePage: Page<StatisticsArgs> = lazyPage(
  () => import('./statistics/StatisticsTablePage'),
);
/** 统计 */
export const StatisticsPage: Page<StatisticsArgs & OfTeamMember> = lazyPage(
  () => import('./statistics/StatisticsPage'),
);
/** 个人考勤月统计 */
export const MonthAverageInfoPage: Page<StatisticsViewer & OfTeamMember & { month?: string }> = lazyPage(
  () => import('./statistics/MonthAverageInfoPage'),
);
/** 团队统计 */
export const TeamStatisticsPage: Page<StatisticsViewer> = lazyPage(
  () => import('./statistics/TeamStatisticsPage'),
);
/** 选择部门 */
export const SelectManagedUnitPage: Page<ManagedUnits, OrganizationMasterListResponseModel> = lazyPage(
  () => import('./statistics/SelectManagedUnitPage'),
);

const teamFigures = () => import('./statistics/teamFigurePages');
/** 团队考勤日统计 */
export const TeamDayAverageInfoPage: Page<TeamFigureArgs> = lazyPage(teamFigures, 'TeamDayAverageInfoPage');
/** 团队考勤月统计 */
export const TeamMonthAverageInfoPage: Page<TeamFigureArgs> = lazyPage(
  teamFigures,
  'TeamMonthAverageInfoPage',
);

/** 考勤确认 */
export const StatisticsConfirmPage: Page<{ userId: string; scope?: TokenScope }> = lazyPage(
  () => import('./confirmations/confirmationList'),
  'StatisticsConfirmPage',
);

const sheets = () => import('./confirmations/sheets');
/** 考勤确认详情 */
export const StatisticsConfirmDetailsPage: Page<ConfirmationArgs> = lazyPage(
  sheets,
  'StatisticsConfirmDetailsPage',
);
/** 考勤确认详情 */
export const StatisticsNotConfirmDetailsPage: Page<ConfirmationArgs> = lazyPage(
  sheets,
  'StatisticsNotConfirmDetailsPage',
);
/** 考勤确认详情 */
export const StatisticsNotConfirmNewPage: Page<ConfirmationArgs> = lazyPage(
  sheets,
  'StatisticsNotConfirmNewPage',
);
/** 薪资确认详情 */
export const SalaryConfirmPage: Page<ConfirmationArgs> = lazyPage(sheets, 'SalaryConfirmPage');
