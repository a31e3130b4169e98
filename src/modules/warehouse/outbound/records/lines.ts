import {
  attributeKeys,
  costKeys,
  LineLocation,
  lotDateKeys,
  OutboundFeature,
  ProductUnitConversion,
  productLineKeys,
} from '#/modules/stock';
import { relatedOrderKeys } from '#/modules/warehouse/documents/records/head';
import {
  dateTime,
  flag,
  integer,
  type Kind,
  listOf,
  type RecordOf,
  real,
  record,
  text,
  untyped,
} from '#/records/codec';
import { DocumentTag } from '#/records/DocumentTag';
import { ifSent, withSentKeys, withTextNumbers } from '#/records/lenient';

// Lines are sent back with all their keys, so each kind has its own record.

const outboundLine = {
  ...productLineKeys,
  ...attributeKeys,
  productFeature: OutboundFeature,
  outboundQuantity: real,
  waitOrderQuantity: real,
  waitOutQuantity: real,
  alreadyOutQuantity: real,
  availableStockCount: real,
};
/** What all lines that take goods out have in common. Their quantities are in the line's own unit. */
export type OutboundLineCore = RecordOf<{ fields: typeof outboundLine }>;

/** Each entry of `batchNo` is the id of the stock and the number of the batch, joined by "&". */
const chosenStock = {
  warehouseLocations: listOf(LineLocation),
  batchNo: listOf(text),
  sequenceNo: listOf(text),
};
const lot = { ...lotDateKeys, warehousingDate: dateTime, warehouseAreaId: text, warehouseAreaName: text };
const sale = {
  crmSaleOrderId: text,
  crmSaleOrderNo: text,
  crmOrderProductId: text,
  projectNo: text,
};

const applied = {
  ...outboundLine,
  basicUnitQuantity: real,
  unitMonetaryCost: real,
  productUnitConversions: listOf(ProductUnitConversion),
};

export const SaleOutboundApplyLine = record('SaleOutboundApplyLine', {
  ...applied,
  ...chosenStock,
  ...lot,
  ...sale,
  number: integer,
  orderNo: text,
  saleOutboundApplyProductId: text,
});
export type SaleOutboundApplyLine = RecordOf<typeof SaleOutboundApplyLine>;

export const OtherOutboundApplyLine = record('OtherOutboundApplyLine', {
  ...applied,
  ...chosenStock,
  ...costKeys,
  orderedQuantity: real,
  otherOutboundApplyProductId: text,
});
export type OtherOutboundApplyLine = RecordOf<typeof OtherOutboundApplyLine>;

/** Of material for production and for outside firms alike. */
export const MaterialOutboundApplyLine = record('MaterialOutboundApplyLine', {
  ...applied,
  ...relatedOrderKeys,
  orderedQuantity: real,
  warehouseLocationId: text,
  warehouseLocationName: text,
  stockCostText: ifSent(text),
});
export type MaterialOutboundApplyLine = RecordOf<typeof MaterialOutboundApplyLine>;

/** A line of a material apply in the picker. The order gets only the keys that the server has sent. */
export const MaterialOfferedLine = withSentKeys(
  record('MaterialOfferedLine', {
    ...withTextNumbers(MaterialOutboundApplyLine.fields),
    productFeature: untyped,
    productUnitConversions: untyped,
  }),
) as Kind<MaterialOutboundApplyLine>;

const offered = {
  ...outboundLine,
  orderNo: text,
  orderedQuantity: real,
  conversionRateText: text,
  tags: listOf(DocumentTag),
  tagsText: text,
  productUnitConversions: listOf(ProductUnitConversion),
};

/** A line of a sales apply in the picker. */
export const SaleOutboundOfferedLine = record('SaleOutboundOfferedLine', {
  ...offered,
  ...sale,
  isGift: flag,
  isGiftText: text,
  customerId: text,
  customerName: text,
});
export type SaleOutboundOfferedLine = RecordOf<typeof SaleOutboundOfferedLine>;

/** A line of an apply for other goods (其他出库申请) in the picker. */
export const OtherOutboundOfferedLine = record('OtherOutboundOfferedLine', {
  ...offered,
  checkUnitType: integer,
  checkUnitTypeText: text,
  checkUnitId: text,
  checkUnitName: text,
});
export type OtherOutboundOfferedLine = RecordOf<typeof OtherOutboundOfferedLine>;

/** What the lines of all outbound orders have in common. */
export const outboundOrderLineKeys = {
  ...outboundLine,
  ...chosenStock,
  ...lot,
  ...costKeys,
  number: integer,
  basicUnitQuantity: real,
  isGift: flag,
};

export const SaleOutboundOrderLine = record('SaleOutboundOrderLine', {
  ...outboundOrderLineKeys,
  ...sale,
  saleOutboundApplyProductId: text,
});
export type SaleOutboundOrderLine = RecordOf<typeof SaleOutboundOrderLine>;

export const OtherOutboundOrderLine = record('OtherOutboundOrderLine', {
  ...outboundOrderLineKeys,
  otherOutboundApplyProductId: text,
});
export type OtherOutboundOrderLine = RecordOf<typeof OtherOutboundOrderLine>;

export const ProductionMaterialOrderLine = record('ProductionMaterialOrderLine', {
  ...outboundOrderLineKeys,
  ...relatedOrderKeys,
  productionMaterialOutboundOrderApplyProductId: text,
  stockCostText: ifSent(text),
});
export type ProductionMaterialOrderLine = RecordOf<typeof ProductionMaterialOrderLine>;

export const OutsourcedMaterialOrderLine = record('OutsourcedMaterialOrderLine', {
  ...outboundOrderLineKeys,
  ...relatedOrderKeys,
  outSourceMaterialOutboundOrderApplyProductId: text,
});
export type OutsourcedMaterialOrderLine = RecordOf<typeof OutsourcedMaterialOrderLine>;
