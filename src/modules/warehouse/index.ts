import { lazyPage, type Page } from '#/stack';

/** The module's first page. Only it imports `pages.ts`, so the other pages are not part of the app's first load. */
export const WmsWorkbenchPage: Page = lazyPage(() => import('./workbench/WmsWorkbenchPage'));
