import { expect, test } from 'vitest';
import { PurchaseApplyLine } from '#/modules/warehouse/inbound/records/lines';
import {
  auxiliaryChanged,
  auxiliaryPlaces,
  basicChanged,
  deviationChanged,
  formatQuantity,
  initializePurchaseLine,
  normalizeForSubmit,
  serialsChanged,
} from './purchaseCalculator';

const line = (values: object) => PurchaseApplyLine.fromJson(values);

const boxes = { initialConversionRate: 2.5, basicUnitDecimalPlaces: 2, auxiliaryUnitMonetaryCost: 4 };
const coils = {
  isFloatingConversion: true,
  initialConversionRate: 3,
  auxiliaryUnitDecimalPlaces: 2,
  basicUnitQuantity: 7,
  auxiliaryUnitMonetaryCost: 10,
};
const figures = (
  quantity: number,
  basic: number,
  deviation: number,
  rate: number,
  cost: number,
  unitCost: number,
) => ({
  warehousingQuantity: quantity,
  basicUnitQuantity: basic,
  deviationQuantity: deviation,
  conversionRate: rate,
  monetaryCost: cost,
  unitMonetaryCost: unitCost,
});

test.each<[string, (line: PurchaseApplyLine) => PurchaseApplyLine, object, object]>([
  [
    'fixed: the quantity',
    auxiliaryChanged,
    { ...boxes, warehousingQuantity: 3 },
    figures(3, 7.5, 0, 2.5, 12, 1.6),
  ],
  [
    'fixed: a basic unit without decimals',
    auxiliaryChanged,
    { ...boxes, warehousingQuantity: 3, basicUnitDecimalPlaces: 0 },
    figures(3, 8, 0, 2.5, 12, 1.5),
  ],
  [
    'fixed: an exact half',
    auxiliaryChanged,
    { ...boxes, warehousingQuantity: 0.402 },
    { basicUnitQuantity: 1.01 },
  ],
  [
    'fixed: no rate',
    auxiliaryChanged,
    { ...boxes, initialConversionRate: 0, warehousingQuantity: 3 },
    figures(3, 3, 0, 1, 12, 4),
  ],
  [
    'fixed: no unit cost',
    auxiliaryChanged,
    { warehousingQuantity: 3, monetaryCost: 9 },
    figures(3, 3, 0, 1, 9, 3),
  ],
  [
    'fixed: only the cost of a basic unit',
    auxiliaryChanged,
    { warehousingQuantity: 4, monetaryCost: 51, unitMonetaryCost: 8.5 },
    figures(4, 4, 0, 1, 34, 8.5),
  ],
  [
    'fixed: the deviation',
    deviationChanged,
    { ...boxes, warehousingQuantity: 3, deviationQuantity: 1 },
    { warehousingQuantity: 3 },
  ],
  [
    'floating: the quantity',
    auxiliaryChanged,
    { ...coils, warehousingQuantity: 2.4 },
    figures(2.4, 7, 0.07, 2.9166666667, 24, 3.4285714286),
  ],
  [
    'floating: the deviation',
    deviationChanged,
    { ...coils, deviationQuantity: -0.05 },
    figures(2.28, 7, -0.05, 3.0701754386, 22.8, 3.2571428571),
  ],
  [
    'floating: the basic quantity without a quantity',
    basicChanged,
    { ...coils, warehousingQuantity: 0, basicUnitQuantity: 5 },
    figures(0, 5, -1.67, 5, 0, 0),
  ],
  [
    'opening, fixed',
    initializePurchaseLine,
    { warehousingQuantity: 3, conversionRate: 2, deviationQuantity: 1, monetaryCost: 9 },
    { ...figures(3, 6, 0, 2, 9, 1.5), initialConversionRate: 2, basicUnitDecimalPlaces: 4 },
  ],
  [
    'opening the rest of an apply, with only the cost of a basic unit',
    initializePurchaseLine,
    { warehousingQuantity: 4, monetaryCost: 85, unitMonetaryCost: 8.5 },
    { monetaryCost: 34, unitMonetaryCost: 8.5 },
  ],
  [
    'opening, floating without a deviation',
    initializePurchaseLine,
    { ...coils, warehousingQuantity: 2.405 },
    { deviationQuantity: 0.075, basicUnitQuantity: 7 },
  ],
  [
    'opening, floating with a deviation of 0',
    initializePurchaseLine,
    { ...coils, warehousingQuantity: 2.4, deviationQuantity: 0 },
    { deviationQuantity: 0 },
  ],
  [
    'opening a saved line, floating with a standard rate of 0',
    given => initializePurchaseLine({ ...given, saved: { quantity: 2, basicUnits: 7, serials: 0 } }),
    { ...coils, initialConversionRate: 0, conversionRate: 3.5 },
    { initialConversionRate: 3.5 },
  ],
  [
    'saving, fixed',
    normalizeForSubmit,
    { ...boxes, warehousingQuantity: 3, basicUnitQuantity: 5.995, conversionRate: 9, deviationQuantity: 1 },
    figures(3, 6, 0, 2.5, 12, 2),
  ],
  [
    'saving, floating',
    normalizeForSubmit,
    { ...coils, warehousingQuantity: 1.995, deviationQuantity: -0.335 },
    figures(2, 7, -0.34, 3.5, 20, 2.8571428571),
  ],
])('%s', (_, change, before, after) => expect(change(line(before))).toMatchObject(after));

const dozens = {
  initialConversionRate: 12,
  auxiliaryUnitDecimalPlaces: 0,
  auxiliaryUnitMonetaryCost: 12,
  productFeature: { isSerialNumberManagementEnabled: true },
};

test.each([
  [5, 0.4167],
  [7, 0.5833],
  [12, 1],
])('%s serial numbers of a box of 12 are as many pieces', (count, boxes) => {
  const sent = normalizeForSubmit(serialsChanged(line(dozens), count));
  expect(sent).toMatchObject(figures(boxes, count, 0, 12, count, 1));
});

const productUnitConversions = [
  { fromUnitId: 'box', fromUnitDecimalPlaces: 1, toUnitId: 'kg', toUnitDecimalPlaces: 3 },
  { fromUnitId: 'bag', toUnitId: 'kg', toUnitDecimalPlaces: 2 },
];

test.each([
  [null, null, 4],
  ['box', null, 1],
  ['kg', null, 3],
  ['bag', null, 4],
  ['ton', null, 4],
  ['box', 12, 10],
  ['box', -1, 0],
])('the unit %s, said to have %s places, has %s', (auxiliaryUnitId, auxiliaryUnitDecimalPlaces, places) => {
  const given = line({ auxiliaryUnitId, auxiliaryUnitDecimalPlaces, productUnitConversions });
  expect(auxiliaryPlaces(initializePurchaseLine(given))).toBe(places);
});

test.each([
  [12, 4, '12.0000'],
  [2.5, 0, '3'],
  [-0.125, 2, '-0.13'],
  [-0.004, 2, '0.00'],
  [null, 2, undefined],
])('%s with %s places is shown as %s', (quantity, places, text) =>
  expect(formatQuantity(quantity, places)).toBe(text),
);
