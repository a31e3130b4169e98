import { expect, test } from 'vitest';
import { stepped, stepperText } from './steps';

test.each([
  [0, '-', 0],
  [0, '+', 1],
  [0.5, '-', 0.4],
  [0.1, '-', 0],
  [0.05, '+', 0.06],
  [1.1, '-', 1],
  [2.35, '+', 2.36],
  [0.2, '+', 0.3],
  [0.1 + 0.2, '+', 0.4],
  [20000.1, '+', 20000.2],
  [20000.1, '-', 20000],
  [123456789.123, '+', 123456789.124],
  [0.0000001, '+', 0.0000002],
])('%d %s gives %d', (value, direction, next) => {
  expect(stepped(value, direction === '+' ? 1 : -1)).toBe(next);
});

test.each([
  [2.4, true, '2'],
  [2.5, true, '3'],
  [2.5, false, '2.5'],
  [3, false, '3'],
  [100, false, '100'],
  [20000.1, false, '20000.1'],
  [20000.1 + 0.1, false, '20000.2'],
  [123456789.123, false, '123456789.123'],
  [0.1 + 0.2, false, '0.3'],
])('%d is written (whole: %s) as %s', (value, whole, text) => {
  expect(stepperText(value, whole)).toBe(text);
});
