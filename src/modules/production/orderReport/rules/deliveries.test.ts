import { expect, test } from 'vitest';
import { OrderOutput } from '#/modules/production/orderReport/records/orderReportForm';
import { type DeliveryLine, deliveryProblem, followingOutputs, newDelivery } from './deliveries';

const output = (more: object) =>
  OrderOutput.fromJson({ skuId: 'a', productName: '丝杠', conversionRate: 1, ...more });
const delivery = (deliveryQuantity: number, line = output({}), more?: Partial<DeliveryLine>) => ({
  ...newDelivery({ ...line, qualifiedType: 0, deliveryQuantity }, { warehouseLocationId: 'place' }),
  ...more,
});
const good = (qualifiedQuantity: number) => output({ qualifiedQuantity });
const batched = output({ productFeature: { isBatchManagementEnabled: true } });
const serials = (...numbers: string[]) => numbers.map(sequenceNo => ({ sequenceNo, produceProductType: 0 }));
const numbered = (...numbers: string[]) =>
  output({
    productFeature: { isSerialNumberManagementEnabled: true },
    reportWorkSequenceNos: serials(...numbers),
  });

test.each([
  [1, 2, 12, '2025-03-14', '月'],
  [0, 2, 12, '2025-03-15', '月'],
  [1, 1, 0, '2024-03-14', '天'],
  [2, null, 3.7, '2024-03-18', null],
  [null, 3, 1, '', '年'],
])('the expiry by method %s, unit %s and period %s', (method, timeUnit, shelfLifePeriod, day, unit) => {
  const productShelfLife = { expirationCalculationMethod: method, timeUnit, shelfLifePeriod };
  const line = output({ produceDate: '2024-03-15T10:00:00', productFeature: { productShelfLife } });
  expect(delivery(1, line)).toMatchObject({ expirationDate: day, qualityGuaranteePeriodUnit: unit });
});

test.each<[DeliveryLine[], OrderOutput[], string | undefined]>([
  [[], [good(5), { ...numbered(), skuId: 'b' }], undefined],
  [[], [{ ...numbered('S1'), qualifiedQuantity: 1 }], '产品 丝杠 的合格品交货数量(0.0)与报工数量(1.0)不匹配'],
  [[delivery(0.1), delivery(0.2)], [good(0.3)], undefined],
  [[delivery(2), delivery(3)], [good(2), good(3)], undefined],
  [[delivery(5, batched, { warehouseLocationId: null })], [good(5)], '产品 丝杠 请选择库位'],
  [[delivery(5, batched)], [good(5)], '产品 丝杠 请输入批次'],
  [[delivery(0, numbered())], [good(5)], '产品 丝杠 请选择序列号'],
  [[delivery(5), delivery(0)], [good(5)], '产品 丝杠 请输入入库数量'],
  [
    [delivery(5)],
    [output({ qualifiedQuantity: 5, reworkQuantity: 3 })],
    '产品 丝杠 的返工品交货数量(0.0)与报工数量(3.0)不匹配',
  ],
])('the first problem of the deliveries, case %#', (lines, outputs, message) => {
  const problem = deliveryProblem(lines, outputs);
  expect(typeof problem === 'object' ? problem.message : problem).toBe(message);
});

test.each([
  ['a single one follows', [8], [good(7)], [good(8)], [7]],
  ['split ones stay', [5, 3], [good(7)], [good(8)], [5, 3]],
  [
    'a typed quantity stays when another quality changes',
    [6],
    [{ ...good(8), scrapQuantity: 1 }],
    [good(8)],
    [6],
  ],
  ['one for two lines of a SKU takes their sum', [10], [good(7), good(2)], [good(8), good(2)], [9]],
])('deliveries after a change of the products: %s', (_, quantities, outputs, before, expected) => {
  const lines = followingOutputs(
    quantities.map(one => delivery(one)),
    outputs,
    before,
  );
  expect(lines.map(line => line.basicUnitQuantity)).toEqual(expected);
});

test('a delivery keeps only the serial numbers that its product still has', () => {
  const before = numbered('S1', 'S2');
  const line = delivery(2, before, { reportWorkDeliverySequenceNos: serials('S1', 'S2') });
  expect(followingOutputs([line], [numbered('S2', 'S3')], [before])).toMatchObject([
    { deliveryQuantity: 1, reportWorkDeliverySequenceNos: serials('S2') },
  ]);
});
