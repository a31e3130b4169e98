import { lazyPage } from '../../stack';

/** Registrations of being out on business. */
export const GoOutRegistrationHomePage = lazyPage(() => import('./GoOutRegistrationHomePage'));
