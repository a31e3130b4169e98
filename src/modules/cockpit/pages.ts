import { lazyPage, type Page } from '#/stack';
import type { WarehouseAge } from './stock/records/stockFigures';

/** 经营看板 */
export const McsPage: Page = lazyPage(() => import('./McsPage'));
/** 出入库. `start` is the first tab: 0 what came in today, 1 what went out. */
export const WarehouseInOutDetailPage: Page<{ start: 0 | 1 }> = lazyPage(
  () => import('./stock/stockLists'),
  'WarehouseInOutDetailPage',
);
/** 库龄详情. `start` is the position of the age group that is shown first. */
export const WarehouseAgeDetailPage: Page<{ ages: readonly WarehouseAge[]; start: number }> = lazyPage(
  () => import('./stock/stockLists'),
  'WarehouseAgeDetailPage',
);
/** 报工单详情 */
export const ProductionReportDetailPage: Page<{ reportId: string }, 'refresh'> = lazyPage(
  () => import('./production/ProductionReportDetailPage'),
);
