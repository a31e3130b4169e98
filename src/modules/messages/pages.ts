import { lazyPage, type Page } from '#/stack';

/** 消息. The first tab of the home page. */
export const MessagePage: Page = lazyPage(() => import('./MessagePage'));
/** 消息列表. The notifications of one module, such as "BPM". */
export const MessageListPage: Page<{ title?: string; moduleName?: string }> = lazyPage(
  () => import('./MessageListPage'),
);
