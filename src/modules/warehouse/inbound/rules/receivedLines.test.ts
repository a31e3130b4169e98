import { expect, test } from 'vitest';
import { withCostOfQuantity } from '#/modules/warehouse/documents/rules/lineCost';
import {
  OtherInboundApplyLine,
  OutsourcedProductionOrderLine,
  OutsourcedReturnApplyLine,
} from '#/modules/warehouse/inbound/records/lines';
import {
  mostOutsourced,
  newOtherLine,
  newReturnedLine,
  savedProducedLine,
  withReceivedQuantity,
  withReceivedSerials,
} from './receivedLines';
import { receivingValues } from './receivingValues';

test.each([
  [3, { conversionRate: 2.5, unitMonetaryCost: 1.2, laborCosts: 0.3, otherCosts: 0.5 }, 7.5, 15],
  [0.1, { conversionRate: 3, unitMonetaryCost: 0.1 }, 0.3, 0.03],
  [2, { unitMonetaryCost: 1.5 }, 2, 3],
  // Without a unit cost the cost stays.
  [2, { conversionRate: 12, laborCosts: 1 }, 24, 99],
  [2, { conversionRate: 12, unitMonetaryCost: 0 }, 24, 99],
])('%d of %o are %d basic units and cost %d', (quantity, values, basicUnitQuantity, monetaryCost) => {
  const line = OtherInboundApplyLine.fromJson({ monetaryCost: 99, ...values });
  const received = withCostOfQuantity({ ...line, ...withReceivedQuantity(line, quantity) });
  expect(received).toMatchObject({ basicUnitQuantity, monetaryCost });
});

test('each serial number is one piece, also in a unit of three pieces', () => {
  expect(withReceivedSerials({ conversionRate: 3 }, 1)).toEqual({
    warehousingQuantity: 0.3333,
    basicUnitQuantity: 1,
  });
});

test.each([
  ['what is left', 10, 4, { monetaryCost: 85, unitMonetaryCost: 8.5 }, 34],
  ['what is left, without a unit cost', 10, 4, { monetaryCost: 85 }, 85],
  ['all, with a rounded unit cost', 3, 3, { monetaryCost: 10, unitMonetaryCost: 3.3333 }, 10],
])('a new line costs what the apply says of %s', (_, basicUnitQuantity, open, costs, monetaryCost) => {
  const values = { basicUnitQuantity, waitOrderQuantity: open, residuePlaceOrderQuantity: open, ...costs };
  const other = OtherInboundApplyLine.fromJson(values);
  const returned = OutsourcedReturnApplyLine.fromJson(values);
  const lines = [
    newOtherLine(other, receivingValues(other, [])),
    newReturnedLine(returned, receivingValues(returned, [])),
  ];
  for (const line of lines) expect(withCostOfQuantity(line).monetaryCost).toBe(monetaryCost);
});

test.each([
  [8, 5, 8],
  [null, 5, 5],
  [0, 5, null],
  [null, null, null],
])('with the rest %s and %s waiting the limit is %s', (residuePlaceOrderQuantity, waitOrderQuantity, limit) =>
  expect(mostOutsourced({ residuePlaceOrderQuantity, waitOrderQuantity })).toBe(limit),
);

test('a line with serial numbers starts at 0', () => {
  const line = OtherInboundApplyLine.fromJson({
    waitOrderQuantity: 4,
    conversionRate: 2,
    productFeature: { isSerialNumberManagementEnabled: true },
  });
  expect(newOtherLine(line, receivingValues(line, []))).toMatchObject({
    warehousingQuantity: 0,
    basicUnitQuantity: 0,
  });
});

test.each([
  [2, '2025-03-09'],
  [4, null],
])('returned material with the time unit %d expires on %s', (timeUnit, expirationDate) => {
  const line = OutsourcedReturnApplyLine.fromJson({
    residuePlaceOrderQuantity: 3,
    waitOrderQuantity: 9,
    batchNo: 'B1',
    produceDate: '2024-03-10T00:00:00',
    productShelfLife: { timeUnit, shelfLifePeriod: 12, expirationCalculationMethod: 1 },
  });
  expect(newReturnedLine(line, receivingValues(line, []))).toMatchObject({
    warehousingQuantity: 3,
    basicUnitQuantity: 3,
    batchNo: 'B1',
    produceDate: null,
    qualityGuaranteePeriod: '12',
    expirationDate,
  });
});

test('a saved line of produced goods may have its own quantity again', () => {
  const line = OutsourcedProductionOrderLine.fromJson({ waitOrderQuantity: 0.1, warehousingQuantity: 0.2 });
  expect(savedProducedLine(line).waitOrderQuantity).toBe(0.3);
});
