import { readdir, readFile } from 'node:fs/promises';
import { expect, test } from 'vitest';
import packageJson from '../../package.json' with { type: 'json' };
import { type App, openApp } from '../support/phone';

const STATISTICS = '/api/notification/user-notification-statistics';

/** The names of the scripts that were fetched, and whether each was asked for before the start code had run. */
const scripts = ({ page }: App) =>
  page.evaluate(() => {
    const [{ domContentLoadedEventStart }] = performance.getEntriesByType('navigation') as [
      PerformanceNavigationTiming,
    ];
    return performance
      .getEntriesByType('resource')
      .filter(file => file.name.endsWith('.js'))
      .map(file => ({
        name: file.name.match(/assets\/([a-zA-Z]+)/)![1],
        kib: (file as PerformanceResourceTiming).encodedBodySize / 1024,
        isEarly: file.startTime < domContentLoadedEventStart,
      }));
  });

test('a signed-in start asks for its code in one round and for its figures in the next', async () => {
  const app = await openApp();
  await app.top().getByText('审批助手').waitFor();
  const { demo, page } = app;
  demo.requests.length = 0;
  demo.next('GET /api/account/current-users', { status: 200, json: { isAuthenticated: true }, after: 1500 });
  await page.reload();
  const asked = () => demo.requests.filter(({ path }) => path === STATISTICS).length;
  await expect.poll(asked).toBe(1);
  expect(await page.getByRole('navigation').count()).toBe(0); // the session check is still running

  await app.top().getByText('审批助手').waitFor();
  expect(asked()).toBe(1);
  const early = (await scripts(app)).filter(script => script.isEarly);
  expect(early.map(script => script.name).sort()).toEqual(['app', 'home', 'index', 'rolldown']);
  // More than this means that pages have got into the first load: a `pages.ts` may import only types of its module.
  expect(early.reduce((sum, script) => sum + script.kib, 0)).toBeLessThan(125);
});

test('the launch picture is painted before the styles arrive, and the sign-in page needs no second round', async () => {
  const app = await openApp({ account: null, store: { is_agree_privacy: '1', key_is_guide: 'false' } });
  const { page } = app;
  await page.route('**/assets/*', route => void setTimeout(() => route.continue().catch(() => {}), 2000));
  await page.reload();
  const { paint, styles } = await page.evaluate(() => ({
    paint: performance.getEntriesByType('paint')[0]!.startTime,
    styles: (
      performance
        .getEntriesByType('resource')
        .find(file => file.name.endsWith('.css')) as PerformanceResourceTiming
    ).responseEnd,
  }));
  expect(paint).toBeLessThan(styles);
  await app.top().getByText('忘记密码').waitFor();
  expect((await scripts(app)).every(script => script.isEarly)).toBe(true);
});

test('every file of the build can be loaded', async () => {
  const { page, title } = await openApp();
  await expect.poll(title).toBe('消息');
  // Packs that import each other in a circle fail here. Workers are no modules of the page.
  const names = (await readdir(`${process.env.DIST ?? 'dist'}/assets`)).filter(
    name => name.endsWith('.js') && !/codeReader|worker/i.test(name),
  );
  // As a text, because the test runner would rewrite `import()`.
  for (const name of names) await page.evaluate(`import('/assets/${name}').then(() => {})`);
});

test('the build holds the licence of every package', async () => {
  const found = await readFile(`${process.env.DIST ?? 'dist'}/licenses.md`, 'utf8');
  for (const name of Object.keys(packageJson.dependencies)) expect(found).toContain(`\n## ${name} - `);
});

test('a reload in the middle of a move in the history does not lock the user out', async () => {
  const { page, button, opened } = await openApp();
  await button('日历').waitFor();
  await page.waitForFunction(() => history.state.mark === 1);
  // Such a reload leaves the mark of the entry that the browser was about to leave.
  await page.evaluate(() => history.replaceState({ mark: 2 }, ''));
  await page.reload();
  await button('日历').tap({ timeout: 10_000 });
  await opened(/^\d{4}年/);
  await page.goBack();
  await button('日历').waitFor();
});
