import { expect, test } from 'vitest';
import { openApp } from '../support/phone';
import { cardTitles, inSight, openFound, openSalesOrders, openTab, shows } from './salesSteps';

test('the list by product shows every line of an order; the search text stays, and the filters go', async () => {
  const app = await openApp();
  const { top, tap, press, bodies } = app;
  await openSalesOrders(app);
  await app.search('XSDD-1046');
  // The menu and the clear button must not push the field over the edge.
  expect(await top().locator('form').boundingBox()).toMatchObject({ x: 15 });
  await press('筛选');
  await tap(/^审核中$/);
  await tap(/^已审核$/);
  await press('确定');
  const asked = { maxResultCount: 10, skipCount: 0, noOrCustomerName: 'XSDD-1046' };
  await expect.poll(() => bodies('/api/order/page').at(-1)).toEqual({ ...asked, approvalStatus: [1, 2] });
  await expect.poll(() => cardTitles(app)).toEqual(['XSDD-1046']);

  await press('按订单');
  await tap('按产品');
  await top().getByText('P001').waitFor();
  const seen = new Set<string>();
  await expect
    .poll(async () => {
      for (const code of await top()
        .getByText(/^[PB]\d{3}$/)
        .allTextContents())
        seen.add(code);
      await top()
        .locator('.overscroll-contain')
        .evaluate(box => box.scrollBy(0, 400));
      return seen.size;
    })
    .toBe(11);
  expect(bodies('/prduct-page')).toEqual([asked, { ...asked, skipCount: 10 }]);
  await inSight(app, 'h3').last().tap();
  await app.opened('销售订单详情');
  await shows(app, '订单编号', 'XSDD-1046');
});

test('an order goes through 发起审批, and is never offered 审核', async () => {
  const app = await openApp({ organisation: 1 });
  const { demo, top, press, opened } = app;
  const actions = () => top().locator('footer button').allTextContents();
  await openSalesOrders(app);
  demo.next('GET /api/setting/value', 'drop'); // is asked again
  const setting = demo.next('GET /api/setting/value', 'late');
  await openFound(app, 'XSDD-1041');
  await expect.poll(actions).toEqual(['作废']);
  setting.release();

  await press('发起审批');
  await opened('发起审批');
  expect(await top().locator('iframe').getAttribute('src')).toMatch(/&time=&salesOrderId=sale-1041$/);
  const web = top().frameLocator('iframe');
  await web.getByLabel('事由').fill('客户急用');
  await web.getByRole('button', { name: '提交申请' }).tap();
  await opened('销售订单详情');
  await shows(app, '审核状态', '审核中');
  expect(await actions()).toEqual(['审批详情']);

  await press('审批详情');
  await web.getByRole('button', { name: '同意' }).tap();
  await opened('销售订单详情');
  await expect.poll(actions).toEqual(['作废', '审批详情', '反审']);
});

test('an order that the cockpit opens by its number is asked for by its id; a paid one cannot be voided', async () => {
  const app = await openApp();
  const { demo, press, said, sent, bodies } = app;
  await app.openTile('经营驾驶舱');
  await openTab(app, '生产');
  await press('生产产值日报表');
  await press(/^关联订单： ?XSDD/);
  await app.opened('销售订单详情');
  await shows(app, '回款状态', '部分收款');
  const no = sent('/api/order/detail')[0]!.query.idOrNo!;
  const id = no.replace('XSDD', 'sale');

  await app.act('作废');
  await said(`订单${no}已有回款，不能作废`);
  expect(bodies('/api/order/cancel')).toEqual([{ ids: [id] }]);
  demo.next('POST /api/order/counterReview', { status: 200, json: { code: 1, errorMessages: [] } });
  await app.act('反审');
  await said('系统繁忙');

  await openTab(app, '跟进记录');
  await expect.poll(() => bodies('/list-public')).toMatchObject([{ businessId: id }]);
  await openTab(app, '回款计划');
  await expect.poll(() => cardTitles(app)).toEqual(['1/2', '2/2']);
});

test('after a lost answer to 审核 the page shows what the server has done, and 反审 takes it back', async () => {
  const app = await openApp();
  await openSalesOrders(app);
  await openFound(app, 'XSDD-1046');
  await app.act('反审');
  await app.said('单据反审成功');
  await shows(app, '开单交货状态', '未下单');
  app.demo.next('POST /api/order/audit', 'lost');
  await app.act('审核');
  await shows(app, '审核状态', '已审核');
  await app.backTo('销售订单');
  await shows(app, '回款状态', '部分收款');
});
