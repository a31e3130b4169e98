import { LoginPage, OperationGuidePage, SplashPage } from '#/modules/auth';
import type { NamedRoute } from '#/stack';
import { MainHomePage } from './home';

/** The pages that a start can lead to. All other names are in `routes.ts`, which the start does not wait for. */
export const startRoutes: readonly NamedRoute[] = [
  { name: '/', page: SplashPage, isFirst: true },
  { name: '/home', page: MainHomePage, isFirst: true },
  { name: '/auth/login_page', page: LoginPage, isFirst: true },
  { name: '/auth/operation_guide_page', page: OperationGuidePage },
];
