import { lazyPage } from '#/stack';

export const MessagePage = lazyPage(() => import('./MessagePage'));
export const MessageListPage = lazyPage(() => import('./MessageListPage'));
