import { expect, test } from 'vitest';
import { shown, stepped } from './steps';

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
])('%d %s gives %d', (value, direction, next) => {
  expect(stepped(value, direction === '+' ? 1 : -1)).toBe(next);
});

test.each([
  [2.4, true, '2'],
  [2.5, true, '3'],
  [2.5, false, '2.5'],
  [3, false, '3'],
  [100, false, '100'],
  [0.1 + 0.2, false, '0.3'],
])('%d is written (whole: %s) as %s', (value, whole, text) => {
  expect(shown(value, whole)).toBe(text);
});
