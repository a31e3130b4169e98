import { expect, test } from 'vitest';
import { WarehouseAge } from '#/modules/cockpit/stock/records/stockFigures';
import { ageQuery } from './stockQuery';

test.each([
  [
    { start: 0, end: 30, timeType: 2.9 },
    { start: 0, end: 30, timeType: 2 },
  ],
  [
    { start: 30, end: 30, timeType: '2' },
    { start: 30, end: 30 },
  ],
  [{ start: 181 }, { start: 181 }],
  [
    { start: 181, end: 0, timeType: 0 },
    { start: 181, timeType: 0 },
  ],
])('the age group %j is asked for with %j', (group, query) => {
  expect(ageQuery(WarehouseAge.fromJson(group))).toStrictEqual({ type: 2, ...query });
});
