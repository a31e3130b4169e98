import { notBuilt } from '#/modules/pending';
import type { Page } from '#/stack';

export const McsPage: Page = notBuilt('经营看板');
