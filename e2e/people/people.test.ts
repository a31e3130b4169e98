import { expect, test } from 'vitest';
import { errorBody } from '../../demo/Api';
import { openApp } from '../support/phone';

async function openDirectory() {
  const app = await openApp();
  await app.page.getByRole('navigation').getByText('通讯录').tap();
  await app.tap('组织架构');
  const way = () => app.top().getByRole('group', { name: '部门层级' });
  return { ...app, way };
}

test('an employee is found in the tree of departments, and the breadcrumb leads back', async () => {
  const { page, top, tap, title, back, way } = await openDirectory();
  for (const unit of ['生产部', '一号厂区', '机加车间', '数控工段', '数控甲班']) {
    await tap(unit);
    await expect.poll(title).toBe(unit);
  }
  await tap('操作工');
  await top().getByText('入职日期').waitFor();
  await top().getByText('数控甲班').waitFor();
  await back();

  await way().getByText('一号厂区').tap();
  await expect.poll(title).toBe('一号厂区');
  expect(await way().textContent()).toBe('通讯录苏州恒精机械有限公司生产部一号厂区');
  await way().getByText('通讯录').tap();
  await expect.poll(() => page.locator('.layer').count()).toBe(1);
  expect(await title()).toBe('通讯录');
});

test('an employee is found by search and called; a slow or failed answer does not replace a newer one', async () => {
  const { demo, page, top, tap, way } = await openDirectory();
  const search = 'POST /api/app-employee/search-employee';
  const field = top().getByPlaceholder('搜索');
  const searches = () => demo.requests.filter(({ path }) => path.endsWith('search-employee'));

  demo.next(search, { status: 200, json: { organizationList: [], employeeList: [] }, after: 1500 });
  await field.fill('林');
  await expect.poll(() => searches().length).toBe(1);
  await field.fill('林晓');
  await top().getByText('林晓燕').waitFor();
  await page.waitForTimeout(1500);
  await field.press('Enter');
  expect(await way().count()).toBe(0); // the department would show its way

  demo.next(search, { status: 500, json: errorBody('搜索服务不可用') });
  await field.fill('林晓燕');
  await page.getByRole('status').getByText('搜索服务不可用').waitFor();
  expect(await way().count()).toBe(0);
  await tap('林晓燕');

  await top().getByText('13800000002').waitFor();
  const browser = await page.context().newCDPSession(page);
  await browser.send('Page.enable');
  const dialled = new Promise<string>(done => {
    browser.on('Page.frameRequestedNavigation', ({ url }) => done(url));
    browser.on('Page.windowOpen', ({ url }) => done(url));
  });
  await top().getByLabel('拨打电话').tap();
  expect(await dialled).toBe('tel:13800000002');
});
