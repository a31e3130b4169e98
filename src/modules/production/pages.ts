import { notBuilt } from '#/modules/pending';
import type { Page } from '#/stack';

/** `groupNames`: the names of the user's work groups, joined with "，". */
export const MesWorkbenchPage: Page<{ roles: readonly string[]; groupNames: string }> = notBuilt('生产管理');

export const ProductDetailPage: Page<{ productId: string }> = notBuilt('产品详情');
