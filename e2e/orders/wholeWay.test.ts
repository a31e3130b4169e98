import type { Locator } from 'playwright-core';
import { expect, test } from 'vitest';
import { chooseCustomer } from '../customers/productSteps';
import { type App, openApp } from '../support/phone';
import { openWarehouse } from '../warehouse/openWarehouse';
import {
  fillOrder,
  ORDER_AMOUNTS,
  openOrderForm,
  SMALL_CREDIT_CUSTOMER,
  submitPastCredit,
} from './orderSteps';
import {
  addReceiptPhoto,
  cardTitles,
  confirmSignature,
  drawStroke,
  inSight,
  openDeliveries,
  openFound,
  openSalesOrders,
  openSignaturePad,
  openTab,
  shows,
  valueBeside,
} from './salesSteps';

/** 2600 screws at 0.35, and the two bearings of the gift at 8.50. */
const COST_OF_GOODS = 927;

/** Reads today's figures in the cockpit, and comes back. */
async function cockpitFigures(app: App) {
  const numberIn = async (place: Locator) => Number((await place.textContent())!.replace(/[^\d.]/g, ''));
  const tile = (label: string) =>
    inSight(app, `[role=img][aria-label^="${label}，"]`).filter({ hasText: /\d/ });
  await app.openTile('经营驾驶舱');
  const received = await numberIn(tile('今日收款'));
  await openTab(app, '销采');
  const ordered = await numberIn(
    app.top().getByRole('region', { name: '今日订单金额' }).getByText('含税').first(),
  );
  await openTab(app, '仓库');
  await app.press('显示库存金额');
  const shipped = await numberIn(tile('今日出库总值'));
  await app.backTo('工作台');
  return { received, ordered, shipped };
}

/** Reads the sales of the user in 仪表盘, and comes back. */
async function dashboardFigures(app: App) {
  async function figure(title: string) {
    const tile = app.button(
      new RegExp(`^${title}，\\d`),
      app.top().getByRole('region', { name: '销售简报' }),
    );
    return Number(await tile.locator('b').textContent());
  }
  await app.openTile('客户管理');
  await app.tap(/^仪表盘$/);
  const figures = { sold: await figure('销售订单金额'), paid: await figure('已回款金额') };
  await app.backTo('工作台');
  return figures;
}

const allFigures = async (app: App) => ({ ...(await cockpitFigures(app)), ...(await dashboardFigures(app)) });

/** The storekeeper, on another phone, makes the outbound order and reviews it. */
async function shipOrder({ demo }: App, orderNo: string) {
  const store = await openWarehouse({ demo, account: '13800000002' });
  await store.find('申请管理', '销售出库申请', orderNo);
  await store.press('出库');
  await store.line(2).getByText('A-01货架').waitFor();
  await store.press('提交');
  await store.said('提交成功');
  const no = store.bodies('/saleOutboundorder/create').at(-1).orderNo;
  await store.opened('销售出库申请');
  await store.backTo('申请管理');
  await store.back();
  await store.find('出库管理', '销售出库', no);
  await store.tap(no);
  await store.act('审核');
  await store.said('操作成功');
}

test('an order is entered, paid, shipped and signed for, and all pages agree on its amounts', {
  timeout: 240_000,
}, async () => {
  const app = await openApp();
  const { press, said, opened } = app;
  const total = ORDER_AMOUNTS.total.toFixed(2);
  await app.page.context().grantPermissions(['geolocation']);
  await app.page.context().setGeolocation({ longitude: 120.614, latitude: 31.247 });
  const before = await allFigures(app);

  await openOrderForm(app);
  await chooseCustomer(app, SMALL_CREDIT_CUSTOMER);
  await app.row('收货地址').tap();
  await opened('选择收货地址');
  await app.tap('2号仓库');
  await press('确认');
  await fillOrder(app);
  const no = await submitPastCredit(app);

  await app.tap(/^销售订单$/);
  await opened('销售订单');
  await openFound(app, no);
  await shows(app, '未回款金额', total);
  await openTab(app, '回款');
  await inSight(app, '*').getByText('暂无数据').first().waitFor();
  await app.act('审核');
  await said('单据审核通过');
  await expect.poll(() => cardTitles(app)).toHaveLength(2);
  for (const amount of [ORDER_AMOUNTS.firstPlan, ORDER_AMOUNTS.secondPlan])
    await app.top().getByText(amount.toFixed(2), { exact: true }).first().waitFor();
  await app.backTo('销售订单', '客户管理工作台', '工作台');

  await openDeliveries(app);
  await openFound(app, no);
  await app.act('审核');
  await shows(app, '审核状态', '已审核');
  const deliveryNo = await valueBeside(app, '交货单单号');
  await app.backTo('交货单');
  await shipOrder(app, no);

  await app.tap(deliveryNo!);
  await shows(app, '出库状态', '已出库');
  await press('签收');
  await addReceiptPhoto(app);
  await openSignaturePad(app);
  await drawStroke(app, [60, 200], [160, 260], [280, 190]);
  await confirmSignature(app);
  await press('保存');
  await said('签收成功');
  await opened('交货单详情');
  await app.backTo('交货单', '订单管理工作台', '工作台');

  const after = await allFigures(app);
  expect(after.ordered - before.ordered).toBeCloseTo(ORDER_AMOUNTS.total);
  expect(after.received - before.received).toBeCloseTo(ORDER_AMOUNTS.total);
  expect(after.sold - before.sold).toBeCloseTo(ORDER_AMOUNTS.total);
  expect(after.paid - before.paid).toBeCloseTo(ORDER_AMOUNTS.total);
  expect(after.shipped - before.shipped).toBeCloseTo(COST_OF_GOODS);

  await openSalesOrders(app);
  await openFound(app, no);
  for (const [label, value] of Object.entries({
    订单总金额: total,
    已回款金额: total,
    未回款金额: '0.00',
    回款状态: '已收款',
    出库状态: '已出库',
    签收状态: '已签收',
  }))
    await shows(app, label, value);
});
