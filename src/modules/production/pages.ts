import { notBuilt } from '#/modules/pending';
import type { Page } from '#/stack';

/** `groupNames`: the names of the user's work groups, joined with "，". */
export const MesWorkbenchPage: Page<{ roles: readonly string[]; groupNames: string }> = notBuilt('生产管理');

export const ProductDetailPage: Page<{ productId: string }> = notBuilt('产品详情');

/** 工单详情 */
export const ProductionWorkOrderDetailPage: Page<{ id: string; no: string }, 'refresh'> =
  notBuilt('工单详情');
