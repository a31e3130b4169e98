import { expect, test } from 'vitest';
import { ceilToDecimal, over, plus, roundAmountToZero, rounded, times } from './decimal';

test('calculates without the noise of binary fractions', () => {
  expect(Number(times(0.1, 3))).toBe(0.3);
  expect(Number(times(1.1, 1.1))).toBe(1.21);
  expect(Number(over(0.3, 0.1))).toBe(3);
  expect(Number(plus(0.1, 0.2, -0.3))).toBe(0);
  expect(Number(times(1e-7, 2.5e21))).toBe(2.5e14);
  // A cut third would make the rounding gain a whole unit.
  expect(ceilToDecimal(times(over(7, 3)!, 3), 0)).toBe(7);
  expect(Number(over(1, -4))).toBe(-0.25);
});

test('dividing by zero gives nothing, and what is no number is refused', () => {
  expect(over(1, 0)).toBeUndefined();
  expect(() => times(Number.NaN, 1)).toThrow(RangeError);
  expect(() => times(Number.POSITIVE_INFINITY, 1)).toThrow(RangeError);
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
