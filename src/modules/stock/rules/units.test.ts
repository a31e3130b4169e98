import { expect, test } from 'vitest';
import { basicQuantity, placesOfUnit, quantityOfSerials, stockInUnit } from './units';

test.each([
  [2, 12, 24],
  [0.1, 3, 0.3],
  [3, 0.33335, 1.0001],
  [null, 12, 0],
  [2, null, 2],
  [2, 0, 2],
])('%s at a rate of %s is %s basic units', (quantity, rate, basic) =>
  expect(basicQuantity(quantity, rate)).toBe(basic),
);

test.each([
  [3, 2, 4, 1.5],
  [2, 3, 4, 0.6667],
  [2, 3, 0, 1],
  [3, 0, 4, 3],
  [3, null, 4, 3],
])('%s serial numbers at a rate of %s, to %s places, are %s', (count, rate, places, quantity) =>
  expect(quantityOfSerials(count, rate, places)).toBe(quantity),
);

test.each([
  [10, 4, 2.5],
  [20, 3, 6.6666],
  [1, 32, 0.03125],
  [0.3, 0.1, 3],
  [7, 0, 7],
  [null, 3, 0],
])('a stock of %s at a rate of %s is %s', (stock, rate, inUnit) =>
  expect(stockInUnit(stock, rate)).toBe(inUnit),
);

test.each([
  ['box', 0, 0],
  ['box', null, 4],
  ['kg', null, 3],
  ['kg', 1, 1],
  [null, undefined, 4],
])('the unit %s, said to have %s places, has %s', (unitId, said, places) =>
  expect(placesOfUnit(said, unitId, { basicUnitId: 'kg', basicUnitDecimalPlaces: 3 })).toBe(places),
);
