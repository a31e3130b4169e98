/*
 * Describes the rows of the product catalogue, one row for one SKU. `ProductAndSkuItem` is put
 * together from smaller records, some of them taken from `productLine` and widened here by
 * spreading their `fields`. In `productFeature` the spread comes first, so that the list of sorted
 * attributes replaces the plain `productAttributes` of the same key.
 */
import { flag, integer, listOf, type RecordOf, real, record, text } from '#/records/codec';
import { DocumentTag } from '#/records/DocumentTag';
import { ProductAttribute, ProductFeature, ProductSkus, ProductUnitConversion } from './productLine';

/**
 * Takes over the keys of `ProductAttribute`, so a key added there appears here as well.
 */
export const SortedProductAttribute = record('SortedProductAttribute', {
  ...ProductAttribute.fields,
  sort: integer,
});
export type SortedProductAttribute = RecordOf<typeof SortedProductAttribute>;

/**
 * Belongs to a unit of the product as a whole and has no SKU keys. The barcodes of a single SKU
 * are `SkuEntry` rows in `skuBarcodes`.
 */
const ProductBarcode = record('ProductBarcode', {
  unitId: text,
  unitName: text,
  barcode: text,
  remark: text,
  sort: integer,
});

/** The cost or a barcode of one SKU. */
const SkuEntry = record('SkuEntry', {
  skuId: text,
  skuCode: text,
  skuName: text,
  unitId: text,
  unitName: text,
  barcode: text,
  remark: text,
  skuAttributes: listOf(SortedProductAttribute),
  referenceCostPrice: real,
});

/** One SKU of one product. The measurement unit is the basic unit. */
export const ProductAndSkuItem = record('ProductAndSkuItem', {
  productId: text,
  skuId: text,
  productCode: text,
  productName: text,
  skuCode: text,
  skuName: text,
  categoryId: text,
  categoryName: text,
  categoryCode: text,
  productType: integer,
  productTypeText: text,
  qualityControlAttribute: integer,
  qualityControlAttributeText: text,
  origin: text,
  mnemonicCode: text,
  specification: text,
  measurementUnitId: text,
  measurementUnitName: text,
  purchaseUnitId: text,
  purchaseUnitName: text,
  outsourceUnitId: text,
  outsourceUnitName: text,
  inventoryUnitId: text,
  inventoryUnitName: text,
  salesUnitId: text,
  salesUnitName: text,
  productionUnitId: text,
  productionUnitName: text,
  referenceCostPrice: real,
  productEnabled: flag,
  skuEnabled: flag,
  remark: text,
  isPurchasableEnabled: flag,
  isOutsourcableEnabled: flag,
  productUnitConversions: listOf(ProductUnitConversion),
  tags: listOf(DocumentTag),
  brandId: text,
  brandName: text,
  barcode: text,
  productImages: listOf(text),
  skuImages: listOf(text),
  weight: real,
  length: real,
  width: real,
  height: real,
  isStandard: flag,
  skuCosts: listOf(SkuEntry),
  productSkus: listOf(ProductSkus),
  productBarcodes: listOf(ProductBarcode),
  skuBarcodes: listOf(SkuEntry),
  productFeature: record('ProductFeature', {
    ...ProductFeature.fields,
    productAttributes: listOf(SortedProductAttribute),
  }),
});
/**
 * Derived from the record, so a key added above is in the type too. The product pickers tell rows
 * apart by `skuId`, so it must stay in the record.
 */
export type ProductAndSkuItem = RecordOf<typeof ProductAndSkuItem>;
