import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { Frame } from 'playwright-core';
import { expect, onTestFinished, test } from 'vitest';
import { errorBody } from '../../demo/Api';
import { openApp } from '../support/phone';

interface WebFront {
  vuda: { call(name: string): Promise<unknown> };
}

/** Calls the app as the web pages do, and gives up if it does not answer. */
const ask = (frame: Frame, name: string) =>
  frame.evaluate(
    name =>
      Promise.race([
        (window as unknown as WebFront).vuda.call(name),
        new Promise(resolve => setTimeout(resolve, 1000, 'no answer')),
      ]),
    name,
  );

async function openAgreement({ tap, top }: Awaited<ReturnType<typeof openApp>>) {
  await tap('我的');
  await tap('设置');
  await tap('协议与政策');
  await tap('服务协议');
  const frame = await (await top().locator('iframe').elementHandle())!.contentFrame();
  await frame!.waitForURL('**/serviceAgreement');
  return frame!;
}

test('the back button goes through dialog, web page, page and home', async () => {
  const phone = await openApp();
  const { page, back, title, tap, top, doubleTap } = phone;
  const frame = await openAgreement(phone);
  await expect.poll(title).toBe('服务协议');
  await frame.evaluate(() => (document.title = '第二章'));
  await expect.poll(title).toBe('第二章');
  await frame.evaluate(() => location.assign('privacyPolicy'));
  await expect.poll(title).toBe('隐私政策');
  await back();
  await expect.poll(title).toBe('服务协议');
  await doubleTap(top().getByLabel('返回')); // closes one page
  await expect.poll(title).toBe('协议与政策');
  await back();
  await tap('隐私');
  await top().getByRole('switch').tap();
  await expect.poll(() => top().textContent()).toContain('确定关闭');
  for (const next of ['隐私', '设置']) {
    await back();
    await expect.poll(title).toBe(next);
  }
  await back();
  await expect.poll(() => page.locator('.layer').count()).toBe(1);
  expect(await top().textContent()).toContain('陈建国');
});

test.each(['with', 'without'])(
  'after a web page with its own history closes, every back press works, %s a list of entries',
  async list => {
    const phone = await openApp();
    const { page, back, title } = phone;
    if (list === 'without') {
      await page.addInitScript(() => Object.defineProperty(window, 'navigation', { value: undefined }));
      await page.reload();
    }
    const frame = await openAgreement(phone);
    for (const name of ['privacyPolicy', 'appAuthApplyAndUseSituationExplain']) {
      await frame.evaluate(next => location.assign(next), name);
      await frame.waitForURL(`**/${name}`);
    }
    await frame.evaluate(() => void (window as unknown as WebFront).vuda.call('goBack'));
    await expect.poll(title).toBe('协议与政策');
    await expect.poll(() => page.evaluate(() => history.state.mark)).toBe(3);
    await back();
    await expect.poll(title).toBe('设置');
    await back();
    await expect.poll(() => page.locator('.layer').count()).toBe(1);
  },
);

test('a web page of the platform learns who works with the app, a foreign page nothing', async () => {
  const phone = await openApp();
  const frame = await openAgreement(phone);
  const store = await phone.page.evaluate(() => ({ ...localStorage }));
  expect(await ask(frame, 'getHostToken')).toEqual({ hostToken: store.key_host_token });
  expect(await ask(frame, 'getUserInfo')).toMatchObject({ token: store.key_tenant_token, userInfo: 'null' });
  expect(await ask(frame, 'constructor')).toBeNull();

  const foreign = createServer((_, response) =>
    response
      .setHeader('content-type', 'text/html')
      .end(`<script src="${phone.demo.url}vuda-bridge.js"></script>`),
  );
  await new Promise<void>(resolve => foreign.listen(0, resolve));
  onTestFinished(() => void foreign.close());
  const address = `http://localhost:${(foreign.address() as AddressInfo).port}/`;
  await frame.evaluate(address => location.assign(address), address);
  await frame.waitForURL(address);
  expect(await ask(frame, 'getHostToken')).toBe('no answer');
});

test('a web page that failed without a network loads when the network returns', async () => {
  const { page, tap, top } = await openApp();
  await tap('我的');
  await tap('设置');
  await tap('协议与政策');
  await tap('服务协议');
  await page.goBack(); // its code is loaded now
  await page.context().setOffline(true);
  await tap('服务协议');
  await top().getByText('网络连接错误，请重试').waitFor();
  await page.context().setOffline(false);
  await top().frameLocator('iframe').getByText('服务内容').waitFor();
});

test('a web page that fails or does not come says so, and can be loaded again', async () => {
  const { page, tap, top } = await openApp();
  await page.clock.install();
  const address = '**/serviceAgreement';
  await tap('我的');
  await tap('设置');
  await tap('协议与政策');
  await page.route(address, route => route.abort('connectionrefused'));
  await tap('服务协议');
  await top().getByText('页面加载失败，请重试').waitFor();
  expect(await top().locator('iframe').count()).toBe(0);

  await page.route(address, () => {});
  await tap('重新加载');
  await top().locator('iframe').waitFor();
  await page.clock.fastForward(21_000);
  await top().getByText('页面加载超时，请重试').waitFor();

  await page.route(address, route =>
    route.fulfill({ status: 502, headers: { 'access-control-allow-origin': '*' } }),
  );
  await tap('重新加载');
  await top().getByText('页面加载失败，请重试').waitFor();

  // The page fails, but its server answers the app's own check: the user can still reload.
  await page.route(address, route =>
    route.request().method() === 'HEAD' ? route.continue() : route.abort(),
  );
  await tap('重新加载');
  await top().getByText('刷新').waitFor();
  await page.unrouteAll({ behavior: 'ignoreErrors' });
  await tap('刷新');
  await top().frameLocator('iframe').getByText('服务内容').waitFor();
  expect(await top().getByText('刷新').count()).toBe(0);
});

test('a phone that is held sideways shows more than a few rows', async () => {
  const { page, title } = await openApp();
  await expect.poll(title).toBe('消息');
  const size = () => page.evaluate(() => [innerWidth, innerHeight]);
  await page.setViewportSize({ width: 800, height: 360 });
  await expect.poll(size).toEqual([800, 360]);
  await page.setViewportSize({ width: 360, height: 800 });
  await expect.poll(size).toEqual([375, 834]); // scaled to the design
});

test('a picture that could not be sent leaves the web page as it was, and can be sent again', async () => {
  const phone = await openApp();
  const { demo, page, title } = phone;
  const frame = await openAgreement(phone);
  await frame.evaluate(() => location.assign('/approvalForm/pages/approvalDetails/approvalDetails'));
  await expect.poll(title).toBe('审批详情');
  const picture = await page.screenshot();
  async function sendPicture() {
    const chooser = page.waitForEvent('filechooser');
    await frame.getByText('选择照片').tap();
    await (await chooser).setFiles({ name: '现场.png', mimeType: 'image/png', buffer: picture });
  }
  demo.next('POST /api/approval/upload-attachment', { status: 500, json: errorBody('存储空间不足') });
  await sendPicture();
  await expect.poll(() => page.getByRole('status').textContent()).toBe('存储空间不足');
  await sendPicture();
  await expect.poll(() => frame.locator('#uploaded').textContent()).toMatch(/^picture：.+/);
});

test('a user who was removed from the organisation is told once, and signed out without a network too', async () => {
  const { demo, page, back, title, top, tap } = await openApp({ account: '13800000002' });
  await expect.poll(title).toBe('消息');
  const { organisation } = demo.api.people.users.find(({ phone }) => phone === '13800000002')!
    .organisations[0]!;
  demo.leave('13800000002', organisation.id);
  await top().getByLabel('扫一扫').tap();
  await expect.poll(() => top().textContent()).toContain('您已不在当前组织，请重新登录。');
  await back();
  demo.next('GET /api/account/logout', 'drop');
  await tap('确定');
  await expect.poll(() => top().getByPlaceholder(/密码/).count()).toBe(1);
  await expect.poll(() => page.locator('.layer').count()).toBe(1);
  expect(await page.evaluate(() => localStorage.key_host_token + localStorage.key_tenant_token)).toBe('');
});

test('a sign-in on a second phone ends the session on the first', async () => {
  const first = await openApp();
  await expect.poll(first.title).toBe('消息');
  const second = await openApp({ demo: first.demo });
  await expect.poll(second.title).toBe('消息');
  await first.top().getByLabel('扫一扫').tap();
  await expect.poll(() => first.page.getByRole('status').textContent()).toBe('当前账号已在其他设备登录');
  await expect.poll(() => first.top().getByPlaceholder(/密码/).count()).toBe(1);
});

test('a user without organisation sees messages and his own page', async () => {
  const { page, title } = await openApp({ account: '13800000003' });
  await expect.poll(title).toBe('消息');
  expect(await page.getByRole('navigation').getByRole('button').allTextContents()).toEqual(['消息', '我的']);
});
