import { usedMaterialKeys } from '#/modules/production/deduction/records/materials';
import { skuKeys } from '#/modules/production/records/keyGroups';
import { ProductionFeature } from '#/modules/production/records/ProductionFeature';
import { dateTime, flag, integer, listOf, type RecordOf, real, record, text } from '#/records/codec';
import { documentFileOf } from '#/records/DocumentFile';
import { reportKeys, reportProductKeys, reportRowKeys } from './reportKeys';

/** `produceProductType`: 0 qualified, 1 rework, 2 scrap. */
export const ReportWorkProductSequenceNo = record('ReportWorkProductSequenceNo', {
  id: text,
  workOrderReportWorkId: text,
  productionWorkOrderId: text,
  produceProductType: integer,
  sequenceNo: text,
});
export type ReportWorkProductSequenceNo = RecordOf<typeof ReportWorkProductSequenceNo>;

/** `workingHoursUnit`: 1 minutes, 2 seconds, else hours. */
export const WorkOrderReportWorkProduct = record('WorkOrderReportWorkProduct', {
  ...reportProductKeys,
  produceDate: dateTime,
  basicUnitReportWorkQuantity: real,
  workingHoursUnit: integer,
  standCapacityQualify: real,
  standCapacityHours: real,
  standCapacity: real,
  actualWorkingHours: real,
  actualCapacity: real,
  engineeringProductivity: real,
  reportWorkProductSequenceNos: listOf(ReportWorkProductSequenceNo),
});
export type WorkOrderReportWorkProduct = RecordOf<typeof WorkOrderReportWorkProduct>;

const WorkOrderReportWorkMaterialSequenceNo = record('WorkOrderReportWorkMaterialSequenceNo', {
  id: text,
  workOrderReportWorkMaterialId: text,
  workOrderReportWorkId: text,
  warehouseStockSerialNumberId: text,
  sequenceNo: text,
});

export const WorkOrderReportWorkMaterial = record('WorkOrderReportWorkMaterial', {
  ...usedMaterialKeys,
  workOrderReportWorkId: text,
  taskQuantity: real,
  isReversePunchingMaterial: flag,
  workOrderReportWorkMaterialSequenceNos: listOf(WorkOrderReportWorkMaterialSequenceNo),
});
export type WorkOrderReportWorkMaterial = RecordOf<typeof WorkOrderReportWorkMaterial>;

const ReportWorkDeliverySequenceNo = record('ReportWorkDeliverySequenceNo', {
  id: text,
  workOrderReportWorkId: text,
  workOrderReportWorkProductId: text,
  produceProductType: integer,
  sequenceNo: text,
  warehouseStockSerialNumberId: text,
});

/** Goods that a report hands over to the warehouse. */
const ReportWorkDeliveryDetail = record('ReportWorkDeliveryDetail', {
  ...skuKeys,
  sort: integer,
  workOrderReportWorkId: text,
  workOrderReportWorkProductId: text,
  workOrderReportWorkProductSort: integer,
  barcode: text,
  productCategory: text,
  brandId: text,
  brandName: text,
  isGift: flag,
  warehouseLocationId: text,
  warehouseLocationName: text,
  batchNo: text,
  produceDate: text,
  expirationDate: text,
  qualityGuaranteePeriodUnit: text,
  qualityGuaranteePeriod: text,
  deliveryQuantity: real,
  basicUnitId: text,
  basicUnitName: text,
  auxiliaryUnitId: text,
  auxiliaryUnitName: text,
  basicUnitQuantity: real,
  conversionRate: real,
  auxiliaryUnitQuantity: real,
  deliveryVolume: real,
  deliveryWeight: real,
  deliveryMonetaryCost: real,
  projectNo: text,
  orderNo: text,
  remark: text,
  qualifiedType: integer,
  productFeature: ProductionFeature,
  reportWorkDeliverySequenceNos: listOf(ReportWorkDeliverySequenceNo),
});

/**
 * A work-order report for the detail page. It lacks keys that a form must send back.
 * The server spells "starTime" so.
 */
export const WorkOrderReportWorkInfoResponseModel = record('WorkOrderReportWorkInfoResponseModel', {
  ...reportKeys,
  workOrderReportWorkNo: text,
  orderId: text,
  managerId: text,
  managerName: text,
  expectedStartTime: dateTime,
  expectedEndTime: dateTime,
  workShopName: text,
  productionQuantity: real,
  starTime: dateTime,
  endTime: dateTime,
  actualWorkingHours: real,
  workOrderReportWorkMaterials: listOf(WorkOrderReportWorkMaterial),
  workOrderReportWorkProducts: listOf(WorkOrderReportWorkProduct),
  workOrderReportWorkAttachments: listOf(documentFileOf('workOrderReportWorkId')),
  reportWorkDeliveryDetails: listOf(ReportWorkDeliveryDetail),
});
export type WorkOrderReportWorkInfoResponseModel = RecordOf<typeof WorkOrderReportWorkInfoResponseModel>;

/** A work-order report in a list. */
export const WorkOrderReportItem = record('WorkOrderReportItem', {
  ...reportRowKeys,
  workOrderReportWorkNo: text,
  reportWorkProductCount: integer,
});
export type WorkOrderReportItem = RecordOf<typeof WorkOrderReportItem>;
