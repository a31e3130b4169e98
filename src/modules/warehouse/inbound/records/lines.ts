import {
  attributeKeys,
  costKeys,
  fullProductLineKeys,
  LineShelfLife,
  lotDateKeys,
  ProductFeature,
  ProductUnitConversion,
  productLineKeys,
} from '#/modules/stock';
import { relatedOrderKeys } from '#/modules/warehouse/documents/records/head';
import { dateTime, flag, integer, listOf, type RecordOf, real, record, text } from '#/records/codec';

// Lines are sent back with all their keys, so each kind has its own record. "alreadly" is the server's spelling.

/** Where the product was put last time. */
const lastPlace = {
  lastWarehouseAreaId: text,
  lastWarehouseAreaName: text,
  lastWarehouseLocationId: text,
  lastWarehouseLocationName: text,
};

/** What the user enters on a line of an order that brings goods in. */
export const receivedKeys = {
  ...lotDateKeys,
  warehouseLocationId: text,
  warehouseLocationName: text,
  warehouseAreasId: text,
  warehouseAreasName: text,
  batchNo: text,
};

const serial = { sequenceNo: text, remark: text };
/** What the serial numbers of a line have in common, whatever its kind. */
export const storedSerialKeys = { ...serial, id: text, tenantId: text, number: integer };

const inboundLine = {
  ...productLineKeys,
  number: integer,
  warehousingQuantity: real,
  basicUnitQuantity: real,
  waitOrderQuantity: real,
  unitMonetaryCost: real,
  productUnitConversions: listOf(ProductUnitConversion),
  productFeature: ProductFeature,
};
/** The keys that all lines of inbound applies and orders have. */
export type InboundLineCore = RecordOf<{ fields: typeof inboundLine }>;

const purchase = {
  ...inboundLine,
  ...fullProductLineKeys,
  productShelfLife: LineShelfLife,
  mnemonicCode: text,
  orderNo: text,
  projectNo: text,
  basicUnitDecimalPlaces: integer,
  auxiliaryUnitDecimalPlaces: integer,
  isFloatingConversion: flag,
  isExemptInspection: flag,
  inspectionCompleteStatusText: text,
  handlingSuggestion: text,
  produceDate: dateTime,
  initialConversionRate: real,
  deviationQuantity: real,
  auxiliaryUnitMonetaryCost: real,
  referenceCostPrice: real,
  basicUnitWaitOrderQuantity: real,
  productApplyTotalWarehousingQuantity: real,
  orderedQuantity: real,
  rejectedOrderQuantity: real,
  applyWaitWarehousingQuantity: real,
  applyAlreadyWarehousingQuantity: real,
  residuePlaceOrderQuantity: real,
};

export const PurchaseApplyLine = record('PurchaseApplyLine', {
  ...purchase,
  ...lastPlace,
  purchaseWarehousingApplyId: text,
  purchaseWarehousingApplyNo: text,
  purchaseOrderId: text,
  purchaseOrderNo: text,
  purchaseOrderProductId: text,
  purchaseOrderProductSort: integer,
  arrivalNoteId: text,
  arrivalNoteNo: text,
  arrivalNoteProductId: text,
  arrivalNoteProductSort: integer,
});
export type PurchaseApplyLine = RecordOf<typeof PurchaseApplyLine>;

const PurchaseSerial = record('PurchaseSerial', {
  ...storedSerialKeys,
  inStockStatus: integer,
  purchaseWarehousingOrderId: text,
  purchaseWarehousingOrderNo: text,
  purchaseWarehousingOrderProductId: text,
});

export const PurchaseOrderLine = record('PurchaseOrderLine', {
  ...purchase,
  ...receivedKeys,
  sequenceNos: listOf(PurchaseSerial),
  supplierId: text,
  supplierName: text,
  warehouseName: text,
  purchaseWarehousingOrderId: text,
  purchaseWarehousingOrderNo: text,
  purchaseWarehousingApplyProductId: text,
});
export type PurchaseOrderLine = RecordOf<typeof PurchaseOrderLine>;

const counted = { ...inboundLine, ...costKeys, applyQuantity: real, alreadlyOrderQuantity: real };
const reviewed = { alreadlyToExamineOrderQuantity: real, waitToExamineOrderQuantity: real };
const applied = {
  ...counted,
  ...reviewed,
  ...lastPlace,
  skuName: text,
  referenceCostPrice: real,
  productShelfLife: LineShelfLife,
};
const ordered = {
  ...counted,
  ...receivedKeys,
  waitWarehousingQuantity: real,
  alreadlyWarehousingQuantity: real,
};
const outsourced = {
  ...relatedOrderKeys,
  skuName: text,
  mnemonicCode: text,
  referenceCostPrice: real,
  residuePlaceOrderQuantity: real,
};

export const OtherInboundApplyLine = record('OtherInboundApplyLine', {
  ...applied,
  otherWarehousingApplyId: text,
  otherWarehousingApplyNo: text,
});
export type OtherInboundApplyLine = RecordOf<typeof OtherInboundApplyLine>;

export const OtherInboundOrderLine = record('OtherInboundOrderLine', {
  ...ordered,
  ...attributeKeys,
  ...lastPlace,
  sequenceNos: listOf(record('OtherInboundSerial', storedSerialKeys)),
  tenantId: text,
  auxiliaryUnitQuantity: real,
  conversionRateText: text,
  otherWarehousingOrderId: text,
  otherWarehousingApplyProductId: text,
});
export type OtherInboundOrderLine = RecordOf<typeof OtherInboundOrderLine>;

const OutsourcedSerial = record('OutsourcedSerial', serial);

export const OutsourcedProductionApplyLine = record('OutsourcedProductionApplyLine', {
  ...applied,
  ...outsourced,
  outsourcedArrivalNoteProductId: text,
  outsourcedProductionWarehousingApplyId: text,
  outsourcedProductionWarehousingApplyNo: text,
});
export type OutsourcedProductionApplyLine = RecordOf<typeof OutsourcedProductionApplyLine>;

/** The only line whose shelf life period is a number. */
export const OutsourcedProductionOrderLine = record('OutsourcedProductionOrderLine', {
  ...ordered,
  ...outsourced,
  qualityGuaranteePeriod: real,
  sequenceNos: listOf(OutsourcedSerial),
  outsourcedProductionWarehousingApplyProductId: text,
});
export type OutsourcedProductionOrderLine = RecordOf<typeof OutsourcedProductionOrderLine>;

export const OutsourcedReturnApplyLine = record('OutsourcedReturnApplyLine', {
  ...OtherInboundApplyLine.fields,
  ...outsourced,
  ...lotDateKeys,
  batchNo: text,
  sequenceNo: text,
  warehousingDate: dateTime,
  outboundId: text,
  outboundProductListId: text,
  outsourcedMaterialReturnProductListId: text,
});
export type OutsourcedReturnApplyLine = RecordOf<typeof OutsourcedReturnApplyLine>;

export const OutsourcedReturnOrderLine = record('OutsourcedReturnOrderLine', {
  ...ordered,
  ...outsourced,
  ...reviewed,
  ...lastPlace,
  sequenceNos: listOf(OutsourcedSerial),
  sequenceNoCounts: integer,
  outsourcedMaterialReturnApplayProductListId: text,
});
export type OutsourcedReturnOrderLine = RecordOf<typeof OutsourcedReturnOrderLine>;
