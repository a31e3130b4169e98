import { over, rounded, times } from '#/core/decimal';

/** The cost of a whole line, and that of one basic unit. */
export interface AppliedCosts {
  basicUnitQuantity: number | null;
  unitMonetaryCost: number | null;
  monetaryCost: number | null;
}

const COST_PLACES = 4;

export const costFromUnitCost = ({ basicUnitQuantity, unitMonetaryCost }: AppliedCosts) =>
  basicUnitQuantity === null
    ? {}
    : { monetaryCost: rounded(times(unitMonetaryCost, basicUnitQuantity), COST_PLACES) };

export function unitCostFromCost({ basicUnitQuantity, monetaryCost }: AppliedCosts) {
  const unitCost = monetaryCost === null ? undefined : over(monetaryCost, basicUnitQuantity);
  return unitCost ? { unitMonetaryCost: rounded(unitCost, COST_PLACES) } : {};
}

/** When the quantity changes, the unit cost stays and the cost follows. Without a unit cost it is the other way round. */
export const costsForQuantity = (line: AppliedCosts) =>
  line.unitMonetaryCost === null ? unitCostFromCost(line) : costFromUnitCost(line);
