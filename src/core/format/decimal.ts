import { formatDouble } from './formats';

/**
 * An exact quantity or sum of money: 0.1 plus 0.2 is 0.3, and a third stays a third until it is rounded.
 * Rounding ends a calculation and gives a plain number again.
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

/** A number, a typed text, or nothing. What can't be read ('', '-', null, NaN) counts as 0, and '1.' as 1. */
export type Amount = number | string | Exact | null | undefined;

const NUMBER_FORM = /^([-+]?)(\d*)(?:\.(\d*))?(?:e([-+]?\d{1,3}))?$/i;

function exact(value: Amount): Exact {
  if (value instanceof Exact) return value;
  if (Number.isSafeInteger(value)) return new Exact(BigInt(value as number), 1n);
  const [, sign = '', whole = '', fraction = '', power = '0'] = NUMBER_FORM.exec(String(value).trim()) ?? [];
  const places = fraction.length - Number(power);
  const digits = BigInt(`${sign}0${whole}${fraction}`);
  return places > 0
    ? new Exact(digits, 10n ** BigInt(places))
    : new Exact(digits * 10n ** BigInt(-places), 1n);
}

/** Reads a value that comes as a number, a text or nothing. What can't be read is 0. */
export function amountOf(value: unknown): number {
  const isAmount = typeof value === 'number' || typeof value === 'string' || value instanceof Exact;
  const amount = isAmount ? Number(exact(value)) : 0;
  return Number.isFinite(amount) ? amount : 0;
}

export const plus = (...amounts: Amount[]): Exact => amounts.map(exact).reduce(add, new Exact(0n, 1n));

function add(a: Exact, b: Exact) {
  // The denominator of a long sum of decimals stays small.
  if (a.denominator % b.denominator === 0n)
    return new Exact(a.numerator + b.numerator * (a.denominator / b.denominator), a.denominator);
  return new Exact(a.numerator * b.denominator + b.numerator * a.denominator, a.denominator * b.denominator);
}

export const minus = (from: Amount, amount: Amount): Exact => plus(from, times(amount, -1));

export function times(one: Amount, other: Amount): Exact {
  const [a, b] = [exact(one), exact(other)];
  return new Exact(a.numerator * b.numerator, a.denominator * b.denominator);
}

/** -1 if the first is less, 0 if both are equal, 1 if the first is more. */
export const compare = (one: Amount, other: Amount): number => Math.sign(Number(minus(one, other).numerator));

/** Divides. Undefined if the divisor is 0, for example while it is still being typed. */
export function over(dividend: Amount, divisor: Amount): Exact | undefined {
  const { numerator, denominator } = exact(divisor);
  if (numerator === 0n) return undefined;
  const sign = numerator < 0n ? -1n : 1n;
  return times(dividend, new Exact(sign * denominator, sign * numerator));
}

/** Rounds to so many decimal places. A half is rounded away from zero. */
export function rounded(amount: Amount, places: number): number {
  const { numerator, denominator } = exact(amount);
  const half = numerator < 0n ? -denominator : denominator;
  return inSteps((numerator * 10n ** BigInt(places) * 2n + half) / (denominator * 2n), places);
}

/** A text with exactly so many decimal places: `fixed(1.005, 2)` is "1.01". */
export const fixed = (amount: Amount, places: number): string => rounded(amount, places).toFixed(places);

/** For the patterns "#,##0.00" (`grouped(x, 2)`) and "#,##0.##" (`grouped(x, 2, 0)`): "12,345.60". */
export const grouped = (amount: Amount, places: number, leastPlaces = places): string =>
  rounded(amount, places).toLocaleString('en-US', {
    minimumFractionDigits: leastPlaces,
    maximumFractionDigits: places,
  });

/** Rounds money. A negative amount becomes 0, and a positive one never becomes 0. */
export function roundAmountToZero(amount: Amount, places: number): number {
  return exact(amount).numerator <= 0n ? 0 : rounded(amount, places) || inSteps(1n, places);
}

/** Rounds up to so many decimal places. */
export function ceilToDecimal(amount: Amount, places: number): number {
  const { numerator, denominator } = exact(amount);
  const steps = numerator * 10n ** BigInt(places);
  return inSteps(steps / denominator + (steps > 0n && steps % denominator ? 1n : 0n), places);
}

const inSteps = (steps: bigint, places: number) => Number(`${steps}e-${places}`);
