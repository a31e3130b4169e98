import { notBuilt } from '#/modules/pending';
import type { Page } from '#/stack';

export const WmsWorkbenchPage: Page = notBuilt('仓储管理');
