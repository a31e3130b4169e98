import type { Browser } from 'playwright-core';
import { build, type Rolldown } from 'vite';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Demo, startDemo } from '../../demo/startDemo';
import { launchChromium } from '../support/launchChromium';

// Tests that need a real browser: progress of uploads, and tabs that share a store.

declare const core: typeof import('./coreForTest');

let browser: Browser;
let demo: Demo;
beforeAll(async () => {
  browser = await launchChromium();
  const [bundle] = (await build({
    configFile: false,
    logLevel: 'error',
    define: { 'process.env.NODE_ENV': '"production"', __APP_VERSION__: '"0"' },
    build: { write: false, lib: { entry: 'e2e/app/coreForTest.ts', formats: ['iife'], name: 'core' } },
  })) as Rolldown.RolldownOutput[];
  const page = `<script type="application/json" id="settings">{}</script><script src="core.js"></script>`;
  demo = await startDemo({
    client: { page: async () => page, file: (_, response) => response.end(bundle!.output[0].code) },
  });
  demo.api.post('/api/of-test/file', ({ body }) => ({ name: body.file.name }), 'anonymous');
});
afterAll(async () => {
  demo.close();
  await browser.close();
});

async function openTab(context?: Awaited<ReturnType<Browser['newContext']>>) {
  const page = await (context ?? (await browser.newContext())).newPage();
  await page.clock.install();
  await page.goto(demo.url);
  return page;
}

/** Sends a file of 3 MB, and returns the answer or the failure. */
const upload = () =>
  core.XHttp.upload(
    '/api/of-test/file',
    { file: new File([new Uint8Array(3_000_000)], '图纸.pdf') },
    { onProgress: ({ done, total }) => Object.assign(window, { share: done / total! }) },
  ).catch(({ kind, status, body }) => ({ kind, status, body }));

test('an upload says how far it is, and fails like any other request', async () => {
  const page = await openTab();
  expect(await page.evaluate(upload)).toEqual({ name: '图纸.pdf' });
  expect(await page.evaluate('share')).toBe(1);

  demo.next('POST /api/of-test/file', { status: 413, json: { error: { message: '文件太大' } } });
  const body = { error: { message: '文件太大' } };
  expect(await page.evaluate(upload)).toEqual({ kind: 'refused', status: 413, body });

  demo.next('POST /api/of-test/file', { status: 307, location: '/api/of-test/file?moved' });
  expect(await page.evaluate(upload)).toEqual({ kind: 'foreign' });

  const before = demo.requests.length;
  demo.next('POST /api/of-test/file', 'hang');
  const answer = page.evaluate(upload);
  await expect.poll(() => demo.requests.length).toBe(before + 1);
  await page.clock.fastForward(45_000);
  expect(await answer).toEqual({ kind: 'timeout' });
  expect(demo.requests).toHaveLength(before + 1);
});

test('an upload that shows no progress does not follow a redirect', async () => {
  const page = await openTab();
  const send = () =>
    core.XHttp.upload('/api/of-test/file', { file: new File(['x'], '图纸.pdf') }).catch(({ kind }) => kind);
  expect(await page.evaluate(send)).toEqual({ name: '图纸.pdf' });

  const before = demo.requests.length;
  demo.next('POST /api/of-test/file', { status: 307, location: '/api/of-test/file?moved' });
  expect(await page.evaluate(send)).toBe('foreign');
  expect(demo.requests).toHaveLength(before + 1);
});

test('signing out in one tab signs out the other tabs', async () => {
  const one = await openTab();
  const signIn = () => {
    core.SPUtils.init();
    core.AccountManager.signIn({ access_token: 'a', token_type: 'Bearer', refresh_token: null });
  };
  await one.evaluate(signIn);
  const other = await openTab(one.context());
  const start = () => {
    core.SPUtils.init();
    core.AccountManager.restore();
    return core.AccountManager.state.isLogin;
  };
  expect(await other.evaluate(start)).toBe(true);
  await one.evaluate(() => core.AccountManager.loginOut());
  const state = () => [core.AccountManager.state.isLogin, core.SPUtils.getHostToken() ?? ''];
  await expect.poll(() => other.evaluate(state)).toEqual([false, '']);
});
