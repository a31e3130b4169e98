import { catalogueRow, type Sku, type Unit } from '../../warehouse/products';
import { toCents } from './common';

/** The price of one unit, with its limits. A pack is a little cheaper than its pieces. 螺纹密封胶 has no price. */
export function priceOf(sku: Sku, unit: Unit = sku.units[0]!) {
  if (sku.code === 'P009') return { salesPrice: null, suggestMinimumPrice: null, suggestMaximumPrice: null };
  const salesPrice = toCents(sku.cost * unit.rate * (unit.rate > 1 ? 1.3 : 1.4));
  return {
    salesPrice,
    suggestMinimumPrice: toCents(salesPrice * 0.9),
    suggestMaximumPrice: toCents(salesPrice * 1.2),
  };
}

/** A product of the warehouse, as it is sold. */
export function productReply(sku: Sku) {
  const { rate } = sku.units[0]!;
  return {
    ...catalogueRow(sku),
    ...priceOf(sku),
    productType: 1,
    productTypeText: '实物',
    salesUnitConvertionFactor: rate,
    salesUnitReferenceCostPrice: toCents(sku.cost * rate),
  };
}
