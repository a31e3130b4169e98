/*
 * Describes the product detail answer of the server as records, from the small parts up to the
 * whole response. Each record is a value that names the fields and their codecs, and the exported
 * ones also give a type of the same name derived from it. A field is therefore added or changed in
 * the record alone, and the type follows. Constants must stand above the records that use them, as
 * they are read while the module loads.
 */
import { flag, integer, listOf, type RecordOf, real, record, text } from '#/records/codec';
import { asText } from '#/records/lenient';

const ProductTagModel = record('ProductTagModel', {
  id: asText,
  tagName: text,
  backgroundColor: text,
  fontColor: text,
});

/**
 * Two tabs draw on this record, one for the general fields and one for weight and size.
 */
export const ProductBasicInfoModel = record('ProductBasicInfoModel', {
  id: asText,
  code: text,
  name: text,
  categoryId: asText,
  categoryName: text,
  tags: listOf(ProductTagModel),
  type: integer,
  typeText: { ...text, otherKey: 'typeName' },
  specification: text,
  measurementUnitId: asText,
  measurementUnitName: text,
  isMultiUnitEnabled: flag,
  brandId: asText,
  brandName: text,
  origin: text,
  mnemonicCode: text,
  barcode: text,
  description: text,
  remark: text,
  weight: real,
  length: real,
  width: real,
  height: real,
});
/**
 * Sharing the name lets one import serve as both the codec and the type, as the detail page does
 * with the response.
 */
export type ProductBasicInfoModel = RecordOf<typeof ProductBasicInfoModel>;

const ProductMultiUnitModel = record('ProductMultiUnitModel', {
  purchaseUnitName: text,
  salesUnitName: text,
  inventoryUnitName: text,
  reportingUnitName: text,
  productionUnitName: text,
  outsourceUnitName: text,
});

/**
 * Reads as one fromUnit equals convertionFactor toUnits. The spelling of the factor is also the
 * key in the data, so it can't be changed here alone.
 */
const ProductUnitConversionModel = record('ProductUnitConversionModel', {
  fromUnitName: text,
  toUnitName: text,
  convertionFactor: real,
});

const ProductShelfLifeModel = record('ProductShelfLifeModel', {
  timeUnit: integer,
  timeUnitText: { ...text, otherKey: 'timeUnitName' },
  shelfLifePeriod: real,
  warningDay: real,
  expirationCalculationMethod: integer,
  expirationCalculationMethodText: { ...text, otherKey: 'expirationCalculationMethodName' },
  updateExpirationMethod: integer,
  updateExpirationMethodText: { ...text, otherKey: 'updateExpirationMethodName' },
});

/**
 * Serves two purposes: in a product's feature the entries define the columns of the SKU table, and
 * in a SKU they hold the values for those columns. The category id links the two.
 */
export const ProductAttributeModel = record('ProductAttributeModel', {
  attributeCategoryId: asText,
  attributeCategoryName: text,
  attributeValueName: text,
});
export type ProductAttributeModel = RecordOf<typeof ProductAttributeModel>;

/**
 * The flags feed the feature tab, whose helper accepts only keys that start with "is". A flag with
 * another name would not fit there.
 */
export const ProductFeatureModel = record('ProductFeatureModel', {
  isSerialNumberManagementEnabled: flag,
  isBatchManagementEnabled: flag,
  isSaleableEnabled: flag,
  isPurchasableEnabled: flag,
  isOutsourcableEnabled: flag,
  isCanSelfMadeEnabled: flag,
  isTrustableEnabled: flag,
  isAssembleableEnabled: flag,
  isDetachableEnabled: flag,
  isCustomerSuppliedPart: flag,
  isShelfLifeManagementEnabled: flag,
  isAuxiliaryAttributeEnabled: flag,
  productShelfLife: ProductShelfLifeModel,
  productAttributes: listOf(ProductAttributeModel),
});
export type ProductFeatureModel = RecordOf<typeof ProductFeatureModel>;

/**
 * The barcode table needs just these three fields from a row. SkuBarcodeModel repeats them, so the
 * same columns work for both.
 */
export const ProductBarcodeModel = record('ProductBarcodeModel', {
  unitName: text,
  barcode: text,
  remark: text,
});
export type ProductBarcodeModel = RecordOf<typeof ProductBarcodeModel>;

const ProductImageModel = record('ProductImageModel', {
  imageUrl: text,
  sort: integer,
});

/**
 * The numeric type decides the group a file is shown in, and moduleType may list several modules,
 * separated by commas. The tab takes sizeText if there is one and otherwise formats size, a number
 * of bytes.
 */
export const ProductAttachmentModel = record('ProductAttachmentModel', {
  attachmentName: text,
  attachmentUrl: text,
  productAttachmentType: integer,
  productAttachmentTypeText: { ...text, otherKey: 'productAttachmentTypeName' },
  sort: integer,
  size: integer,
  remark: text,
  creationTime: asText,
  creatorName: text,
  sizeText: text,
  moduleType: text,
});
export type ProductAttachmentModel = RecordOf<typeof ProductAttachmentModel>;

export const SkuModel = record('SkuModel', {
  id: asText,
  code: text,
  name: text,
  skuAttributes: listOf(ProductAttributeModel),
  skuImages: listOf(ProductImageModel),
});
export type SkuModel = RecordOf<typeof SkuModel>;

/**
 * Carries its own copy of the SKU's attributes, so the barcode table needs no lookup in the list
 * of SKUs.
 */
export const SkuBarcodeModel = record('SkuBarcodeModel', {
  skuId: asText,
  skuCode: text,
  skuName: text,
  unitName: text,
  barcode: text,
  remark: text,
  skuAttributes: listOf(ProductAttributeModel),
});
export type SkuBarcodeModel = RecordOf<typeof SkuBarcodeModel>;

/**
 * The tabs check the single parts for null but read the length of the lists directly, so they rely
 * on a list being there even when it is empty.
 */
export const ProductDetailResponseModel = record('ProductDetailResponseModel', {
  productBasicInfo: ProductBasicInfoModel,
  productMultiUnit: ProductMultiUnitModel,
  productUnitConversions: listOf(ProductUnitConversionModel),
  productFeature: ProductFeatureModel,
  productBarcodes: listOf(ProductBarcodeModel),
  productImages: listOf(ProductImageModel),
  productAttachments: listOf(ProductAttachmentModel),
  skus: listOf(SkuModel),
  skuBarcodes: listOf(SkuBarcodeModel),
});
export type ProductDetailResponseModel = RecordOf<typeof ProductDetailResponseModel>;
