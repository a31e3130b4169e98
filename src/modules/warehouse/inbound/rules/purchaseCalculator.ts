import { type Amount, fixed, minus, over, plus, rounded, times } from '#/core/format/decimal';
import { hasSerials, placesOfUnit, quantityOfSerials } from '#/modules/stock';
import type { PurchaseApplyLine } from '#/modules/warehouse/inbound/records/lines';
import type { SavedReceipt } from './receivingLimits';

// A purchased line has its quantity in two units. With a fixed conversion, the rate gives the basic quantity.
// With a floating conversion the user enters both, and the deviation is the difference from the standard rate.
// Each function returns the line with all its figures updated.

export type PurchaseFigures = Pick<
  PurchaseApplyLine,
  | 'warehousingQuantity'
  | 'basicUnitQuantity'
  | 'deviationQuantity'
  | 'conversionRate'
  | 'initialConversionRate'
  | 'isFloatingConversion'
  | 'basicUnitDecimalPlaces'
  | 'auxiliaryUnitDecimalPlaces'
  | 'auxiliaryUnitId'
  | 'basicUnitId'
  | 'productUnitConversions'
  | 'productFeature'
  | 'auxiliaryUnitMonetaryCost'
  | 'monetaryCost'
  | 'unitMonetaryCost'
>;

type SavedFigures = PurchaseFigures & SavedReceipt;

const USUAL_DECIMAL_PLACES = 4;
/** The decimal places of rates and costs. It is also the limit for quantities. */
const MAX_DECIMAL_PLACES = 10;

const placesOf = (given: number | null) =>
  given === null || !Number.isInteger(given)
    ? USUAL_DECIMAL_PLACES
    : Math.min(Math.max(given, 0), MAX_DECIMAL_PLACES);

export const standardRate = (line: PurchaseFigures) => line.initialConversionRate || line.conversionRate || 1;

/** Serial numbers are single pieces. So there can be a part of a box, also if boxes are counted without decimals. */
export function auxiliaryPlaces(line: PurchaseFigures) {
  const places = placesOf(line.auxiliaryUnitDecimalPlaces);
  return hasSerials(line) && standardRate(line) !== 1 ? Math.max(places, USUAL_DECIMAL_PLACES) : places;
}
export const basicPlaces = (line: PurchaseFigures) => placesOf(line.basicUnitDecimalPlaces);

/** With all decimal places of its unit: "12.5000". Undefined when missing, which rows show as "--". */
export const formatQuantity = (quantity: number | null, places: number) =>
  quantity === null ? undefined : fixed(quantity, places);

const divided = (dividend: Amount, divisor: Amount, places: number) =>
  rounded(over(dividend, divisor), places);

/** The basic quantity, converted to the line's unit at the standard rate. */
const standardQuantity = (line: PurchaseFigures) =>
  divided(line.basicUnitQuantity, standardRate(line), auxiliaryPlaces(line));

/** Completes a line before it is shown in the form. A saved line keeps the figures that it came with. */
export function initializePurchaseLine<Line extends SavedFigures>(given: Line): Line {
  const line = {
    ...given,
    basicUnitDecimalPlaces: given.basicUnitDecimalPlaces ?? USUAL_DECIMAL_PLACES,
    auxiliaryUnitDecimalPlaces: placesOfUnit(
      given.auxiliaryUnitDecimalPlaces ?? placesInConversions(given),
      given.auxiliaryUnitId,
      given,
    ),
    initialConversionRate: given.initialConversionRate || given.conversionRate,
  };
  const deviationQuantity =
    line.deviationQuantity ?? Number(minus(line.warehousingQuantity, standardQuantity(line)));
  const withCost = line.auxiliaryUnitMonetaryCost === null ? withCosts : withUnitCost;
  const computed = withCost(
    line.isFloatingConversion ? { ...line, deviationQuantity } : withBasicQuantity(line),
  );
  if (!line.saved) return computed;
  const kept = Object.entries(given).filter(([, value]) => value !== null);
  // A standard rate of 0 is a missing one.
  return { ...computed, ...Object.fromEntries(kept), initialConversionRate: line.initialConversionRate };
}

function placesInConversions({ auxiliaryUnitId: unit, productUnitConversions }: PurchaseFigures) {
  const found = productUnitConversions.find(
    ({ fromUnitId, toUnitId }) => unit && [fromUnitId, toUnitId].includes(unit),
  );
  return found?.fromUnitId === unit ? found?.fromUnitDecimalPlaces : found?.toUnitDecimalPlaces;
}

export const auxiliaryChanged = <Line extends PurchaseFigures>(line: Line): Line =>
  line.isFloatingConversion ? withDeviation(line) : withCosts(withBasicQuantity(line));

/** Each serial number is one basic unit. */
export function serialsChanged<Line extends PurchaseFigures>(given: Line, count: number): Line {
  const warehousingQuantity = quantityOfSerials(count, standardRate(given), auxiliaryPlaces(given));
  const line = { ...given, warehousingQuantity, basicUnitQuantity: count };
  return line.isFloatingConversion ? withDeviation(line) : withCosts(atStandardRate(line));
}

export const basicChanged = <Line extends PurchaseFigures>(line: Line): Line =>
  line.isFloatingConversion ? withDeviation(line) : line;

export function deviationChanged<Line extends PurchaseFigures>(line: Line): Line {
  if (!line.isFloatingConversion) return line;
  const quantity = plus(standardQuantity(line), line.deviationQuantity);
  return withActualRate({ ...line, warehousingQuantity: rounded(quantity, auxiliaryPlaces(line)) });
}

/**
 * Rounds the quantities to the places of their units. The basic quantity is not computed again.
 * A saved line with unchanged quantities goes back as it came.
 */
export function normalizeForSubmit<Line extends SavedFigures>(given: Line): Line {
  const { saved, warehousingQuantity, basicUnitQuantity } = given;
  if (saved?.quantity === warehousingQuantity && saved?.basicUnits === basicUnitQuantity) return given;
  const line = {
    ...given,
    warehousingQuantity: rounded(given.warehousingQuantity, auxiliaryPlaces(given)),
    basicUnitQuantity: rounded(given.basicUnitQuantity, basicPlaces(given)),
    deviationQuantity: rounded(given.deviationQuantity, auxiliaryPlaces(given)),
  };
  return line.isFloatingConversion ? withActualRate(line) : withCosts(atStandardRate(line));
}

const atStandardRate = <Line extends PurchaseFigures>(line: Line): Line => ({
  ...line,
  conversionRate: standardRate(line),
  deviationQuantity: 0,
});

const withBasicQuantity = <Line extends PurchaseFigures>(line: Line): Line => ({
  ...atStandardRate(line),
  basicUnitQuantity: rounded(times(line.warehousingQuantity, standardRate(line)), basicPlaces(line)),
});

function withDeviation<Line extends PurchaseFigures>(line: Line): Line {
  const deviation = minus(line.warehousingQuantity, standardQuantity(line));
  return withActualRate({ ...line, deviationQuantity: rounded(deviation, auxiliaryPlaces(line)) });
}

const withActualRate = <Line extends PurchaseFigures>(line: Line): Line =>
  withCosts({
    ...line,
    conversionRate: divided(line.basicUnitQuantity, line.warehousingQuantity || 1, MAX_DECIMAL_PLACES),
  });

/** If the cost of one unit is missing, that of a basic unit counts. Without both, the cost of the line stays as it is. */
function withCosts<Line extends PurchaseFigures>(line: Line): Line {
  const { auxiliaryUnitMonetaryCost: costOfOne, unitMonetaryCost: basicCost } = line;
  if (costOfOne === null && basicCost)
    return { ...line, monetaryCost: rounded(times(line.basicUnitQuantity, basicCost), MAX_DECIMAL_PLACES) };
  if (costOfOne === null) return withUnitCost(line);
  // The quantity of serial numbers is rounded, but their number is exact.
  const isCounted = hasSerials(line) && !line.isFloatingConversion;
  const quantity = isCounted ? over(line.basicUnitQuantity, standardRate(line)) : line.warehousingQuantity;
  return withUnitCost({ ...line, monetaryCost: rounded(times(quantity, costOfOne), MAX_DECIMAL_PLACES) });
}

const withUnitCost = <Line extends PurchaseFigures>(line: Line): Line => ({
  ...line,
  unitMonetaryCost: divided(line.monetaryCost, line.basicUnitQuantity, MAX_DECIMAL_PLACES),
});
