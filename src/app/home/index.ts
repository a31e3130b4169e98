import { lazyPage } from '#/stack';

export const MainHomePage = lazyPage(() => import('./MainHomePage'));
