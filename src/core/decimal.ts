import { formatDouble } from './formats';

/**
 * Quantities and money, without the noise of binary fractions: 0.1 is a tenth, and a third remains a
 * third until it is rounded. Rounding ends a calculation and gives a plain number again.
 *
 *     const subtotal = rounded(times(line.quantity, line.price), 2);
 */
export class Exact {
  constructor(
    readonly numerator: bigint,
    /** Above zero. */
    readonly denominator: bigint,
  ) {}

  /** The nearest plain number, so that `Number(sum)` and `sum > limit` work. */
  valueOf(): number {
    return Number(`${(this.numerator * 10n ** 40n) / this.denominator}e-40`);
  }
  toString(): string {
    return formatDouble(this.valueOf());
  }
  toJSON(): number {
    return this.valueOf();
  }
}

export type Amount = number | Exact;

/** The number that its shortest text says. */
export function exact(value: Amount): Exact {
  if (value instanceof Exact) return value;
  const [, whole, fraction = '', power = '0'] =
    /^(-?\d+)(?:\.(\d+))?(?:e(.+))?$/.exec(String(value)) ?? fail(`${value} is no amount`);
  const places = fraction.length - Number(power);
  const digits = BigInt(whole! + fraction);
  return places > 0
    ? new Exact(digits, 10n ** BigInt(places))
    : new Exact(digits * 10n ** BigInt(-places), 1n);
}

function fail(reason: string): never {
  throw new RangeError(reason);
}

export const plus = (...amounts: Amount[]): Exact => amounts.map(exact).reduce(add, new Exact(0n, 1n));

const add = (a: Exact, b: Exact) =>
  new Exact(a.numerator * b.denominator + b.numerator * a.denominator, a.denominator * b.denominator);

export const minus = (from: Amount, amount: Amount): Exact => plus(from, times(amount, -1));

export function times(one: Amount, other: Amount): Exact {
  const [a, b] = [exact(one), exact(other)];
  return new Exact(a.numerator * b.numerator, a.denominator * b.denominator);
}

/** Nothing when divided by zero, as while somebody is still typing the divisor. */
export function over(dividend: Amount, divisor: Amount): Exact | undefined {
  const { numerator, denominator } = exact(divisor);
  if (numerator === 0n) return undefined;
  const sign = numerator < 0n ? -1n : 1n;
  return times(dividend, new Exact(sign * denominator, sign * numerator));
}

/** To so many decimal places, a half away from zero. */
export function rounded(amount: Amount, places: number): number {
  const { numerator, denominator } = exact(amount);
  const half = numerator < 0n ? -denominator : denominator;
  return inSteps((numerator * 10n ** BigInt(places) * 2n + half) / (denominator * 2n), places);
}

/** For money: nothing below zero, and what is above never becomes zero. */
export function roundAmountToZero(amount: Amount, places: number): number {
  return exact(amount).numerator <= 0n ? 0 : rounded(amount, places) || inSteps(1n, places);
}

/** Up to the next step of the last place, if it is not on one. */
export function ceilToDecimal(amount: Amount, places: number): number {
  const { numerator, denominator } = exact(amount);
  const steps = numerator * 10n ** BigInt(places);
  return inSteps(steps / denominator + (steps > 0n && steps % denominator ? 1n : 0n), places);
}

const inSteps = (steps: bigint, places: number) => Number(`${steps}e-${places}`);
