import { lazyPage } from '../../stack';

export const GoOutRegistrationAddPage = lazyPage(() => import('./GoOutRegistrationAddPage'));
export const GoOutRegistrationDetailPage = lazyPage(() => import('./GoOutRegistrationDetailPage'));
