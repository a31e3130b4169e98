import { expect, test } from 'vitest';
import { openApp } from '../support/phone';
import { specialBuild } from '../support/specialBuild';

declare const named: { names(): Promise<string[]>; open(name: string): Promise<void> };

/** The normal app, with its named routes within reach of the test. */
const demoWithRoutes = specialBuild({
  plugins: [
    {
      name: 'named routes',
      transform: (code, file) =>
        file.endsWith('/stack/routes.ts')
          ? `${code}\nglobalThis.named = { open: openNamed, names: async () => (await loadAllRoutes()).filter(one => !one.isFirst && one.name !== '/').map(one => one.name) };`
          : undefined,
    },
  ],
});

/** Without a request for this long, a page has drawn all that it asked for. */
const QUIET_MS = 150;

test('each named route opens without arguments, and none crashes', { timeout: 300_000 }, async () => {
  const { page, top, demo } = await openApp({ demo: await demoWithRoutes() });
  const tabs = top().getByRole('navigation');
  await tabs.waitFor();
  const names = await page.evaluate(() => named.names());
  expect(names).toContain('/workbench/clock_in_page');

  const crashes: string[] = [];
  let current = '';
  // React and `showError` catch a crash, and write it to the console.
  page.on('console', message => {
    if (message.type() === 'error' && !message.text().startsWith('Failed to load resource'))
      crashes.push(`${current}: ${message.text().split('\n')[0]}`);
  });

  for (current of names) {
    await page.evaluate(name => named.open(name), current);
    await page.locator('.layer[data-phase=loading]').waitFor({ state: 'detached' });
    for (let seen = -1; seen !== demo.requests.length; await page.waitForTimeout(QUIET_MS))
      seen = demo.requests.length;
    if (await page.getByRole('heading', { name: '出错了' }).count()) crashes.push(`${current}: 出错了`);
    await page.evaluate(() => named.open('/home'));
    await expect.poll(() => page.locator('.layer').count()).toBe(1);
  }
  expect(crashes).toEqual([]);
});
