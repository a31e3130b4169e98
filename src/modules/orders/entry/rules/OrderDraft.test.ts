import { expect, test } from 'vitest';
import { CustomerItem, ProductInfoItem } from '#/modules/customers';
import { followLines, newOrderDraft, type OrderDraft, withProductCustomer } from './OrderDraft';
import { orderBody } from './orderBody';
import { newOrderLine, type OrderLine } from './orderLines';
import { newPaymentPlan, paymentPlanAfter } from './paymentPlans';

const currency = { id: 'CNY', exchangeRate: 1, amountPriceDecimalPlaces: 2, ownKey: 'kept' };
const customerOf = (id: string) => CustomerItem.fromJson({ id });
const empty = newOrderDraft({ currency, taxRates: undefined }, customerOf('buyer'), '2026-05-01');
const line = newOrderLine(ProductInfoItem.fromJson({ salesPrice: 100 }), empty);

function after(before: OrderDraft, changes: Partial<OrderDraft>): OrderDraft {
  const now = { ...before, ...changes };
  return { ...now, ...followLines(now, before) };
}
const edited = (draft: OrderDraft, index: number, changes: Partial<OrderLine>) =>
  after(draft, { lines: draft.lines.map((one, place) => (place === index ? { ...one, ...changes } : one)) });
const withTwoLines = after(empty, { lines: [line, line] });

test('the performance amount follows the total from the first change on, unless it is typed', () => {
  expect(orderBody(withTwoLines)).not.toHaveProperty('performanceAmount');
  const doubled = edited(withTwoLines, 0, { quantity: 2, subtotal: 200 });
  expect(doubled.performanceAmount).toBe('300.0');
  expect(after(doubled, { lines: doubled.lines.slice(1) }).performanceAmount).toBe('100.0');

  const typed = after(doubled, { performanceAmount: '88', isPerformanceTyped: true });
  const tripled = edited(typed, 0, { quantity: 3, subtotal: 300 });
  expect(orderBody(tripled).performanceAmount).toBe('88');
  expect(orderBody({ ...tripled, performanceAmount: '' }).performanceAmount).toBe('400.0');
});

test('after a change of the total, the planned amounts stay and their shares follow', () => {
  const plan = newPaymentPlan([], { total: 200, localTotal: 200 }, currency, '2026-05-01');
  const typed = { ...plan, ...paymentPlanAfter(200, currency).ratio(25) };
  const planned = {
    ...withTwoLines,
    plans: [typed, { ...plan, ...paymentPlanAfter(200, currency).money(150) }],
  };
  const sent = (draft: OrderDraft) =>
    orderBody(draft).returnedMoneyPlans.map(({ planMoney, ratio }: Record<string, unknown>) => [
      planMoney,
      ratio,
    ]);
  expect(sent(planned)).toEqual([
    ['50.00', 25],
    [150, '75.00'],
  ]);
  const doubled = edited(planned, 0, { quantity: 3, subtotal: 300 });
  expect(sent(doubled)).toEqual([
    ['50.00', '12.50'],
    [150, '37.50'],
  ]);
  expect(sent(edited(planned, 0, { expectedDeliveryDate: '2026-06-01' }))).toEqual(sent(planned));
  expect(sent(after(doubled, { lines: [] }))).toEqual([
    ['50.00', '0.00'],
    [150, '0.00'],
  ]);
});

test('the order takes the latest date of its lines', () => {
  const later = edited(withTwoLines, 0, { expectedDeliveryDate: '2026-06-01' });
  expect(edited(later, 1, { expectedDeliveryDate: '2026-04-01' }).expectedDeliveryDate).toBe('2026-06-01');
  expect(edited(later, 0, { expectedDeliveryDate: '2026-04-01' }).expectedDeliveryDate).toBe('2026-05-01');
});

test.each([
  ['buyer', true],
  ['former user', false],
])('with another user of the products, an address of the %s is kept: %s', (customerId, isKept) => {
  const draft = { ...empty, productCustomer: customerOf('former user'), receiveAddress: { customerId } };
  expect(!!after(draft, withProductCustomer(draft, customerOf('new user'))).receiveAddress).toBe(isKept);
});

const shared = { id: 'a1', joinAddress: '江苏/苏州' };
const shipped = {
  ...shared,
  ...{ provinceId: '32', cityId: '3205', areaId: null, province: '江苏', city: '苏州', area: null },
  contactName: '周立群',
  detailAddress: '江苏/苏州创业路8号',
};

test.each([
  [0, shipped],
  [3, shipped],
  [1, { ...shared, addressName: '成品仓', contactName: '仓管', detailAddress: '江苏/苏州成品仓' }],
  [2, undefined],
])('the address of the delivery method %s', (deliveryMethod, orderAddress) => {
  const body = orderBody({
    ...withTwoLines,
    deliveryMethod,
    receiveAddress: {
      ...shared,
      ...{ province: '32', provinceName: '江苏', city: '3205', cityName: '苏州' },
      contactPersonName: '周立群',
      detailAddress: '创业路8号',
    },
    takeAddress: { ...shared, addressName: '成品仓', contactPersonName: '仓管' },
  });
  expect(body.orderAddress).toEqual(orderAddress);
  expect(body).toMatchObject({ id: 'CNY', currencyId: 'CNY', ownKey: 'kept', localCurrencyAmount: 200 });
});
