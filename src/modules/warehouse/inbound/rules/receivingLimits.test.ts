import { expect, test } from 'vitest';
import { PurchaseOrderLine } from '#/modules/warehouse/inbound/records/lines';
import { deviationChanged } from './purchaseCalculator';
import { deviationProblem, mostPurchased, mostPurchasedBasic } from './purchaseLines';
import { mostOther, mostOutsourced } from './receivedLines';
import { mostSerialsOf } from './receivingLimits';

const saved = { quantity: 9, basicUnits: 90, serials: 90 };

test.each([
  [1, 9],
  [12, 12],
])('with %s still open, a line that was saved with 9 can have %s', (open, most) => {
  const figures = { waitOrderQuantity: open, basicUnitWaitOrderQuantity: open * 10 };
  const line = { ...PurchaseOrderLine.fromJson(figures), saved };
  const limits = [mostPurchased(line), mostOutsourced(line), mostOther(line), mostPurchasedBasic(line)];
  expect(limits).toEqual([most, most, most, most * 10]);
});

test.each([
  ['one box of 10', 1, 10, {}, 10],
  ['a third of a box of 3', 0.3333, 3, {}, 1],
  ['the rest after several receipts', 0.6666, 3, {}, 2],
  ['no part of a piece', 2.5, 1, {}, 2],
  ['no rate', 4, null, {}, 4],
  ['nothing open, but saved', 0, 10, { saved }, 90],
  ['no limit', null, 10, { saved }, null],
])('serial numbers: %s', (_, open, rate, line, most) => expect(mostSerialsOf(open, rate, line)).toBe(most));

test.each([
  [-15, true],
  [-10, false],
])('a deviation of %s on 10 is refused: %s', (deviationQuantity, isRefused) => {
  const weighed = { isFloatingConversion: true, initialConversionRate: 2, basicUnitQuantity: 20 };
  const line = deviationChanged(PurchaseOrderLine.fromJson({ ...weighed, deviationQuantity }));
  expect(!!deviationProblem(line)).toBe(isRefused);
});
