import { expect, test } from 'vitest';
import { taskProgress } from './taskProgress';

test.each([
  [1, 3, '33.33%'],
  [0.07, 1, '7%'],
  [6, 4, '150%'],
  [null, 4, '0%'],
  [2, 0, '0.0%'],
])('%s reported of %s is %s', (processReportWorkQuantity, taskQuantity, shown) => {
  expect(taskProgress({ processReportWorkQuantity, taskQuantity })).toBe(shown);
});
