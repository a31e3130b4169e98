import type { ProductSaleDetail } from '#/modules/customers/products/records/ProductSaleDetail';

/** A unit in which a product can be sold. It goes back to the server with all keys that it came with. */
export interface SaleUnit {
  fromUnitId?: string | null;
  fromUnitName?: string | null;
  /** How many basic units it holds. */
  convertionFactor?: number | null;
  /** The reference price in this unit. */
  salesPrice?: number | null;
}

export const distinctUnits = (units: readonly SaleUnit[]) =>
  units.filter((unit, index) => units.findIndex(other => other.fromUnitId === unit.fromUnitId) === index);

/** The basic unit, then the other units, each with the price of this SKU. The basic unit may appear twice. */
export function saleUnitsOf(detail: ProductSaleDetail, skuId: string | null): SaleUnit[] {
  const { productBasicInfo: basic, salesInfo, productUnitConversions } = detail;
  const prices = new Map(
    salesInfo.filter(one => one.skuId === skuId).map(one => [one.salesUnitId, one.salesPrice ?? 0]),
  );
  const basicUnits = basic
    ? [{ fromUnitId: basic.measurementUnitId, fromUnitName: basic.measurementUnitName, convertionFactor: 1 }]
    : [];
  return [...basicUnits, ...distinctUnits(productUnitConversions)].map(unit => ({
    ...unit,
    salesPrice: prices.get(unit.fromUnitId ?? null) ?? null,
  }));
}
