import { expect, test } from 'vitest';
import { type App, openApp } from '../support/phone';
import { addProducts, chooseCustomer, chooseOnWheel } from './productSteps';

const toTab = ({ top }: App, name: string) => top().getByRole('navigation').getByText(name).tap();

/** Each figure by its title, once all have arrived. */
async function figuresOf({ top }: App) {
  await expect.poll(() => top().locator('section[aria-busy=false]').count()).toBe(5);
  const labels = await top()
    .locator('section button[aria-label]')
    .evaluateAll(all => all.map(one => one.ariaLabel!));
  return Object.fromEntries(labels.map(label => label.split('，'))) as Record<string, string>;
}

async function openDashboard(app: App) {
  await app.openTile('客户管理');
  await app.opened('客户管理工作台');
  await toTab(app, '仪表盘');
}

async function addCustomerVisitAndOpportunity(app: App) {
  const { page, top, tap, press, opened } = app;
  await press('新增负责客户');
  await top().getByRole('textbox', { name: '客户名称' }).fill('苏州远山机器人有限公司');
  await press('提交');
  await opened('客户详情');
  await app.back();

  await press('新增拜访记录');
  await app.row('客户名称').tap();
  await opened('选择客户');
  await top().getByPlaceholder('搜索').fill('苏州远山');
  await tap('苏州远山机器人有限公司');
  await press('确认');
  await top().getByLabel('拜访内容').fill('初次拜访');
  await top().getByLabel('添加图片').tap();
  const chooser = page.waitForEvent('filechooser');
  await tap('打开相机拍照');
  await (await chooser).setFiles({
    name: 'photo.png',
    mimeType: 'image/png',
    buffer: await page.screenshot(),
  });
  await opened('签到图片');
  await tap('保存');
  await top().getByLabel('查看图片').waitFor();
  await press('提交');
  await opened('客户管理工作台');

  await press('新增销售商机');
  await chooseCustomer(app, '苏州远山');
  await top().getByLabel('商机名称').fill('一期夹具');
  await app.row('预计成交日期').tap();
  await press('完成');
  await addProducts(app, '伺服电机');
  await press('提交');
  await opened('客户管理工作台');
}

test('every figure opens a list with that total, and a new customer, visit and opportunity are counted', async () => {
  const app = await openApp();
  const { page, top, press, opened, back } = app;
  await page.context().grantPermissions(['geolocation']);
  await page.context().setGeolocation({ longitude: 120.614, latitude: 31.247 });
  await openDashboard(app);
  const before = await figuresOf(app);
  await toTab(app, '工作台');
  await addCustomerVisitAndOpportunity(app);
  await toTab(app, '仪表盘');
  await app.pullDown();
  await expect.poll(() => app.sent('/sales-brief')).toHaveLength(2);
  const figures = await figuresOf(app);
  for (const title of ['我负责客户数', '新增客户数量', '拜访次数/客户数', '进行中商机数', '销售商机数(个)'])
    expect(Number.parseInt(figures[title]!, 10), title).toBe(Number.parseInt(before[title]!, 10) + 1);

  expect(Object.keys(figures)).toHaveLength(34);
  for (const [title, value] of Object.entries(figures)) {
    await press(`${title}，${value}`);
    const isAmount = /额|^计划/.test(title);
    const total = isAmount ? '\\d+' : Number.parseInt(value, 10);
    await opened(new RegExp(` \\(${total}\\)$`));
    await top().locator('h3').first().waitFor();
    if (title === '一周到两周未拜访') {
      await app.tap(/拜访次数：[1-9]/);
      await top()
        .getByRole('tab', { name: /^跟进记录\(\d+\)$/ })
        .waitFor();
      await back();
      await opened(/^一周到两周未拜访/);
    }
    await back();
    await opened('仪表盘');
  }
}, 180_000);

test('other people and another time, and a section that fails says so', async () => {
  const app = await openApp();
  const { demo, top, tap, press, opened, bodies } = app;
  await openDashboard(app);
  const own = await figuresOf(app);

  await press('选择组织，本人');
  await press('选部门');
  await opened('选择部门');
  await press('取消');
  await press('选择组织，本人');
  await press('选员工');
  await press('销售部');
  await top().locator('[aria-pressed=false]').first().tap();
  await top().locator('[aria-pressed=false]').first().tap();
  demo.next('POST /api/home/remind', 'drop');
  await press('确定选择');
  await app.button('选择组织，2个员工').waitFor();
  expect((await figuresOf(app)).合同已到期).toBe('--');
  expect(bodies('/home/remind')).toHaveLength(2);
  await press('重新加载');
  await app.button(/^合同已到期，\d/).waitFor();
  const { userIds } = bodies('/home/remind').at(-1)!;
  const { users } = bodies('/performance-target-statistics').at(-1)!;
  expect(userIds).toHaveLength(2);
  expect(new Set(users.map(({ userId }: { userId: string }) => userId))).toEqual(new Set(userIds));

  await press(/^选择组织/);
  await press('选部门');
  await tap('销售部');
  await tap('生产部');
  await press('确定选择');
  await app.button('选择组织，10个部门').waitFor();

  // The late answer for the former scope changes nothing.
  await figuresOf(app);
  const { release } = demo.next('POST /api/home/sales-brief', 'late');
  await press('选择时间范围，本月');
  await press('上月');
  await press(/^选择组织/);
  await press('本人');
  await press('选择时间范围，上月');
  await press('本月');
  await app.button('选择时间范围，本月').waitFor();
  release();
  expect(await figuresOf(app)).toEqual(own);

  // Another basis asks for the targets alone.
  const briefCount = bodies('/sales-brief').length;
  await press('按订单创建时间');
  await chooseOnWheel(app, '按回款时间');
  await expect
    .poll(() => bodies('/performance-target-statistics').at(-1))
    .toMatchObject({ performanceTargetStatisticsNode: 2 });
  expect(bodies('/sales-brief')).toHaveLength(briefCount);
});

test('the dashboard starts with the saved scope, and also if that cannot be loaded', async () => {
  const app = await openApp();
  const { demo, press, opened, bodies } = app;
  const saved = { user: { key: 0, data: null }, time: { key: 0 } };
  demo.next('GET /api/setting/value', { status: 200, json: saved });
  const { release } = demo.next('POST /api/home/sales-brief', 'late');
  await openDashboard(app);
  await app.button('选择组织，全公司').waitFor();
  await app.button('选择时间范围，今天').waitFor();

  // A figure opens its list before it has arrived.
  await press('新增客户数量，--');
  await opened(/^新增客户数量 \([1-9]/);
  expect(bodies('/add-customer-list')).toMatchObject(bodies('/sales-brief'));
  release();
  await app.back();
  await opened('仪表盘');
  await press('返回');

  demo.next('GET /api/setting/value', { status: 500 });
  await openDashboard(app);
  await app.button('选择组织，本人').waitFor();
  await app.button(/^新增客户数量，\d/).waitFor();

  const figures = await figuresOf(app);
  const target = () => app.top().getByRole('group', { name: '本月目标' }).textContent();
  const before = await target();

  // Empty answers change nothing.
  for (const name of ['my-data', 'sales-brief', 'performance-target-statistics'])
    demo.next(`POST /api/home/${name}`, { status: 200, text: '' });
  await app.pullDown();
  await expect.poll(() => bodies('/sales-brief')).toHaveLength(3);
  expect(await figuresOf(app)).toEqual(figures);
  expect(await target()).toBe(before);
  expect(await app.top().getByText(/失败/).count()).toBe(0);
});
