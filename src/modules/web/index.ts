import { lazyPage } from '#/stack';

/** Shows a page of the platform's web front end, which may ask the app for tokens, pictures and files. */
export const WebPage = lazyPage(() => import('./WebPage'));
