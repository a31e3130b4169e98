import { fixed, over, times } from '#/core/decimal';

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

/** When the quantity changes, the unit cost stays and the cost follows. Without a unit cost it is the other way round. */
export const costsForQuantity = (line: AppliedCosts) =>
  line.unitMonetaryCost === null ? unitCostFromCost(line) : costFromUnitCost(line);
