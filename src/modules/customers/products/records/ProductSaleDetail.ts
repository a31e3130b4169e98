import { listOf, type RecordOf, record, text } from '#/records/codec';
import { asNumber, withSentKeys } from '#/records/lenient';

const Conversion = record('SaleUnitConversion', {
  fromUnitId: text,
  fromUnitName: text,
  convertionFactor: asNumber,
});

/** The units in which a product is sold, and its prices in them. */
export const ProductSaleDetail = record('ProductSaleDetail', {
  productBasicInfo: record('SaleBasicInfo', { measurementUnitId: text, measurementUnitName: text }),
  salesInfo: listOf(record('SalePrice', { skuId: text, salesUnitId: text, salesPrice: asNumber })),
  productUnitConversions: listOf(withSentKeys(Conversion)),
});
export type ProductSaleDetail = RecordOf<typeof ProductSaleDetail>;
