import { formatReal } from '#/core/format/formats';
import { expiryDate, type LineShelfLife } from '#/modules/stock';

/** The keys of an apply's line that `receivingValues` reads. */
export interface AppliedGoods {
  lastWarehouseAreaId: string | null;
  lastWarehouseAreaName: string | null;
  lastWarehouseLocationId: string | null;
  lastWarehouseLocationName: string | null;
  productShelfLife: LineShelfLife | null;
  referenceCostPrice: number | null;
  produceDate?: string | null;
}

type TimeUnitNames = readonly { value: number; label: string }[];

/**
 * The first values of a new inbound line: the place that was used last, and the shelf life.
 * The production date stays empty. The expiry date is computed from the apply's production date, if it has one.
 */
export function receivingValues(line: AppliedGoods, timeUnits: TimeUnitNames) {
  const shelfLife = line.productShelfLife;
  return {
    sequenceNos: [] as { sequenceNo: string | null }[],
    produceDate: null as string | null,
    warehouseAreasId: line.lastWarehouseAreaId,
    warehouseAreasName: line.lastWarehouseAreaName,
    warehouseLocationId: line.lastWarehouseLocationId,
    warehouseLocationName: line.lastWarehouseLocationName,
    qualityGuaranteePeriodUnit: timeUnits.find(({ value }) => value === shelfLife?.timeUnit)?.label ?? null,
    qualityGuaranteePeriod: shelfLife?.shelfLifePeriod == null ? null : formatReal(shelfLife.shelfLifePeriod),
    expirationDate: expiryDate(line.produceDate ?? null, shelfLife),
    referenceCostPrice: line.referenceCostPrice ?? 0,
  };
}

export type ReceivingValues = ReturnType<typeof receivingValues>;
