import { expect, test } from 'vitest';
import { expiryDate } from './expiryDate';

test.each([
  ['2024-01-01', 30, 1, 1, '2024-01-30'],
  ['2023-05-10', 30.9, 1, 2, '2023-06-09'],
  ['2023-05-10', 30, 5, 2, '2023-06-09'],
  ['2024-01-31', 1, 2, 2, '2024-03-02'],
  ['2024-01-31', 1, 2, 1, '2024-03-01'],
  ['2024-02-29', 1, 3, 2, '2025-03-01'],
  ['2024-02-29', 1, 3, 1, '2025-02-28'],
  ['2024-01-01', 30, 1, 3, null],
  ['2024-01-01', null, 1, 1, null],
  ['2024-01-01', 30, null, 1, null],
  ['no date', 30, 1, 1, null],
  [null, 30, 1, 1, null],
])('made %s, lasts %s of unit %s by method %s: %s', (made, shelfLifePeriod, timeUnit, method, last) =>
  expect(expiryDate(made, { shelfLifePeriod, timeUnit, expirationCalculationMethod: method })).toBe(last),
);
