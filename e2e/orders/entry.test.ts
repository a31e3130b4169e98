import { expect, test } from 'vitest';
import { addProducts, chooseCustomer, chooseOnWheel, lineInput } from '../customers/productSteps';
import { type App, openApp } from '../support/phone';
import {
  addPlan,
  fillOrder,
  ORDER_AMOUNTS,
  openOrderForm,
  planInput,
  SMALL_CREDIT_CUSTOMER,
  submitPastCredit,
} from './orderSteps';

const CREATE = '/api/order/create';
const input = (app: App, label: string) => app.top().getByLabel(label, { exact: true });

test('an order with another unit, a gift and two plans is saved after the question about credit', async () => {
  const app = await openApp();
  const { tap, press, opened, row } = app;
  await openOrderForm(app);
  await chooseCustomer(app, SMALL_CREDIT_CUSTOMER);
  await row('关联项目').tap();
  await opened('关联项目');
  // This project is on the second page of the server.
  await app.top().getByRole('searchbox').fill('xm-1113');
  await tap('XM-1113');
  await press('确认');
  await row('收货地址').tap();
  await opened('选择收货地址');
  await press('确认');
  await app.said('请选择收货地址');
  await tap('2号仓库');
  await press('确认');
  app.demo.next('POST /api/product/units', { status: 200, json: { items: [] } });
  await fillOrder(app);
  expect(await input(app, '业绩金额(元)').inputValue()).toBe('1235.0');

  await submitPastCredit(app);
  const [asked, insisted] = app.bodies(CREATE);
  expect(insisted).toEqual({ ...asked, submit: true });
  expect(asked).toMatchObject({
    submit: false,
    no: expect.stringMatching(/^XSDD-KH004-[A-Z]+-0001$/),
    code: 'CNY',
    creditAmount: 1000,
    projectNo: 'XM-1113',
    deliveryMethod: 3,
    orderAddress: { detailAddress: expect.stringMatching(/^中国.*2号仓库$/) },
    localCurrencyAmount: ORDER_AMOUNTS.total,
    orderProductInfos: [
      { unitName: '个', salesUnitName: '盒', subtotal: 1235, discount: 96.94, taxAmount: '142.08' },
      { units: [], isGift: true, salesPrice: '11.9', subtotal: 0, availableStockCount: expect.any(Number) },
    ],
    returnedMoneyPlans: [
      { period: 1, ratio: 30, planMoney: '370.50', planMethodName: '承兑汇票' },
      { period: 2, ratio: '70.00', planMoney: '864.50', planMethodId: null },
    ],
  });
});

test('nothing typed is lost when the plans do not add up, the number is taken, or the answer is lost', async () => {
  const app = await openApp({ organisation: 1 });
  const { press, said, bodies, demo } = app;
  await openOrderForm(app);
  await input(app, '订单编号').fill('XSDD-1001');
  await chooseCustomer(app, '合肥德丰');
  await input(app, '业绩金额(元)').fill('88');
  await addProducts(app, '深沟球轴承');
  await app.line(1).getByText('100.0%').waitFor();
  await lineInput(app, 1, '销售数量').fill('10');
  // An emptied price counts as it was.
  const price = lineInput(app, 1, '成交单价');
  await price.press('End');
  for (const _digit of await price.inputValue()) await price.press('Backspace');
  expect(await price.inputValue()).toBe('');
  await press('提交');
  await said('请添加回款计划');
  await addPlan(app);
  await lineInput(app, 1, '销售数量').fill('20');
  await expect.poll(() => planInput(app, 1, '回款比例(%)').inputValue()).toBe('50.00');
  await press('提交');
  await said('回款计划总计划回款金额需与订单总金额一致，请修改');
  expect(bodies(CREATE)).toEqual([]);
  await planInput(app, 1, '回款比例(%)').fill('100');

  // Going back while the setting about plans is read sends nothing.
  const readBefore = app.sent('/api/setting/value').length;
  const setting = demo.next('GET /api/setting/value', 'late');
  await press('提交');
  await expect.poll(() => app.sent('/api/setting/value').length).toBe(readBefore + 1);
  await app.back();
  await expect.poll(() => app.button('提交').isEnabled()).toBe(true);
  setting.release();
  expect(bodies(CREATE)).toEqual([]);

  // The first sending is refused for its number. The answer to the second one is lost.
  const { release } = demo.next(`POST ${CREATE}`, 'late');
  await press('提交');
  await expect.poll(() => bodies(CREATE).length).toBe(1);
  demo.next(`POST ${CREATE}`, 'lost');
  release();
  await said('刚才的提交可能已成功');
  const [taken, saved] = bodies(CREATE);
  expect(taken).toMatchObject({ no: 'XSDD-1001', performanceAmount: '88', localCurrencyAmount: 238 });
  expect(taken.orderProductInfos).toMatchObject([{ transactionPrice: '11.9', subtotal: 238 }]);
  expect(saved).toEqual({ ...taken, no: expect.stringMatching(/^XSDD-KH002-/) });

  // The order has taken its own number, so another 提交 makes no second one without a question.
  await press('提交');
  await press('取消');
  await expect.poll(() => app.button('提交').isEnabled()).toBe(true);
  expect(bodies(CREATE)).toEqual([taken, saved, saved]);
});

test('only the newest customer fills in credit, contact and address', async () => {
  const app = await openApp();
  const { top, press, said, demo, row } = app;
  demo.next('GET /api/fms/currency-type/select-list', { status: 200, json: [] });
  await openOrderForm(app);
  await press('重新加载');
  await chooseCustomer(app, '杭州联创');
  await top().getByText('创业路8号1号仓库').waitFor();

  const holdAnswers = () =>
    [
      'GET /api/order/get-customer-amount',
      'GET /api/contactperson/customerId',
      'POST /api/receiveAddress/allowSelect/page',
    ].map(request => demo.next(request, 'late'));
  const ofSecond = holdAnswers();
  await chooseCustomer(app, SMALL_CREDIT_CUSTOMER);
  await app.opened('新增订单');
  expect(await input(app, '客户联系人').inputValue()).toBe('');
  expect(await top().getByText('创业路').count()).toBe(0);

  const ofThird = holdAnswers();
  await chooseCustomer(app, '无锡宏达');
  await input(app, '联系电话').fill('13900001111');
  for (const { release } of ofThird) release();
  await top().getByText('创业路68号1号仓库').waitFor();
  for (const { release } of ofSecond) release();

  // Going back from the picker changes nothing.
  await row('关联客户').tap();
  await app.opened('选择客户');
  await app.back();
  await app.opened('新增订单');
  await row('配送方式').tap();
  await chooseOnWheel(app, '快递发货');
  await addProducts(app, '深沟球轴承');
  await app.line(1).waitFor();
  await press('提交');
  await top().getByText('已被冻结').waitFor();
  expect(await app.button('取消').count()).toBe(0);
  await press('确定');
  const [body] = app.bodies(CREATE);
  expect(body).toMatchObject({
    customerId: 'customer-6',
    creditAmount: 5_000_000,
    contactPhone: '13900001111',
    orderAddress: { customerId: 'customer-6', deliveryMethod: 0, contactName: body.contactName },
  });

  // A customer without addresses does not keep the former one, also after a delivery method is chosen.
  demo.next('POST /api/receiveAddress/allowSelect/page', { status: 200, json: { items: [] } });
  await chooseCustomer(app, '合肥德丰');
  await row('配送方式').tap();
  await chooseOnWheel(app, '送货上门');
  await press('提交');
  await said('请选择收货地址');
});
