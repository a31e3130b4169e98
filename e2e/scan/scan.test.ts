import type { Page } from 'playwright-core';
import { expect, onTestFinished, test } from 'vitest';
import { qrPicture } from '../../demo/scan/qr';
import { startDemo } from '../../demo/startDemo';
import { cameraWith } from '../support/cameraWith';
import { openApp } from '../support/phone';

/** The home page's scanner, with a code held before the camera. */
async function scan(codeOf: (api: string) => object) {
  const demo = await startDemo();
  onTestFinished(demo.close);
  const { args, remove } = await cameraWith(JSON.stringify(codeOf(demo.url)));
  onTestFinished(remove);
  const app = await openApp({ demo, args });
  // The camera is read as on phones with a graphics processor. The test browser has none, and the other journeys read frames.
  await app.page.evaluate(() => Reflect.deleteProperty(window, 'VideoFrame'));
  await app.page.getByLabel('扫一扫').tap();
  return app;
}

test('a code on a desktop computer signs that computer in', async () => {
  const path = '/api/account/desktop-login/7';
  const { demo, page, tap } = await scan(api => ({ code: 100, message: new URL(path, api).href }));
  await page.getByText('桌面版登录确认').waitFor();
  await tap(/^登录$/);
  await page.getByText('授权登录成功').waitFor();
  expect(demo.requests.filter(request => request.path === path)).toHaveLength(1);
});

test.each(['an HTML page', 'a redirect'])('%s does not count as a desktop sign-in', async answer => {
  const stranger = await startDemo();
  onTestFinished(stranger.close);
  const path = '/api/account/desktop-login/7';
  const { demo, page, tap } = await scan(api => ({ code: 100, message: new URL(path, api).href }));
  const redirect = { status: 302, location: new URL(path, stranger.url).href };
  demo.next(`GET ${path}`, answer === 'a redirect' ? redirect : { status: 200, text: '<p>请先登录 Wi-Fi' });
  await page.getByText('桌面版登录确认').waitFor();
  await tap(/^登录$/);
  await page.getByText('系统繁忙，请稍后重试').waitFor();
  expect(stranger.requests).toEqual([]);
});

test('a code that would send the account to a foreign server is refused', async () => {
  const stranger = await startDemo();
  onTestFinished(stranger.close);
  const { page } = await scan(() => ({ code: 100, message: `${stranger.url}api/account/desktop-login/7` }));
  await page.getByText('二维码错误').waitFor();
  await page.getByLabel('相机画面').waitFor({ state: 'detached' });
  expect(stranger.requests).toEqual([]);
});

test('the camera stops while another page is open, and does not read the same code again', async () => {
  const { demo, page, top } = await scan(() => ({
    code: 101,
    message: 'notice-1',
    tenantId: 'tenant-hengjing',
  }));
  const camera = page.getByLabel('相机画面');
  const isFilming = () =>
    camera.evaluate((video: HTMLVideoElement) => {
      const { srcObject } = video;
      return srcObject instanceof MediaStream && srcObject.getTracks()[0]!.readyState === 'live';
    });
  const seen = () =>
    demo.requests.filter(({ path }) => path === '/api/dimensional-code/get-parameter').length;

  await expect.poll(seen).toBe(1);
  await top().locator('h1').waitFor();
  expect(await isFilming()).toBe(false);

  await page.goBack();
  await expect.poll(isFilming).toBe(true);
  await page.waitForTimeout(1500);
  expect(seen()).toBe(1);
});

/** Its workers have no canvas, and it does not say that the user has left the chooser. */
async function becomeOldPhone(page: Page) {
  await page.addInitScript(() => Reflect.deleteProperty(Navigator.prototype, 'userActivation'));
  await page.addInitScript(() => Object.defineProperty(navigator, 'userAgent', { value: 'iPhone OS 15_4' }));
  await page.route('**/codeReader-*.js', async route => {
    const response = await route.fetch();
    await route.fulfill({ response, body: `delete self.OffscreenCanvas;${await response.text()}` });
  });
  await page.reload();
}

test.each(['a phone', 'an old iPhone'])('on %s a code is read from a picture', async phone => {
  const { page, demo } = await openApp();
  if (phone === 'an old iPhone') await becomeOldPhone(page);
  const paper = await page.context().newPage();
  const code = { code: 201, message: 'tenant-mingtai' };
  await paper.setContent(`<div style="width: 300px">${qrPicture(JSON.stringify(code))}</div>`);
  const picture = { name: 'code.png', mimeType: 'image/png', buffer: await paper.screenshot() };
  await paper.close();

  await page.getByLabel('扫一扫').tap();
  await page.getByText('没有找到可用的相机').waitFor();
  const openChooser = async () =>
    (await Promise.all([page.waitForEvent('filechooser'), page.getByLabel('从相册选择').tap()]))[0];
  if (phone === 'an old iPhone') await openChooser(); // and come back without a picture
  await (await openChooser()).setFiles(picture);
  await page.getByText('邀请加入').first().waitFor();
  const application = demo.requests.find(({ path }) => path === '/api/new-user-audit/create');
  expect(application).toMatchObject({ body: { tenantId: 'tenant-mingtai', isAdd: false } });
});
