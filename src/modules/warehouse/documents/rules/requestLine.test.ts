import { expect, test } from 'vitest';
import { ProductAndSkuItem } from '#/modules/stock';
import { costsForQuantity, unitCostFromCost } from '#/modules/warehouse/inbound/rules/appliedCosts';
import { countedIn, exactBasicQuantity, lineOfProduct, sumsOfLines, unitsOfLine } from './requestLine';

const box = { fromUnitId: 'box', fromUnitName: '盒', convertionFactor: 12 };
const lineOf = (more: object) =>
  lineOfProduct(
    ProductAndSkuItem.fromJson({
      measurementUnitId: 'piece',
      measurementUnitName: '个',
      productUnitConversions: [box],
      ...more,
    }),
  );

test.each([
  [{ length: 0.1, width: 0.2, height: 0.3 }, 0.006],
  [{ length: 0.12345, width: 1, height: 1 }, 0.1235],
  [{ length: 2, width: 3 }, 0],
])('the volume of %o is %d', (size, volume) => expect(lineOf(size).volume).toBe(volume));

test('a line can go to another unit and back to the basic one', () => {
  const line = lineOf({});
  const [first, last] = unitsOfLine(line);
  const inBoxes = { ...line, ...countedIn(line, first!) };
  expect(inBoxes).toMatchObject({ auxiliaryUnitId: 'box', auxiliaryUnitName: '盒', conversionRate: 12 });
  expect({ ...inBoxes, ...countedIn(inBoxes, last!) }).toEqual(line);
});

test('a unit that the product no longer lists is offered first, and keeps its rate', () => {
  const line = { ...lineOf({}), auxiliaryUnitId: 'bag', auxiliaryUnitName: '袋', conversionRate: 5 };
  expect({ ...line, ...countedIn(line, unitsOfLine(line)[0]!) }).toEqual(line);
});

test('the basic unit is offered, also if the product does not list it', () => {
  const saved = { ...lineOf({}), ...countedIn(lineOf({}), box), productUnitConversions: [box] };
  expect(unitsOfLine(saved).map(unit => [unit.fromUnitName, unit.convertionFactor])).toEqual([
    ['个', 1],
    ['盒', 12],
  ]);
});

test.each([
  [1.1, 1.1, 1.21],
  [0.01, 0.00001, 0.0000001],
  [null, 12, null],
  [2, null, 2],
])('%s at a rate of %s is %s basic units', (quantity, rate, basic) =>
  expect(exactBasicQuantity(quantity, rate)).toBe(basic),
);

test('volumes are rounded for each line, costs only in the sum', () => {
  const line = { basicUnitQuantity: 1, volume: 0.33333, weight: null, monetaryCost: 0.33333 };
  expect(sumsOfLines([line, line])).toEqual({ quantity: 2, volume: 0.6666, weight: 0, cost: 0.6667 });
});

test.each([
  [3, 12.5, 12.5, { monetaryCost: '37.5000' }],
  [4, '13.3333', 40, { monetaryCost: '53.3332' }],
  [3, null, 40, { unitMonetaryCost: '13.3333' }],
  [0, null, 40, {}],
  [3, null, null, {}],
  [null, 12.5, 12.5, {}],
])(
  '%s basic units with the unit cost %s and the cost %s',
  (basicUnitQuantity, unitMonetaryCost, monetaryCost, changes) =>
    expect(costsForQuantity({ basicUnitQuantity, unitMonetaryCost, monetaryCost })).toEqual(changes),
);

test('a typed cost of 0 makes the unit cost 0', () =>
  expect(unitCostFromCost({ basicUnitQuantity: 3, unitMonetaryCost: 5, monetaryCost: 0 })).toEqual({
    unitMonetaryCost: '0.0000',
  }));
