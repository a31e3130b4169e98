import { lazyPage, type Page } from '#/stack';

/** The way into the module. It leads to all pages of `pages.ts`, which so stay out of the app's first load. */
export const WmsWorkbenchPage: Page = lazyPage(() => import('./workbench/WmsWorkbenchPage'));
