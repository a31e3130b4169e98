/*
 * Describes the figures that belong to an order: the progress of its processes, the quantities of
 * its products, and the use and cost of its materials. Each exported record is a value that lists
 * the keys with their readers, and the type of the same name is derived from it, so a key is added
 * or removed in one place. The rework progress record uses the lenient readers; the others use the
 * plain ones. Order rows embed the process progress, and `productRowOf` turns a product into what
 * a row shows.
 */
import { gradeKeys, skuKeys } from '#/modules/production/records/keyGroups';
import { dateTime, flag, integer, listOf, type RecordOf, real, record, text } from '#/records/codec';
import { asNumber, asText } from '#/records/lenient';

/**
 * The quantity reported on one day. It is used just as a row of `processReportWorkDates`, so it
 * isn't exported and has no type of its own.
 */
const ProcessReportWorkDate = record('ProcessReportWorkDate', {
  date: dateTime,
  dayOfWeek: integer,
  reportWorkQuantity: real,
});

/** How far one process of an order has come. */
export const ProductionWorkOrderProgressResponseModel = record('ProductionWorkOrderProgressResponseModel', {
  id: text,
  workmanshipProcessId: text,
  productionPlanOrderId: text,
  productionWorkOrderId: text,
  workGroupTypeName: text,
  equipmentTypeName: text,
  processId: text,
  number: integer,
  processName: text,
  processCode: text,
  processQuantity: real,
  assignTaskQuantity: real,
  processReportQuantity: real,
  processReportWorkDates: listOf(ProcessReportWorkDate),
});
/**
 * Type and value can share a name because TypeScript keeps them apart: a plain import brings both,
 * an `import type` only lets the name be used as a type.
 */
export type ProductionWorkOrderProgressResponseModel = RecordOf<
  typeof ProductionWorkOrderProgressResponseModel
>;

/**
 * Holds four of the keys of the production record above, since rework rows may carry values of any
 * type. `otherKey` names `processManageName` as a second key for the process name, so code that
 * reads this record needs to know only `processName`.
 */
export const ReworkOrderProgress = record('ReworkOrderProgress', {
  processName: { ...asText, otherKey: 'processManageName' },
  processQuantity: asNumber,
  assignTaskQuantity: asNumber,
  processReportQuantity: asNumber,
});
/**
 * Derived from the lenient readers, so its field types follow `asText` and `asNumber` and need not
 * match those of the production progress type.
 */
export type ReworkOrderProgress = RecordOf<typeof ReworkOrderProgress>;

/** A product of an order, with its quantities at each stage. */
export const ProductionWorkOrderProductResponseModel = record('ProductionWorkOrderProductResponseModel', {
  ...gradeKeys,
  sort: integer,
  saleOrderId: text,
  saleOrderNo: text,
  productionPlanProductId: text,
  productionQuantity: real,
  processQuantity: real,
  assignTaskQuantity: real,
  processReportQuantity: real,
  workOrderReportQuantity: real,
  appliedIssueQuantity: real,
  issuedQuantity: real,
  appliedReplenishmentQuantity: real,
  qualifiedRemainingQuantity: real,
  qualifiedAvailableRemainingQuantity: real,
  planPickingQuantity: real,
  assignedFeedQuantity: real,
  scrapRemainingQuantity: real,
  scrapAvailableRemainingQuantity: real,
  reworkRemainingQuantity: real,
  reworkAvailableRemainingQuantity: real,
  skuId: text,
  productId: text,
  productName: text,
  productCode: text,
  specification: text,
  auxiliaryAttributeName: text,
  skuCode: text,
  productionUnit: text,
  batchNo: text,
  productionDate: dateTime,
  producedProductType: integer,
  producedProductTypeText: text,
  qualifiedCost: real,
  reworkCost: real,
  scrapCost: real,
  qualifiedApplyDeliveryQuantity: real,
  reworkApplyDeliveryQuantity: real,
  scrapApplyDeliveryQuantity: real,
  qualifiedDeliveryQuantity: real,
  reworkDeliveryQuantity: real,
  scrapDeliveryQuantity: real,
  qualifiedApplyTransferOutQuantity: real,
  reworkApplyTransferOutQuantity: real,
  scrapApplyTransferOutQuantity: real,
  qualifiedTransferOutQuantity: real,
  reworkTransferOutQuantity: real,
  scrapTransferOutQuantity: real,
  isSerialNumberManagementEnabled: flag,
});
/**
 * `productRowOf` also reads `qualifiedQuantity`, `reworkQuantity` and `scrapQuantity`. They aren't
 * spelled out above but come in with `gradeKeys`, so a change to that group reaches the product
 * rows.
 */
export type ProductionWorkOrderProductResponseModel = RecordOf<
  typeof ProductionWorkOrderProductResponseModel
>;

/** A material of an order: what was planned, received and used. */
export const ProductionWorkOrderMaterialCostListResponseModel = record(
  'ProductionWorkOrderMaterialCostListResponseModel',
  {
    ...skuKeys,
    id: text,
    productionPlanOrderId: text,
    productionWorkOrderId: text,
    processId: text,
    workmanshipProcessMaterialId: text,
    productCategoryName: text,
    basicUnitId: text,
    basicUnitName: text,
    materialUnitId: text,
    materialUnitName: text,
    convertionFactor: real,
    plannedIssueQuantity: real,
    appliedIssueQuantity: real,
    issuedQuantity: real,
    appliedReplenishmentQuantity: real,
    replenishedQuantity: real,
    appliedTransferOutQuantity: real,
    actualTransferOutQuantity: real,
    appliedTransferInQuantity: real,
    actualTransferInQuantity: real,
    surplusQuantity: real,
    appliedReturnQuantity: real,
    actualReturnQuantity: real,
    standardMaterialQuantity: real,
    standardMaterialCost: real,
    actualMaterialQuantity: real,
    actualMaterialCost: real,
    bomMaximumUsage: real,
    isSerialNumberManagementEnabled: flag,
  },
);
/**
 * Most movements come as a pair, what was applied for and what was done, as in
 * `appliedReturnQuantity` and `actualReturnQuantity`; issue and replenishment name the second half
 * `issuedQuantity` and `replenishedQuantity`. `ReworkOrderMaterial` in orders.ts is the rework
 * counterpart, with fewer keys and lenient readers.
 */
export type ProductionWorkOrderMaterialCostListResponseModel = RecordOf<
  typeof ProductionWorkOrderMaterialCostListResponseModel
>;
