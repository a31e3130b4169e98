import { WorkmanshipProcessMaterial } from '#/modules/production/orders/records/route';
import { processKeys, skuKeys } from '#/modules/production/records/keyGroups';
import { ProductionFeature } from '#/modules/production/records/ProductionFeature';
import { flag, integer, listOf, type RecordOf, real, record, text, untyped } from '#/records/codec';

const ProcessReportWorkMaterialSequenceNo = record('ProcessReportWorkMaterialSequenceNo', {
  id: text,
  processReportWorkMaterialId: text,
  processReportWorkId: text,
  warehouseStockSerialNumberId: text,
  sequenceNo: text,
});

/**
 * A material that a report can deduct. `isReversePunchingMaterial` means that it is back-flushed.
 * `materialUsage` is a fixed loss, `lossRate` is a loss in percent.
 */
export const ProduceWorkOrderMaterialItem = record('ProduceWorkOrderMaterialItem', {
  ...WorkmanshipProcessMaterial.fields,
  produceTaskId: text,
  produceTaskNo: text,
  taskQuantity: real,
  workmanshipId: text,
  workmanshipName: text,
  productionWorkOrderProcessId: text,
  workmanshipProcessId: text,
  productionWorkOrderId: text,
  productionWorkOrderNo: text,
  processManageNumber: integer,
  workmanshipProcessMaterialId: text,
  standardMaterialQuantity: real,
  realityMaterialQuantity: real,
  processReportWorkMaterialSequenceNos: listOf(untyped),
  isReversePunchingMaterial: flag,
});
export type ProduceWorkOrderMaterialItem = RecordOf<typeof ProduceWorkOrderMaterialItem>;

/** A material that a report has deducted. */
export const usedMaterialKeys = {
  ...processKeys,
  ...skuKeys,
  id: text,
  sort: integer,
  produceTaskId: text,
  produceTaskNo: text,
  productionWorkOrderId: text,
  productionWorkOrderNo: text,
  producePlanId: text,
  producePlanNo: text,
  producePlanProductId: text,
  orderId: text,
  orderNo: text,
  workmanshipProcessMaterialId: text,
  barcode: text,
  brandId: text,
  brandName: text,
  categoryId: text,
  categoryName: text,
  productFeature: ProductionFeature,
  injectionUnitId: text,
  injectionUnitName: text,
  injectionUnitDecimalPlaces: integer,
  injectionQuantity: real,
  basicUnitId: text,
  basicUnitName: text,
  basicUnitDecimalPlaces: integer,
  basicUnitInjectionQuantity: real,
  conversionRate: real,
  basicUnitStandardMaterialQuantity: real,
  standardMaterialQuantity: real,
  basicUnitRealityMaterialQuantity: real,
  realityMaterialQuantity: real,
};

/** A material of an earlier process report. */
export const AllHistoryMaterialListItem = record('AllHistoryMaterialListItem', {
  ...usedMaterialKeys,
  processReportWorkId: text,
  processReportWorkMaterialSequenceNos: listOf(ProcessReportWorkMaterialSequenceNo),
});
export type AllHistoryMaterialListItem = RecordOf<typeof AllHistoryMaterialListItem>;
