import { type Amount, exact, over, rounded, times } from '#/core/decimal';

/** How many decimal places a computed quantity has. */
const QUANTITY_PLACES = 4;

type Figure = number | null | undefined;

/** A quantity of a line in basic units. A missing value counts as 0. */
export const basicQuantity = (quantity: Figure, rate: Figure) =>
  rounded(times(quantity ?? 0, rate ?? 0), QUANTITY_PLACES);

/** The volume or weight of a line, from that of one basic unit. */
export const lineMeasure = (basicUnits: Figure, ofOne: Figure) =>
  rounded(times(basicUnits ?? 0, ofOne ?? 0), QUANTITY_PLACES);

/** The quantity of a line that has so many serial numbers. Without a rate it is their count. */
export const quantityOfSerials = (count: number, rate: Figure, places = QUANTITY_PLACES) =>
  rounded(over(count, rate || 1)!, places);

/** Stock in the unit of a line. A fraction without an end is cut, so that it never says more than there is. */
export function stockInUnit(basicUnits: Amount | null | undefined, rate: Figure): number {
  const { numerator, denominator } = exact(over(basicUnits ?? 0, rate || 1)!);
  const hasEnd = (numerator * 10n ** 20n) % denominator === 0n;
  const places = hasEnd ? 20 : QUANTITY_PLACES;
  return Number(`${(numerator * 10n ** BigInt(places)) / denominator}e-${places}`);
}
