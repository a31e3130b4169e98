import { expect, test } from 'vitest';
import {
  type Amount,
  amountOf,
  ceilToDecimal,
  compare,
  fixed,
  grouped,
  minus,
  over,
  plus,
  roundAmountToZero,
  rounded,
  times,
} from './decimal';

test('calculates without the noise of binary fractions', () => {
  expect(Number(times(0.1, 3))).toBe(0.3);
  expect(Number(times(1.1, 1.1))).toBe(1.21);
  expect(Number(over(0.3, 0.1))).toBe(3);
  expect(Number(plus(0.1, 0.2, -0.3))).toBe(0);
  expect(Number(times(1e-7, 2.5e21))).toBe(2.5e14);
  // If the third were cut to some decimals, rounding up could give 8.
  expect(ceilToDecimal(times(over(7, 3)!, 3), 0)).toBe(7);
  expect(Number(over(1, -4))).toBe(-0.25);
});

test.each<readonly [Amount, number]>([
  ['1.', 1],
  ['.5', 0.5],
  [' -2.50 ', -2.5],
  ['20000.1', 20000.1],
  ...['', '-', '.', '1,5', 'abc', '1e9999', null, undefined, Number.NaN, 1 / 0].map(
    none => [none, 0] as const,
  ),
])('%j counts as %s', (given, amount) => {
  expect(amountOf(given)).toBe(amount);
  expect(Number(minus(times(given, 2), given))).toBe(amount);
  expect(compare(given, amount)).toBe(0);
  expect(over(1, given) === undefined).toBe(amount === 0);
});

test('compares and writes exactly', () => {
  expect([compare('0.3', plus(0.1, 0.2)), compare('9', '10'), compare(over(1, 3), 0.3333)]).toEqual([
    0, -1, 1,
  ]);
  expect([fixed(1.005, 2), fixed(-0.001, 2), fixed(null, 4)]).toEqual(['1.01', '0.00', '0.0000']);
  expect([grouped(12345.6, 2), grouped('12345.6', 2, 0)]).toEqual(['12,345.60', '12,345.6']);
});

test.each([
  [rounded, 2.345, 2, 2.35],
  [rounded, -2.345, 2, -2.35],
  [rounded, 1.005, 2, 1.01],
  [rounded, over(1, 3)!, 2, 0.33],
  [roundAmountToZero, -5, 2, 0],
  [roundAmountToZero, 0.004, 2, 0.01],
  [roundAmountToZero, 0.005, 2, 0.01],
  [roundAmountToZero, 0.3, 0, 1],
  [roundAmountToZero, 2.345, 2, 2.35],
  [roundAmountToZero, 2.344, 2, 2.34],
  [ceilToDecimal, 1.231, 2, 1.24],
  [ceilToDecimal, 1.23, 2, 1.23],
  [ceilToDecimal, -1.239, 2, -1.23],
  [ceilToDecimal, 2, 0, 2],
  [ceilToDecimal, 2.0001, 0, 3],
  [ceilToDecimal, 0.001, 2, 0.01],
  [ceilToDecimal, -0.001, 2, 0],
] as const)('%o of %s at %s places is %s', (round, amount, places, result) => {
  expect(round(amount, places)).toBe(result);
});
