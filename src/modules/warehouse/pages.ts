import { notBuilt } from '#/modules/pending';
import type { Page } from '#/stack';

export const WarehousePage: Page = notBuilt('仓储管理');
