import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { errorBody } from '../../demo/Api';
import { greyPhoto } from '../support/greyPhoto';
import { type App, openApp } from '../support/phone';

async function openForm({ page, top, tap }: App) {
  await page.getByRole('navigation').getByText('工作台').tap();
  await top().getByRole('button', { name: '外出登记' }).tap();
  await tap('新建');
}

/** Notes each text that is drawn on a picture from now on. */
async function textsOnPictures(page: Page) {
  await page.evaluate(() => {
    const pen = CanvasRenderingContext2D.prototype;
    const { fillText } = pen;
    document.title = '';
    pen.fillText = function (text, ...place) {
      document.title += text;
      fillText.call(this, text, ...place);
    };
  });
  return () => page.title();
}

test('a visit is registered with its stamped photo, though that could not be sent at first', async () => {
  const app = await openApp();
  const { demo, page, top, tap, title } = app;
  await page.context().grantPermissions(['geolocation']);
  await page.context().setGeolocation({ longitude: 120.614, latitude: 31.247 });
  const { release: findPlace } = demo.next('GET /v3/geocode/regeo', 'late');
  await openForm(app);
  await tap('外出办事');
  await top().getByText('客户拜访').tap();
  await tap('完成');
  await top().getByLabel('外出描述').fill('送样件');
  await tap('提交');
  await page.getByRole('status').getByText('请上传图片').waitFor();

  demo.next('POST /api/file/upload-picture', { status: 500, json: errorBody('存储空间已满') });
  await top().getByLabel('添加图片').tap();
  const chooser = page.waitForEvent('filechooser');
  await tap('打开相机拍照');
  const camera = await chooser;
  findPlace();
  await top()
    .getByText(/^江苏省/)
    .waitFor();
  const stamped = await textsOnPictures(page);
  await camera.setFiles(greyPhoto);
  await expect.poll(title).toBe('签到图片');
  await tap('保存');
  expect(await stamped()).toMatch(/江苏省/);
  await page.getByRole('status').getByText('存储空间已满').waitFor();
  await tap('提交');
  await page.getByRole('status').getByText('图片上传失败，请重试或删除').waitFor();

  await top().getByText('点击重试').tap();
  await top().getByLabel('查看图片').waitFor();
  await tap('提交');
  await expect.poll(title).toBe('外出登记');
  const created = demo.requests.filter(({ path }) => path === '/api/gooutregistration/create');
  expect(created).toMatchObject([{ body: { describe: '送样件', goOutRegistrationImages: [{}] } }]);
});

test('a form that opens without position and types can still be filled in, and links an approval', async () => {
  const app = await openApp();
  const { demo, page, top, tap, title, back } = app;
  demo.next('POST /api/gooutregistrationsetting/list', { status: 500, json: errorBody('服务器正在维护') });
  await openForm(app);
  await page.getByRole('status').getByText('服务器正在维护').waitFor();
  await tap('请选择外出类型');
  await tap('因公外出');
  await tap('完成');

  await top().getByText('请在浏览器或手机设置中允许定位').waitFor();
  await page.context().grantPermissions(['geolocation']);
  await page.context().setGeolocation({ longitude: 120.614, latitude: 31.247 });
  await tap('请在浏览器或手机设置中允许定位');
  await top()
    .getByText(/^江苏省/)
    .waitFor();

  await top().getByLabel('外出描述').fill('送样件');
  await tap('提交');
  await page.getByRole('status').getByText('请选择关联业务').waitFor();
  await top().getByText('请选择关联业务').tap();
  await tap('外出时长');
  await tap('确定');
  await top().getByText('陈建国的外出审批').waitFor();

  await back();
  await tap('取消');
  await top().getByRole('button', { name: '提交' }).dblclick();
  await expect.poll(title).toBe('外出登记');
  const created = demo.requests.filter(({ path }) => path === '/api/gooutregistration/create');
  expect(created.map(({ body }) => body)).toMatchObject([
    { typeName: '因公外出', correlationType: 1, correlationId: 'approval-1-0', describe: '送样件' },
  ]);
});

async function openFilledForm(app: App) {
  const { page, top } = app;
  await page.context().grantPermissions(['geolocation']);
  await page.context().setGeolocation({ longitude: 120.614, latitude: 31.247 });
  await openForm(app);
  await top()
    .getByText(/^江苏省/)
    .waitFor();
  await top().getByLabel('外出描述').fill('送样件');
}

test('a try without a line does not hide that the one before may have been saved', async () => {
  const app = await openApp();
  const { demo, page, press, said } = app;
  await openFilledForm(app);
  await page.context().setOffline(true);
  await press('提交');
  await said('网络连接错误，请重试');
  await page.context().setOffline(false);
  demo.next('POST /api/gooutregistration/create', 'lost');
  await press('提交');
  await said('刚才的提交可能已成功');
  await page.context().setOffline(true);
  await press('提交');
  await press('再提交一次');
  await page.waitForTimeout(300);
  expect(await page.getByRole('status').allInnerTexts()).toEqual([
    expect.stringContaining('刚才的提交可能已成功'),
  ]);
});

test('the next registration can be begun while the last one is still being sent', async () => {
  const app = await openApp();
  const { demo, top, press, opened } = app;
  await openFilledForm(app);
  const { release } = demo.next('POST /api/gooutregistration/create', 'late');
  await press('提交');
  await expect.poll(() => app.sent('/gooutregistration/create')).toHaveLength(1);
  await app.back();
  await press('确定');
  await opened('外出登记');
  await press('新建');
  await opened('新建外出登记');
  await top().getByLabel('外出描述').fill('取图纸');
  release();
  await app.said('提交成功');
  expect(await top().getByLabel('外出描述').inputValue()).toBe('取图纸');
});

test('back ends the waiting for a picker, and the form stays', async () => {
  const app = await openApp();
  const { demo, page, top, tap, title, back } = app;
  // Otherwise the notice about the missing permission may replace that of the server.
  await page.context().grantPermissions(['geolocation']);
  await page.context().setGeolocation({ longitude: 120.614, latitude: 31.247 });
  const types = 'POST /api/gooutregistrationsetting/list';
  demo.next(types, { status: 500, json: errorBody('服务器正在维护') });
  await openForm(app);
  await page.getByRole('status').getByText('服务器正在维护').waitFor();

  for (const goBack of [() => top().getByLabel('返回').tap(), back]) {
    demo.next(types, 'hang');
    const asked = app.sent('gooutregistrationsetting/list').length;
    await tap('请选择外出类型');
    await page.locator('.waiting').waitFor();
    await expect.poll(() => app.sent('gooutregistrationsetting/list').length).toBe(asked + 1);
    await goBack();
    await page.locator('.waiting').waitFor({ state: 'detached' });
    expect(await title()).toBe('新建外出登记');
  }
  await tap('请选择外出类型');
  await top().getByText('因公外出').waitFor();
});

test.each(['stays', 'leaves'])(
  'the user goes back while the form is sent and %s: the list is loaded again',
  async way => {
    const app = await openApp();
    const { demo, page, top, tap, title, back } = app;
    await page.context().grantPermissions(['geolocation']);
    await page.context().setGeolocation({ longitude: 120.614, latitude: 31.247 });
    let answer = () => {};
    const answered = new Promise<void>(resolve => (answer = resolve));
    await page.route('**/gooutregistration/create', route => answered.then(() => route.continue()));
    await openForm(app);
    await top().getByText('外出办事').waitFor();
    await top()
      .getByText(/^江苏省/)
      .waitFor();
    await top().getByLabel('外出描述').fill('送样件');
    await tap('提交');
    await back();
    await top().getByText('正在提交，离开后仍会继续').waitFor();
    if (way === 'leaves') await top().getByRole('button', { name: '确定' }).tap();

    answer();
    await page.getByRole('status').getByText('提交成功').waitFor();
    await expect.poll(title).toBe('外出登记');
    await page.getByText('正在提交').waitFor({ state: 'detached' });
    await expect.poll(() => demo.requests.at(-1)?.path).toBe('/api/gooutregistration/page-noauth');
  },
);

test('"我管理的" and a linked approval can be loaded again after a failure', async () => {
  const { demo, page, top, tap, routeOnce } = await openApp();
  const down = { status: 500, json: errorBody('服务器正在维护') };
  await page.getByRole('navigation').getByText('工作台').tap();
  demo.next('GET /api/hr/organization-units/user-master-organization-list', down);
  await top().getByRole('button', { name: '外出登记' }).tap();
  await tap('重新加载');
  await top().getByRole('tab', { name: '我管理的' }).waitFor();

  await routeOnce('**/gooutregistration/*', route => route.fulfill(down));
  await tap('因公外出');
  await top().getByRole('tab', { name: '关联业务' }).tap();
  await tap('重新加载');
  await top().getByText('重新加载').waitFor({ state: 'detached' });
  await top().getByText('陈建国').last().waitFor();
});
