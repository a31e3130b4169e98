import { expect, test } from 'vitest';
import { ProductUnits } from '#/modules/stock';
import { PurchaseApplyLine } from '#/modules/warehouse/inbound/records/lines';
import { initializePurchaseLine, normalizeForSubmit } from './purchaseCalculator';
import {
  isReceivable,
  mostPurchased,
  newPurchaseLine,
  productsWithoutPlaces,
  totalDeviation,
  withUnitPlaces,
} from './purchaseLines';
import { receivingValues } from './receivingValues';

const applied = (values: object) => PurchaseApplyLine.fromJson(values);

function ordered(values: object) {
  const line = applied(values);
  return newPurchaseLine(line, receivingValues(line, [{ value: 2, label: '月' }]));
}

const left = { warehousingQuantity: 10.5, orderedQuantity: 4, rejectedOrderQuantity: 6 };
const inspected = { ...left, isExemptInspection: false, inspectionCompleteStatusText: '已完成' };

test.each([
  ['exempt', { ...left, isExemptInspection: true }, true],
  ['nothing left', { ...left, isExemptInspection: true, warehousingQuantity: 10 }, false],
  [
    'tenths add up exactly',
    { isExemptInspection: true, warehousingQuantity: 0.8, orderedQuantity: 0.1, rejectedOrderQuantity: 0.7 },
    false,
  ],
  ['inspected', inspected, true],
  ['inspected and rejected', { ...inspected, handlingSuggestion: '拒收' }, false],
  ['still being inspected', { ...inspected, inspectionCompleteStatusText: '进行中' }, false],
  ['nothing said about inspection', { ...inspected, isExemptInspection: null }, false],
])('can come in: %s', (_, values, expected) => expect(isReceivable(applied(values))).toBe(expected));

test.each([
  [
    'what is left',
    { ...left, id: 'a1', conversionRate: 2, lastWarehouseLocationName: 'A-01' },
    {
      warehousingQuantity: 0.5,
      basicUnitQuantity: 1,
      purchaseWarehousingApplyProductId: 'a1',
      warehouseLocationName: 'A-01',
      referenceCostPrice: 0,
    },
  ],
  [
    'serial numbers',
    { ...left, waitOrderQuantity: 3, productFeature: { isSerialNumberManagementEnabled: true } },
    { warehousingQuantity: 0, basicUnitQuantity: 0, waitOrderQuantity: 3 },
  ],
  [
    'limits from the rest',
    { residuePlaceOrderQuantity: 5 },
    { waitOrderQuantity: 5, basicUnitWaitOrderQuantity: 5 },
  ],
  [
    'shelf life',
    {
      produceDate: '2023-01-31',
      productShelfLife: { timeUnit: 2, shelfLifePeriod: 1, expirationCalculationMethod: 1 },
    },
    {
      produceDate: null,
      expirationDate: '2023-03-02',
      qualityGuaranteePeriod: '1.0',
      qualityGuaranteePeriodUnit: '月',
    },
  ],
])('a new line: %s', (_, values, expected) => expect(ordered(values)).toMatchObject(expected));

test.each([
  [{ waitOrderQuantity: 3 }, 3],
  [{ waitOrderQuantity: 0 }, 0],
  [{ waitOrderQuantity: -1 }, null],
  [{ waitOrderQuantity: 3, isFloatingConversion: true }, null],
])('the most that can be typed for %o is %s', (values, most) =>
  expect(mostPurchased(ordered(values))).toBe(most),
);

test('only lines without decimal places ask for units, each product once', () => {
  const lines = [
    { productId: 'p', auxiliaryUnitId: 'box' },
    { productId: 'p', auxiliaryUnitId: 'bag' },
    { productId: 'q', auxiliaryUnitId: 'box', auxiliaryUnitDecimalPlaces: 3 },
    { productId: 'r' },
  ].map(applied);
  const units = [ProductUnits.fromJson({ productId: 'p', units: [{ id: 'box', decimalPlaces: 2 }] })];
  expect(productsWithoutPlaces(lines)).toEqual(['p']);
  expect(lines.map(line => withUnitPlaces(line, units).auxiliaryUnitDecimalPlaces)).toEqual([
    2,
    null,
    3,
    null,
  ]);
});

test.each([
  ['the units could not be loaded', undefined],
  ['the unit is not among them', [ProductUnits.fromJson({ productId: 'p', units: [{ id: 'box' }] })]],
])('2.5 is not rounded to 3 because %s', (_, units) => {
  const line = ordered({ productId: 'p', auxiliaryUnitId: 'kg', warehousingQuantity: 2.5 });
  const sent = normalizeForSubmit(initializePurchaseLine(withUnitPlaces(line, units)));
  expect(sent.warehousingQuantity).toBe(2.5);
});

test('the deviation of an order', () => {
  const lines = [0.1, null, 0.2].map(deviationQuantity => ({ deviationQuantity }));
  expect([totalDeviation(null, lines), totalDeviation(0, lines)]).toEqual([0.3, 0]);
});
