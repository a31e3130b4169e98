import { type Amount, over, rounded, times } from '#/core/format/decimal';
import { formatReal } from '#/core/format/formats';

/** How many decimal places a computed quantity has. */
const QUANTITY_PLACES = 4;

/** A quantity of a line in basic units. A missing quantity counts as 0, a missing rate as 1. */
export const basicQuantity = (quantity: Amount, rate: number | null | undefined) =>
  rounded(times(quantity, rate || 1), QUANTITY_PLACES);

/** The volume or weight of a line, from that of one basic unit. */
export const lineMeasure = (basicUnits: Amount, ofOne: Amount) =>
  rounded(times(basicUnits, ofOne), QUANTITY_PLACES);

/** The quantity of a line with `count` serial numbers. Without a rate it is `count`. */
export const quantityOfSerials = (count: number, rate: number | null | undefined, places = QUANTITY_PLACES) =>
  rounded(over(count, rate || 1)!, places);

/**
 * One piece of a box of 3 is 0.3333 boxes. After some orders the open quantity may be a part of a piece too low.
 * A limit for serial numbers allows for this part, so that the last piece can still be ordered.
 */
export const MISSING_PART_OF_PIECE = 0.2;

/** Stock in the unit of a line, rounded like a quantity. */
export const roundedStockInUnit = (basicUnits: Amount, rate: number | null | undefined) =>
  rounded(over(basicUnits, rate || 1)!, QUANTITY_PLACES);

/** Stock in the unit of a line. An endless fraction is rounded down, so it is never more than the true stock. */
export function stockInUnit(basicUnits: Amount, rate: number | null | undefined): number {
  const { numerator, denominator } = over(basicUnits, rate || 1)!;
  const hasEnd = (numerator * 10n ** 20n) % denominator === 0n;
  const places = hasEnd ? 20 : QUANTITY_PLACES;
  return Number(`${(numerator * 10n ** BigInt(places)) / denominator}e-${places}`);
}

interface WithBasicUnit {
  basicUnitId?: string | null;
  basicUnitDecimalPlaces?: number | null;
}

/**
 * How many decimal places a quantity in this unit has. `places` is what the server says of the unit.
 * If that is missing: the places of the basic unit if it is the same unit, else 4. With 0, 2.5 kg would become 3.
 */
export const placesOfUnit = (
  places: number | null | undefined,
  unitId: string | null | undefined,
  { basicUnitId, basicUnitDecimalPlaces }: WithBasicUnit,
) => places ?? (unitId && unitId === basicUnitId ? basicUnitDecimalPlaces : null) ?? QUANTITY_PLACES;

/** How a quantity is shown: "25.0 千克". A text stays as it is. Null if there is no quantity. */
export function withUnit(quantity: number | string | null | undefined, unit: string | null | undefined) {
  if (quantity == null || quantity === '') return null;
  const text = typeof quantity === 'number' ? formatReal(quantity) : quantity;
  return unit ? `${text} ${unit}` : text;
}
