/*
 * Checks the copied text of a stock row and the texts for costs and times in the movement log.
 */
import { expect, test } from 'vitest';
import { StockItem } from '#/modules/stock';
import { loggedCost, loggedTime, stockAsText, stockItemValues } from './stockTexts';

test('in the copied text a missing value is "--", an empty one is empty, and a missing count is 0', () => {
  const text = stockAsText(StockItem.fromJson({ productCode: 'P1', productName: '' }), stockItemValues);
  expect(text).toMatch(/^产品编码: P1\n产品名称: \n规格型号: --\n/);
  expect(text).toMatch(/\n序列号数量: 0\n基本单位: --\n可用库存: 0\.0\n入库日期: --\n$/);
});

test.each([
  ['1,200.00', 5, '1,200.00'],
  [null, 12.5, '12.5'],
  [null, 0, '0'],
  [null, null, undefined],
])('the cost with the text %s and the number %s is shown as %s', (text, cost, shown) => {
  expect(loggedCost(text, cost)).toBe(shown);
});

/**
 * Built in local time (month 2 is March), so the expected texts hold in whatever time zone the
 * tests run.
 */
const moment = new Date(2024, 2, 5, 8, 30);

// 9e15 lies beyond the 8.64e15 milliseconds that a `Date` can hold, so there is no valid time to
// show.
test.each([
  [moment.toISOString(), '2024-03-05 08:30:00'],
  [moment.getTime() + 0.9, '2024-03-05 08:30:00'],
  ['2024-03-05 08:30:00', '2024-03-05 08:30:00'],
  [9e15, undefined],
  ['  ', undefined],
  ['5/3/2024', undefined],
  [true, undefined],
])('the time %j is shown as %s', (time, shown) => {
  expect(loggedTime(time)).toBe(shown);
});
