import { notBuilt } from '#/modules/pending';
import type { Page } from '#/stack';

export const OmsWorkbenchPage: Page = notBuilt('订单管理');
