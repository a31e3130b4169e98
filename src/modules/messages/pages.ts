import { lazyPage, type Page } from '#/stack';

/** The first tab of the home page. */
export const MessagePage: Page = lazyPage(() => import('./MessagePage'));
/** The notifications of one module, such as "BPM". */
export const MessageListPage: Page<{ title?: string; moduleName?: string }> = lazyPage(
  () => import('./MessageListPage'),
);
