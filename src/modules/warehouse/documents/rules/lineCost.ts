import { compare, over, plus, rounded, times } from '#/core/format/decimal';

const COST_PLACES = 10;
const UNIT_COST_PLACES = 4;

/** A line of an order, for goods that come in or go out. The unit cost and the other two are per basic unit. */
export interface CostedLine {
  basicUnitQuantity: number | null;
  unitMonetaryCost?: number | null;
  laborCosts?: number | null;
  otherCosts?: number | null;
  monetaryCost: number | null;
  /** The basic units that `monetaryCost` is for: all that was applied for, or what was saved. It is not sent. */
  costIsFor?: number | null;
}

/** The cost of a line follows its quantity. It stays if it is for this quantity already, or if there is no unit cost. */
export function withCostOfQuantity<Line extends CostedLine>(line: Line): Line {
  const { basicUnitQuantity, unitMonetaryCost, monetaryCost, costIsFor } = line;
  const costOfOne = plus(unitMonetaryCost, line.laborCosts, line.otherCosts);
  const isKnown = unitMonetaryCost != null && compare(costOfOne, 0) !== 0;
  if (!isKnown || (monetaryCost && costIsFor === basicUnitQuantity)) return line;
  // The unit cost may be rounded. With the exact one, two parts never cost more than the whole.
  const exact = over(monetaryCost, costIsFor);
  const isRounded = compare(rounded(exact, UNIT_COST_PLACES), costOfOne) === 0;
  const cost = times(basicUnitQuantity, isRounded ? exact : costOfOne);
  return { ...line, monetaryCost: rounded(cost, COST_PLACES) };
}
