import { expect, test } from 'vitest';
import { LoginPage, SplashPage } from '#/modules/auth';
import { findRoute } from '#/stack/routes';
import { routes } from './routes';

test('every page with a name is in the table, and a name that two have opens the upper one', () => {
  expect(routes).toHaveLength(110);
  expect(new Set(routes.map(route => route.name)).size).toBe(108);
  expect(findRoute('/', routes)?.page).toBe(SplashPage);
  expect(findRoute('/auth/login_page', routes)).toMatchObject({ page: LoginPage, isFirst: true });
  expect(findRoute('/workbench/clock_in_page', routes)?.page).toBe(routes[46]!.page);
});
