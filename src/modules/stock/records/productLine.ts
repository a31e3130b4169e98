import { dateTime, flag, integer, listOf, type RecordOf, real, record, text } from '#/records/codec';
import { asNumber, ifSent } from '#/records/lenient';

/** Time unit 1 is days, 2 months, 3 years. With method 1 goods expire one day earlier than with method 2. */
const ProductShelfLife = record('ProductShelfLife', {
  timeUnit: integer,
  shelfLifePeriod: asNumber,
  warningDay: asNumber,
  expirationCalculationMethod: integer,
  updateExpirationMethod: integer,
});

/** Some lines have this shelf life in addition to the one in `productFeature`. */
export const LineShelfLife = record('LineShelfLife', {
  ...ProductShelfLife.fields,
  productId: text,
  expirationCalculationMethodText: text,
  updateExpirationMethodText: text,
});
export type LineShelfLife = RecordOf<typeof LineShelfLife>;

export const ProductAttribute = record('ProductAttribute', {
  attributeCategoryId: text,
  attributeCategoryName: text,
  attributeGroupId: text,
  attributeGroupName: text,
  attributeValueId: text,
  attributeValueName: text,
});
export type ProductAttribute = RecordOf<typeof ProductAttribute>;

/** How the warehouse tracks a product. The long and the short `productFeature` both have these keys. */
const tracking = {
  isAuxiliaryAttributeEnabled: flag,
  isBatchManagementEnabled: flag,
  isSerialNumberManagementEnabled: flag,
  isShelfLifeManagementEnabled: flag,
};

export const ProductFeature = record('ProductFeature', {
  ...tracking,
  isSaleableEnabled: flag,
  isPurchasableEnabled: flag,
  isOutsourcableEnabled: flag,
  isCanSelfMadeEnabled: flag,
  isTrustableEnabled: flag,
  isAssembleableEnabled: flag,
  isDetachableEnabled: flag,
  /** The product is kept in places. */
  isWarehouseArea: ifSent(flag),
  productShelfLife: ProductShelfLife,
  productAttributes: listOf(ProductAttribute),
});
export type ProductFeature = RecordOf<typeof ProductFeature>;

/** The short form of `productFeature`, on lines that take goods out. */
export const OutboundFeature = record('OutboundFeature', { ...tracking, isWarehouseArea: flag });
export type OutboundFeature = RecordOf<typeof OutboundFeature>;

/** One from-unit is `convertionFactor` to-units. The to-unit is the product's basic unit. */
export const ProductUnitConversion = record('ProductUnitConversion', {
  fromUnitId: text,
  fromUnitName: text,
  fromUnitDecimalPlaces: asNumber,
  toUnitId: text,
  toUnitName: text,
  toUnitDecimalPlaces: asNumber,
  convertionFactor: asNumber,
});
export type ProductUnitConversion = RecordOf<typeof ProductUnitConversion>;

/** "porduct" is the server's spelling. */
export const ProductSkus = record('ProductSkus', {
  porductId: text,
  porductName: text,
  skuId: text,
  skuCode: text,
  skuName: text,
});
export type ProductSkus = RecordOf<typeof ProductSkus>;

/** The keys of every line of a warehouse document. Volume and weight are per basic unit. */
export const productLineKeys = {
  id: text,
  productId: text,
  productCode: text,
  productName: text,
  barcode: text,
  specification: text,
  productCategoryId: text,
  productCategory: text,
  brandId: text,
  brandName: text,
  skuId: text,
  skuCode: text,
  auxiliaryUnitId: text,
  auxiliaryUnitName: text,
  basicUnitId: text,
  basicUnitName: text,
  conversionRate: real,
  volume: real,
  weight: real,
  monetaryCost: real,
  remark: text,
};
export type ProductLine = RecordOf<{ fields: typeof productLineKeys }>;

export const attributeKeys = { auxiliaryAttributeId: text, auxiliaryAttributeName: text };

export const costKeys = { unitMonetaryCost: real, laborCosts: real, otherCosts: real };

/** When goods were made and when they expire. The period and its unit are texts to show. */
export const lotDateKeys = {
  produceDate: dateTime,
  expirationDate: dateTime,
  qualityGuaranteePeriod: text,
  qualityGuaranteePeriodUnit: text,
};

/** A line that carries all units, SKUs and features of its product. */
export const fullProductLineKeys = {
  ...productLineKeys,
  ...attributeKeys,
  tenantId: text,
  number: integer,
  isGift: flag,
  basicUnitQuantity: real,
  conversionRateText: text,
  canUseStockQuantity: real,
  productSkus: listOf(ProductSkus),
  productUnitConversions: listOf(ProductUnitConversion),
  productFeature: ProductFeature,
};

/** A place that a line takes its goods from. */
export const LineLocation = record('LineLocation', { id: text, warehouseLocationName: text });
export type LineLocation = RecordOf<typeof LineLocation>;
