import { lazyPage, type Page } from '#/stack';

export const MainHomePage: Page = lazyPage(() => import('./MainHomePage'));
