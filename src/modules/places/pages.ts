import { notBuilt } from '#/modules/pending';
import type { Page } from '#/stack';

export const MapSearchPage: Page = notBuilt('定位微调');
