import { lazyPage, type Page } from '#/stack';

/** 工作台. The tab from which the user opens the applications. */
export const WorkBenchPage: Page = lazyPage(() => import('./WorkBenchPage'));
