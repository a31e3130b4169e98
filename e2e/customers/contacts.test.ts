import { expect, test } from 'vitest';
import { type App, openApp } from '../support/phone';

async function openList({ openTile, tap, press, opened }: App, title: string) {
  await openTile('客户管理');
  await tap(/^菜单$/);
  await press(title);
  await opened(title);
}

test('a contact keeps a lunar birthday, gets a follow-up, and is deleted only without one', async () => {
  const app = await openApp();
  const { demo, top, tap, press, row, said, opened, bodies, back } = app;
  await openList(app, '联系人');
  // The first tab is a list that loads by itself. The contact must be loadable again from there.
  demo.next('GET /api/contactperson/get-info/contact-5', 'drop');
  await tap('冯雅琴');
  await opened('联系人详情');
  await press('重新加载');
  await press('编辑');
  await opened('编辑联系人');
  await top().getByText('1982-02-30').waitFor();

  await press('新增');
  await press('提交');
  await said('请输入联系信息');
  await top().getByLabel('联系人号码').last().fill('139');
  await press('提交');
  await said('联系人信息3，手机格式不正确');
  await top().getByLabel('联系人号码').last().fill('13912345678');
  await row('威望').tap();
  await tap('完成');
  await press('提交');
  await opened('联系人详情');
  expect(bodies('/contactperson/update')).toMatchObject([
    { birthdayType: 2, birthYear: 1982, birthMonth: 2, birthDay: 30, dept: '技术部', prestige: '说话算数' },
  ]);
  await top()
    .getByText(/13912345678$/)
    .waitFor();

  await press('+跟进记录');
  await opened('新建跟进记录');
  await top().getByLabel('跟进内容').fill('祝生日快乐');
  await press('提交');
  await opened('联系人详情');
  await top().getByText('祝生日快乐').waitFor();
  await tap('联系人信息');
  await top().getByText('说话算数').waitFor();
  await press('删除');
  await press('确定');
  await said('不允许删除');
  await back();

  // After a lost answer the list shows that the contact is gone.
  await tap('郑婉婷');
  demo.next('DELETE /api/contactperson/delete', 'lost');
  await press('删除');
  await press('确定');
  await opened('联系人');
  await expect.poll(() => top().getByText('郑婉婷').count()).toBe(0);
});

test('an address loses the consignee of another customer, and nothing by going back', async () => {
  const app = await openApp();
  const { demo, top, tap, press, row, said, opened, bodies, back } = app;
  const phone = () => top().getByLabel('手机号码').inputValue();
  async function choose(label: string, search: string, button: string) {
    await row(label).tap();
    await opened(/^选择/);
    await top().getByPlaceholder('搜索').fill(search);
    await top().getByRole('heading', { name: search }).first().tap();
    await press(button);
    await opened('新建收货地址');
  }

  await openList(app, '客户收货地址');
  await press('新建');
  await row('收货人姓名').tap();
  await said('请先选择客户');
  await choose('关联客户', '杭州联创', '确认');
  await choose('收货人姓名', ' 周立群 ', '确定');
  for (const label of ['关联客户', '收货人姓名']) {
    await row(label).tap();
    await opened(/^选择/);
    await back();
    await opened('新建收货地址');
  }
  expect(await phone()).toBe('13805121000');

  await choose('关联客户', '昆山精密', '确认');
  expect(await phone()).toBe('');
  await press('提交');
  await said('请选择收货人');
  await row('收货人姓名').tap();
  await tap('电话');
  await press('确定');
  await press('提交');
  await said('请选择省市区');
  await tap('请选择省市区');
  await tap('完成');
  await top().getByLabel('详细地址').fill('前进东路88号');
  const { release } = demo.next('POST /api/receiveAddress', 'late');
  await app.doubleTap(app.button('提交'));
  release();
  await opened('客户收货地址');

  await tap('前进东路88号');
  await opened('收货地址详情');
  await press('编辑');
  await opened('编辑收货地址');
  await press('提交');
  await opened('收货地址详情');
  const [created, ...edited] = bodies(/\/receiveAddress(\/address-\d+)?$/).filter(Boolean);
  expect(created).toMatchObject({ customerId: 'customer-4', customerAddressType: 0, country: '中国' });
  expect(edited).toEqual([created]);

  await press('删除');
  await press('确定');
  await opened('客户收货地址');
  await expect.poll(() => top().getByText('前进东路88号').count()).toBe(0);
});

test('after a lost answer, the list beneath the form shows that the contact was saved', async () => {
  const app = await openApp();
  const { demo, top, tap, press, row, said, opened, back } = app;
  await openList(app, '联系人');
  await press('新建');
  await row('客户名称').tap();
  await tap('合肥德丰');
  await press('确认');
  await top().getByLabel('联系人姓名').fill('顾明远');
  await top().getByLabel('联系人号码').fill('13912345678');
  demo.next('POST /api/contactperson/create', 'lost');
  await press('提交');
  await said('刚才的提交可能已成功');
  await back();
  await press('确定');
  await opened('联系人');
  await top().getByText('顾明远').waitFor();
});

test('calls are filtered, and the remark on a call stays in its field until it is saved', async () => {
  const app = await openApp();
  const { demo, top, tap, press, said, opened, sent } = app;
  await openList(app, '通话记录');
  await press('筛选');
  await top().getByPlaceholder('请输入所属客户').fill(' 合肥 ');
  await tap(/^已接通$/);
  await top().getByLabel('大于等于', { exact: true }).fill('100');
  await press('确定');
  await expect
    .poll(() => sent('/callrecord/page').at(-1)?.body)
    .toMatchObject({
      customName: '合肥',
      connectStatus: 2,
      startduration: 100,
      endduration: null,
      userId: [],
    });

  await tap('2分12秒');
  await opened('通话记录详情');
  await press('备注');
  await press('确认');
  await said('备注不能为空');

  await top().getByRole('textbox').fill('交期 & 价格\n周五回电');
  demo.next('PUT /api/callrecord/update/call-1', 'drop');
  await press('确认');
  await expect.poll(() => sent('/callrecord/detail/call-1').length).toBe(2);
  await press('确认');
  await said('修改成功');
  await expect.poll(() => top().getByText('交期 & 价格').innerText()).toBe('交期 & 价格\n周五回电');
});
