import type { UnitEnableUnitsResponseModel } from '#/modules/production/deduction/records/UnitEnableUnitsResponseModel';
import { placesOfUnit } from '#/modules/stock';

interface BasicUnit {
  basicUnitId?: string | null;
  basicUnitDecimalPlaces?: number | null;
}

interface ReportedProduct extends BasicUnit {
  unitId?: string | null;
  unitDecimalPlaces?: number | null;
}

interface UsedMaterial extends BasicUnit {
  injectionUnitId?: string | null;
  injectionUnitDecimalPlaces?: number | null;
}

export const placesOfProduct = (line: ReportedProduct) =>
  placesOfUnit(line.unitDecimalPlaces, line.unitId, line);

export const placesOfMaterial = (line: UsedMaterial) =>
  placesOfUnit(line.injectionUnitDecimalPlaces, line.injectionUnitId, line);

interface PlannedProduct extends BasicUnit {
  productionUnitId: string | null;
  productionUnitName: string | null;
}

/** The unit in which a product is reported. The list has only the enabled units, so this one can be missing. */
export function unitOfReport(planned: PlannedProduct, units: readonly UnitEnableUnitsResponseModel[]) {
  const { productionUnitId: unitId, productionUnitName } = planned;
  const unit = unitId === null ? undefined : units.find(({ id }) => id === unitId);
  return {
    unitId,
    unitName: unit?.unitName ?? productionUnitName,
    unitDecimalPlaces: placesOfUnit(unit?.decimalPlaces, unitId, planned),
  };
}
