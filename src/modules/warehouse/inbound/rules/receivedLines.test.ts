import { expect, test } from 'vitest';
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
  withOtherQuantity,
  withReceivedQuantity,
} from './receivedLines';
import { receivingValues } from './receivingValues';

test.each([
  [3, { conversionRate: 2.5, unitMonetaryCost: 1.2, laborCosts: 0.3, otherCosts: 0.5 }, 7.5, 15],
  [0.1, { conversionRate: 3, unitMonetaryCost: 0.1 }, 0.3, 0.03],
  [2, {}, 2, 0],
])('%d of %o are %d basic units and cost %d', (quantity, line, basicUnitQuantity, monetaryCost) =>
  expect(withReceivedQuantity(OtherInboundApplyLine.fromJson(line), quantity)).toMatchObject({
    basicUnitQuantity,
    monetaryCost,
  }),
);

test.each([
  [{ conversionRate: 12, unitMonetaryCost: 1.5, laborCosts: 0.25 }, 24, 42],
  [{ conversionRate: 12 }, 24, 99],
  [{ unitMonetaryCost: 1.5 }, 10, 99],
])('other goods keep what cannot be computed: %o', (values, basicUnitQuantity, monetaryCost) => {
  const line = OtherInboundApplyLine.fromJson({ basicUnitQuantity: 10, monetaryCost: 99, ...values });
  expect({ ...line, ...withOtherQuantity(line, 2) }).toMatchObject({ basicUnitQuantity, monetaryCost });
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
