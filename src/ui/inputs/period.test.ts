import { expect, test } from 'vitest';
import { rangeProblem } from './period';

test.each([
  [{ from: '2024-05-10' }, 'to', '2024-05-10', undefined],
  [{ from: '2024-05-10' }, 'to', '2024-05-09', '结束时间不能早于开始时间'],
  [{ to: '2024-05-10T09:00:00.000' }, 'from', '2024-05-10T09:00:01.000', '开始时间不能晚于结束时间'],
  [{ from: '2024-05-10' }, 'from', '2024-06-01', undefined],
] as const)('%j, %s %s', (period, end, picked, problem) => {
  expect(rangeProblem(period, end, picked)).toBe(problem);
});
