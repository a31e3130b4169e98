import type { TokenScope } from '#/core/http/XHttp';
import type { SavedFilter } from '#/kit/filter/useFilter';
import { lazyPage, type Page } from '#/stack';
import type { PersonalAgencyDetailsResponseModel } from './records/toDoDetails';
import type { AgencyExecutor } from './records/toDoRows';

/** The signed-in user, whose to-dos the pages show. */
export interface AgencyUser {
  userId: string;
  userName: string;
}

export interface WorkListArgs extends AgencyUser {
  /** 1 in progress, 2 overdue, 3 finished, 4 followed. */
  type: 1 | 2 | 3 | 4;
  filter?: SavedFilter;
  onCount?(count: number): void;
}

export interface AgencyDetailsArgs extends AgencyUser {
  id: string;
  /** Shows it as a schedule entry, without executors. */
  isSchedule?: boolean;
}

export interface AgencyFormArgs extends AgencyUser {
  /** The entry to edit. Without it a new one is made. */
  agencyData?: PersonalAgencyDetailsResponseModel;
  isSchedule?: boolean;
  /** When a new schedule entry starts. */
  dateTime?: string;
}

/** 待办. The to-do centre. `startIndex`: 0 shows the work to-dos first, 1 the personal ones. */
export const AgencyPage: Page<AgencyUser & { startIndex?: 0 | 1 }> = lazyPage(() => import('./AgencyPage'));
/** 工作待办 */
export const WorkAgencyPage: Page<AgencyUser> = lazyPage(() => import('./workToDos'), 'WorkAgencyPage');
/** 工作待办 */
export const WorkAgencyListPage: Page<WorkListArgs> = lazyPage(
  () => import('./workToDos'),
  'WorkAgencyListPage',
);
/** 查询 */
export const WorkAgencyFilterPage: Page<{ scope?: TokenScope }> = lazyPage(
  () => import('./toDoFilters'),
  'WorkAgencyFilterPage',
);
/** 查询 */
export const PersonalAgencyFilterPage: Page<{ scope?: TokenScope }> = lazyPage(
  () => import('./toDoFilters'),
  'PersonalAgencyFilterPage',
);
/** 待办详情, 日程详情 */
export const PersonalAgencyDetailsPage: Page<AgencyDetailsArgs> = lazyPage(
  () => import('./PersonalAgencyDetailsPage'),
);
/** 新增待办, 编辑待办, 新增日程, 编辑日程 */
export const PersonalAgencyAddPage: Page<AgencyFormArgs, 'saved'> = lazyPage(
  () => import('./PersonalAgencyAddPage'),
);
/** 执行结果 */
export const ExecuteResultPage: Page<{ executor?: readonly AgencyExecutor[] }> = lazyPage(
  () => import('./executeResults'),
  'ExecuteResultPage',
);
/** 执行结果 */
export const ExecuteResultListPage: Page<{ executorList?: readonly AgencyExecutor[] }> = lazyPage(
  () => import('./executeResults'),
  'ExecuteResultListPage',
);
/** 日程 */
export const CalendarPage: Page<AgencyUser> = lazyPage(() => import('./CalendarPage'));
