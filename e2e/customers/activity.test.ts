import { expect, test } from 'vitest';
import { errorBody } from '../../demo/Api';
import { greyPhoto } from '../support/greyPhoto';
import { type App, openApp } from '../support/phone';

const CUSTOMER = /^杭州联创/;

async function chooseCustomer({ tap, top, press, row, opened }: App, name: string) {
  await row('客户名称').tap();
  await opened('选择客户');
  await top().getByPlaceholder('搜索').fill(name);
  await tap(new RegExp(`^${name}.`));
  await press('确认');
}

test('a visit with a photo and a contact that is made on the way, then a comment', async () => {
  const app = await openApp();
  const { demo, page, top, tap, press, said, opened, bodies, back } = app;
  await page.context().grantPermissions(['geolocation']);
  await page.context().setGeolocation({ longitude: 120.614, latitude: 31.247 });
  // The first request for the limit is lost. The tap on the place asks again.
  demo.next('GET /api/rule-setting/reminder-visit-info', 'drop');
  const rule = { positionSwitch: 'TRUE', positionRange: '100' };
  demo.next('GET /api/rule-setting/reminder-visit-info', { status: 200, json: rule });
  await app.openTile('拜访记录');
  await opened('拜访记录');
  await press('新建');
  await opened('新建拜访记录');
  await top()
    .getByText(/^江苏省/)
    .waitFor();
  await top().getByLabel('拜访内容').fill(' 送样件，确认了交期 ');
  await press('提交');
  await said('请上传拜访图片');

  await top().getByLabel('添加图片').tap();
  const chooser = page.waitForEvent('filechooser');
  await tap('打开相机拍照');
  await (await chooser).setFiles(greyPhoto);
  await opened('签到图片');
  await tap('保存');
  await top().getByLabel('查看图片').waitFor();

  await press('新增');
  await said('请先选择客户');
  await chooseCustomer(app, '杭州联创');

  // The new contact can't be read back. It is saved all the same, so its form closes.
  await press('新增');
  await opened('新建联系人');
  await top().getByLabel('联系人姓名').fill('顾明远');
  await top().getByLabel('联系人号码').fill('13912345678');
  const { release } = demo.next('POST /api/contactperson/create', 'late');
  demo.next('GET /api/contactperson/get-info/contact-2001', 'drop');
  await app.doubleTap(app.button('提交'));
  release();
  await opened('新建拜访记录');
  await top().getByText('顾明远').waitFor();
  expect(app.sent('/get-info/contact-2001')).toHaveLength(1);
  expect(bodies('/contactperson/create')).toHaveLength(1);

  // The visit may be moved, but not further than the organisation allows.
  await tap(/^江苏省/);
  await opened('定位微调');
  await top().locator('.leaflet-container').waitFor();
  await app.tapsCount();
  await page.touchscreen.tap(30, 180);
  await said('超出范围');
  await page.touchscreen.tap(220, 350);
  await press(/^确[认定]/);
  await opened('新建拜访记录');

  await press('提交');
  await opened('拜访记录');
  const [visit] = bodies('/visitrecord/create');
  expect(visit).toMatchObject({
    customerBaseInfoId: 'customer-1',
    visitContactss: [{ userId: 'contact-2001', userName: '顾明远' }],
    visitContent: '送样件，确认了交期',
    longitude: expect.stringMatching(/^120\.\d{6}$/),
    pictureCollection: expect.stringMatching(/./),
    typeName: '外出办事',
  });

  await tap('送样件，确认了交期');
  await opened('拜访记录详情');
  await tap('评论记录');
  await top().getByText('暂无评论').waitFor();
  // The keyboard takes half of the screen. The field and its button stay in sight.
  const whole = page.viewportSize()!;
  await page.setViewportSize({ ...whole, height: 320 });
  await top().getByLabel('评论').fill('下周再去一次');
  await expect.poll(() => top().getByText('客户', { exact: true }).isVisible()).toBe(false);
  const { y, height } = (await app.button('发送').boundingBox())!;
  expect(y + height).toBeLessThan(320);
  await page.setViewportSize(whole);
  // What is typed while the comment is being sent is the next one.
  const sending = demo.next('POST /api/visitrecord/create-comment', 'late');
  await press('发送');
  await top().getByLabel('评论').focus();
  await page.keyboard.insertText('带上合同');
  sending.release();
  await said('评论发送成功');
  await expect.poll(() => top().getByLabel('评论').inputValue()).toBe('带上合同');
  await back();
  await top()
    .getByText(/确定离开吗？$/)
    .waitFor();
  await press('取消');
  await top().getByLabel('评论').fill('');

  // An edit without a change sends the same visit.
  await press('编辑');
  await opened('编辑拜访记录');
  await press('提交');
  await opened('拜访记录详情');
  expect(bodies(/visitrecord\/update/)).toEqual([
    {
      ...visit,
      visitDateTime: expect.stringContaining(visit.visitDateTime.slice(0, 19)),
      longitude: String(Number(visit.longitude)),
      latitude: String(Number(visit.latitude)),
    },
  ]);
  await back();
  await opened('拜访记录');
  await top().getByText('评论次数：1').first().waitFor();
});

test('a follow-up keeps what belongs to its customer, and a lost answer is not called a failure', async () => {
  const app = await openApp();
  const { demo, top, tap, press, row, said, opened, bodies, back } = app;
  await app.openTile('跟进记录');
  await opened('跟进记录');
  await press('新建');
  await opened('新建跟进记录');
  await top().getByLabel('跟进内容').fill('催了合同');
  await chooseCustomer(app, '杭州联创');

  await row('关联联系人').tap();
  await opened('选择联系人');
  await tap('周立群');
  await tap('吴晓峰');
  await press('确定');
  await row('关联业务').tap();
  await tap(/^合同$/);
  await tap('完成');
  await press('提交');
  await said('请选择合同');
  await row('合同').tap();
  await opened('选择合同');
  await tap(/^XSHT-/);
  await press('确认');

  // Going back from a picker changes nothing, and neither does the same customer.
  for (const label of ['客户名称', '合同', '关联联系人']) {
    await row(label).tap();
    await opened(/^选择/);
    if (label === '关联联系人') await tap('郑婉婷');
    await back();
    await opened('新建跟进记录');
  }
  await tap(CUSTOMER);
  await press('确认');
  await opened('新建跟进记录');

  demo.next('POST /api/followuplog/create', 'lost');
  await press('提交');
  await said('刚才的提交可能已成功');
  expect(bodies('/followuplog/create')).toMatchObject([
    {
      followUpLogContactss: [{ userName: '周立群' }, { userName: '吴晓峰' }],
      businessType: 2,
      businessNum: expect.stringMatching(/^XSHT-/),
      followUpWay: 1,
    },
  ]);

  await chooseCustomer(app, '合肥德丰');
  await top().getByText('请选择联系人').waitFor();
  expect(
    await top()
      .getByText(/^XSHT-/)
      .count(),
  ).toBe(0);
  await row('关联业务').tap();
  await tap(/^订单$/);
  await tap('完成');
  await row('订单').tap();
  await opened('选择订单');
  await tap(/^XSDD-/);
  await press('确认');
  await press('提交');
  await press('再提交一次'); // the first one may have been saved
  await opened('跟进记录');

  await tap('催了合同');
  await opened('跟进记录详情');
  await top()
    .getByText(/^\(订单\)XSDD-/)
    .waitFor();
  demo.next('DELETE /api/followuplog/delete', { status: 403, json: errorBody('没有删除权限') });
  for (const message of ['没有删除权限', '删除成功']) {
    await press('删除');
    await press('确定');
    await said(message);
  }
  await opened('跟进记录');
  await expect.poll(() => top().getByText('催了合同').count()).toBe(1);

  // The red number goes when the comments were read.
  const unread = () => top().locator('header .bg-danger').count();
  const before = await unread();
  await top().locator('header .bg-danger').first().tap();
  await opened('跟进记录详情');
  await top().getByRole('tab', { name: '评论记录 2' }).tap();
  await top().getByRole('tab', { name: '评论记录', exact: true }).waitFor();
  await back();
  await opened('跟进记录');
  await expect.poll(unread).toBe(before - 1);
});

test('a notification of the other organisation opens its visit with pictures', async () => {
  const app = await openApp();
  const { demo, top, tap, press, button, said, opened, sent } = app;
  const values = { tenantId: 'tenant-hairui', tenantName: '宁波海锐', businessData: { id: 'visit-3' } };
  demo.raise('13800000001', 'CRMVisitRecordNotification', values);
  await app.page.reload();
  await tap('客户管理助手');
  await tap('拜访记录评论');
  await opened('拜访记录详情');
  await button('删除').waitFor();
  expect(await button('编辑').count()).toBe(0);

  await tap('图片');
  const picture = top().locator('img').first();
  expect(await picture.getAttribute('src')).toMatch(/crm-blob\/get-picture\/.*__tenant=tenant-hairui$/);
  await expect
    .poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth))
    .toBeGreaterThan(0);

  await tap('评论记录');
  await top().getByText('客户对报价有疑问').waitFor();
  await top().getByLabel('评论').fill('付款条件已谈妥');
  demo.next('POST /api/visitrecord/create-comment', 'lost');
  await press('发送');
  await said('评论发送成功');
  await top().locator('p', { hasText: '付款条件已谈妥' }).waitFor();
  expect(await top().getByLabel('评论').inputValue()).toBe('');
  // The next comment has never left the phone.
  await top().getByLabel('评论').fill('合同下周寄出');
  await app.page.context().setOffline(true);
  await press('发送');
  await said('网络连接错误，请重试');
  expect(await top().getByLabel('评论').inputValue()).toBe('合同下周寄出');

  const own = await app.page.evaluate(() => localStorage.key_tenant_token);
  const tokens = new Set(sent(/\/visitrecord\//).map(({ headers }) => headers.authorization));
  expect(tokens.size).toBe(1);
  expect([...tokens][0]).not.toContain(own);
});
