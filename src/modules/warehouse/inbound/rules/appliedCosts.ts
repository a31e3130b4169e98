import { fixed, over, times } from '#/core/format/decimal';

/** The cost of a whole line, and that of one basic unit. A computed cost is kept and sent as a text: "37.5000". */
export interface AppliedCosts {
  basicUnitQuantity: number | null;
  unitMonetaryCost: number | string | null;
  monetaryCost: number | string | null;
}

const COST_PLACES = 4;

export const costFromUnitCost = ({ basicUnitQuantity, unitMonetaryCost }: AppliedCosts) =>
  basicUnitQuantity === null
    ? {}
    : { monetaryCost: fixed(times(unitMonetaryCost, basicUnitQuantity), COST_PLACES) };

export function unitCostFromCost({ basicUnitQuantity, monetaryCost }: AppliedCosts) {
  const unitCost = monetaryCost === null ? undefined : over(monetaryCost, basicUnitQuantity);
  return unitCost ? { unitMonetaryCost: fixed(unitCost, COST_PLACES) } : {};
}

/** A new quantity changes the cost of the line. If there is no unit cost, that is computed from the cost. */
export const costsForQuantity = (line: AppliedCosts) =>
  line.unitMonetaryCost === null ? unitCostFromCost(line) : costFromUnitCost(line);
