import { expect, test } from 'vitest';
import { type App, openApp } from '../support/phone';

async function openList(app: App, title: string) {
  await app.openTile('客户管理');
  await app.tap(title);
  await app.opened(title);
}

async function openCustomer({ search, tap, opened, button }: App, name: string) {
  await search(name);
  await tap(name);
  await opened('客户详情');
  await button('更多').waitFor();
}

/** Chooses an action behind 更多. */
async function choose({ press }: App, action: string) {
  await press('更多');
  await press(action);
}

const tick = ({ top }: App, name: string) => top().getByRole('checkbox', { name }).first().tap();

test('a new customer gets a free number when its own was taken, and an edit sends every value back', async () => {
  const app = await openApp();
  const { top, tap, press, row, said, opened, bodies, demo } = app;
  const field = (label: string) => top().getByRole('textbox', { name: label });
  await openList(app, '我负责的客户');
  await press('新建');
  await expect.poll(() => field('客户编号').inputValue()).toBe('KH-0001');
  await press('提交');
  await said('请输入客户名称');
  await field('客户名称').fill('苏州远山机器人有限公司');
  await top().getByPlaceholder('请输入电话').fill(' 051268001234 ');

  await row('详细地址').tap();
  await top().getByPlaceholder('搜索地址或地点').fill('火车站');
  await tap('苏州火车站');
  await press('确定');
  await top().getByText('江苏省 - 苏州市 - 姑苏区').waitFor();

  // The second choice begins with the first one. A late answer for another role is not shown.
  await row('参与人').tap();
  await tick(app, '林晓燕');
  await tick(app, '赵敏');
  const { release } = demo.next('GET /api/crm/role/groups/users/role-service', 'late');
  await tap('售后与技术支持');
  await tap('实习生');
  await top().getByText('暂无数据').waitFor();
  release();
  await app.page.waitForTimeout(300);
  expect(await top().getByRole('checkbox').count()).toBe(0);
  await press('确定');
  await row('参与人').tap();
  await tick(app, '赵敏');
  await press('确定');

  await row('客户行业').tap();
  expect(await app.button('完成').isDisabled()).toBe(true);
  await top().getByPlaceholder('搜索客户分类').fill('机器人');
  await tap('工业机器人');
  await press('完成');
  await row('客户标签').tap();
  await tick(app, '月结');
  await tick(app, '重点跟进');
  await press('完成');
  await field('注册资本（万元）').fill('12.3456');

  // Somebody else saves a customer with the same number first.
  const other = await openApp({ demo, account: '13800000002' });
  await openList(other, '我负责的客户');
  await other.press('新建');
  await other.top().getByRole('textbox', { name: '客户名称' }).fill('太仓海岸阀门厂');
  await other.press('提交');
  await other.opened('客户详情');

  await press('提交');
  await opened('客户详情');
  const saved = bodies('/customermaster/create-info').map(({ customer }) => customer);
  expect(saved.map(({ customerNo }) => customerNo)).toEqual(['KH-0001', 'KH-0001', 'KH-0002']);
  const { customerTags, isAllowEditTaxRate, ...created } = saved[2];
  expect([isAllowEditTaxRate, customerTags]).toEqual([
    true,
    [
      { tagId: 'customer-tag-3', tag: '月结' },
      { tagId: 'customer-tag-1', tag: '重点跟进' },
    ],
  ]);
  expect(created).toMatchObject({
    countyId: '320508',
    longitude: '120.610700',
    categoryId: 'customer-category-010101',
    creationMoney: '12.3456',
    masterUserId: 'user-01',
    customerPhones: [{ phoneNumber: '051268001234' }],
    customerParticipants: [{ userId: 'user-02', userName: '林晓燕' }],
  });

  await choose(app, '编辑');
  await opened('编辑客户');
  await press('提交');
  await said('编辑成功');
  expect(bodies(/customermaster\/update/)).toEqual([
    {
      ...created,
      longitude: '120.6107',
      latitude: '31.3293',
      customerTags: [
        { id: 'customer-tag-3', tagName: '月结' },
        { id: 'customer-tag-1', tagName: '重点跟进' },
      ],
    },
  ]);
  await opened('客户详情');
  await app.back();
  await opened('我负责的客户');
  await top().getByText('苏州远山机器人有限公司').waitFor();

  // The list is read again after the page of the new customer, also if that page opens at once.
  await press('新建');
  await field('客户名称').fill('昆山半日模具厂');
  await press('提交');
  await opened('客户详情');
  await choose(app, '删除');
  await press('确定');
  await opened('我负责的客户');
  await top().getByText('苏州远山机器人有限公司').waitFor();
  await expect.poll(() => top().getByText('昆山半日模具厂').count()).toBe(0);
});

test('a customer is released, claimed from the pool, counter-reviewed with a second yes and reviewed', async () => {
  const app = await openApp();
  const { top, tap, press, said, opened, bodies, sent, demo, back } = app;
  const name = '合肥德丰电器有限公司';
  await openList(app, '我负责的客户');
  await openCustomer(app, name);

  await choose(app, '添加参与人');
  await press('确定');
  await opened('客户详情');
  await choose(app, '删除');
  await press('确定');
  await said('该客户已被联系人引用，不能删除');
  expect(sent('/add-participant')).toEqual([]);

  // The answer is lost, but the page shows what the server has done.
  demo.next('POST /api/customermaster/add-participant', 'lost');
  await choose(app, '添加参与人');
  await tick(app, '孙丽华');
  await press('确定');
  await top().getByText('孙丽华').first().waitFor();

  // A participant can be removed, although no role lists them any more.
  demo.next('GET /api/crm/role/groups/public-all', { status: 200, json: { items: [] } });
  await choose(app, '删除参与人');
  await tick(app, '孙丽华');
  await press('确定');
  await said('删除成功');
  await expect.poll(() => top().getByText('孙丽华').count()).toBe(0);

  // The customer may have left this view. So its page closes, and the list shows where it is.
  demo.next('POST /api/customermaster/release', 'lost');
  await choose(app, '释放到公海');
  await press('确定');
  await opened('我负责的客户');
  await top().getByText('暂无数据').waitFor();
  await back();
  await tap('客户公海池');
  await openCustomer(app, name);
  await choose(app, '从公海移除');
  await said('"全部"公海客户分组为系统默认分组,不可从该组移除客户');
  await choose(app, '添加至其它公海');
  await tap('华东公海');
  await press('确定');
  await opened('客户公海池');
  expect(bodies('/add-customer')).toEqual([{ customerIds: ['customer-2'], groupIds: ['pool-2'] }]);

  await tap(name);
  const { release } = demo.next('POST /api/customersea/receive', 'late');
  await app.doubleTap(app.button('领取'));
  release();
  await said('领取成功');
  await opened('客户公海池');
  expect(bodies('/receive')).toEqual([['customer-2']]);

  await back();
  await tap('我管理的客户');
  await openCustomer(app, name);
  await choose(app, '反审');
  await top().getByText('该客户已有销售订单，是否继续反审？').waitFor();
  await press('确定');
  await said('反审成功');
  expect(bodies('/customermanage/re-approval')).toEqual([
    { id: 'customer-2' },
    { id: 'customer-2', isContinue: true },
  ]);
  await choose(app, '审核');
  await press('确定');
  await said('审核成功');
  await tap('客户信息');
  await top().getByText('已审核').first().waitFor();
});

test('an organisation with approvals offers 发起审批, and reads the customer again afterwards', async () => {
  const app = await openApp({ organisation: 1 });
  const { top, press, button, opened, sent } = app;
  await openList(app, '客户公海池');
  await press('新建');
  await top().getByRole('textbox', { name: '客户名称' }).fill('宁波北仑港机配件厂');

  // The answer is lost, but the customer is saved. The form warns of that.
  app.demo.next('POST /api/customersea/create-info', 'lost');
  await press('提交');
  await app.said(/可能已成功/);
  expect(sent('/create-info')[0]!.body.customer).not.toHaveProperty('masterUserId');
  await app.back();
  await press('确定');
  await opened('客户公海池');
  // The customer is shown before the setting for approvals has come.
  const setting = app.demo.next('GET /api/setting/value', 'late');
  await openCustomer(app, '宁波北仑港机配件厂');
  await press('更多');
  await button('删除').waitFor();
  expect(await button(/审/).count()).toBe(0);
  await app.back();
  const answer = app.page.waitForResponse(/setting\/value/);
  setting.release();
  await answer;

  await press('更多');
  await button('发起审批').waitFor();
  expect(await button('审核').count()).toBe(0);
  await press('发起审批');
  const address = new URL((await top().locator('iframe').getAttribute('src'))!);
  const customerId = address.searchParams.get('customerId');
  expect(address.searchParams.get('businessType')).toBe('0');
  expect(sent(`/customersea/${customerId}`)).toHaveLength(1);
  await app.back();
  await expect.poll(() => sent(`/customersea/${customerId}`)).toHaveLength(2);
});
