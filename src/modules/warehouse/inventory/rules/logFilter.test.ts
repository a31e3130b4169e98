/*
 * Checks how a filter of the movement log turns into a request body, when it counts as applied,
 * how typed words are split and which periods are refused.
 */
import { expect, test } from 'vitest';
import {
  hasAppliedCondition,
  logFilterBody,
  logFilterProblem,
  NO_LOG_FILTER,
  withCondition,
} from './logFilter';

test('the empty filter sends every key, as null', () => {
  const { conditions, ...others } = logFilterBody(NO_LOG_FILTER);
  expect(conditions).toEqual([]);
  // The body has 16 keys, and `conditions` is taken out above. A key added to the body changes
  // this number.
  expect(Object.values(others)).toEqual(Array(15).fill(null));
});

test.each([
  [{ batchNo: '   ' }, { batchNo: null }, false],
  [{ checkUnitName: ' 精密 ' }, { checkUnitName: '精密' }, true],
  [{ checkUnitTypes: [{ id: 0, name: '供应商' }] }, { checkUnitTypes: [0] }, true],
  [{ places: [{ id: 'p', name: 'A-01' }] }, { warehouseLocationIds: ['p'] }, true],
  [{ documentDays: { from: '2024-03-05' } }, { startDate: '2024-03-05', endDate: null }, true],
  [{ recordTimes: { to: '2024-03-05T08:30:00.000' } }, { endCreationTime: '2024-03-05T08:30:00' }, true],
])('%j is sent as %j', (changes, sent, isApplied) => {
  const filter = { ...NO_LOG_FILTER, ...changes };
  // Compares only the keys listed in the case. The code list entry with id 0 counts as applied
  // because the array `[0]` has a length, whatever its id.
  expect(logFilterBody(filter)).toMatchObject(sent);
  expect(hasAppliedCondition(filter)).toBe(isApplied);
});

test('any white space parts keywords, and blanks alone add no condition', () => {
  const conditions = withCondition([], 'ProductName', ' 螺丝\u3000M3\t螺丝 ');
  expect(conditions).toEqual([{ field: 'ProductName', keywords: ['螺丝', 'M3', '螺丝'] }]);
  expect(withCondition(conditions, 'All', ' \u3000')).toEqual(conditions);
});

test.each([
  [{ from: '2024-03-05' }, { to: '2024-03-05' }, '请选择单据日期结束时间'],
  [{}, { to: '2024-03-05' }, '请选择记录时间开始时间'],
  [{ from: '2024-03-05', to: '2024-03-05' }, {}, undefined],
])('periods need both ends: %j, %j', (documentDays, recordTimes, problem) => {
  // In the first case both periods lack an end, and the document days are reported first. An empty
  // period is fine.
  expect(logFilterProblem({ ...NO_LOG_FILTER, documentDays, recordTimes })).toBe(problem);
});
