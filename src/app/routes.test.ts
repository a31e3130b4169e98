import { expect, test } from 'vitest';
import { ClockInHomePage } from '#/modules/attendance';
import { LoginPage, SplashPage } from '#/modules/auth';
import { findRoute } from '#/stack/routes';
import { routes } from './routes';

test('a name that two pages have opens the upper one', () => {
  expect(findRoute('/', routes)?.page).toBe(SplashPage);
  expect(findRoute('/workbench/clock_in_page', routes)?.page).toBe(ClockInHomePage);
});

test('the sign-in page is never opened above another page', () => {
  expect(findRoute('/auth/login_page', routes)).toMatchObject({ page: LoginPage, isFirst: true });
});
