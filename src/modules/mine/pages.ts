import { lazyPage } from '../../stack';

export const AgreementPage = lazyPage(() => import('./AgreementPage'));
/** The last tab of the home shell. */
export const MyPage = lazyPage(() => import('./MyPage'));
/** Slides in from the left of the home shell. */
export const MineMenuDrawer = lazyPage(() => import('./MineMenuDrawer'));
