/*
 * Describes whole orders of both kinds and the key groups from which they and the list rows are
 * built. The groups are plain objects that grow by spreading: `orderHeadKeys` goes into
 * `orderKeys`, which goes into `wholeOrderKeys`, and `outputLineKeys` goes into `orderLineKeys`. A
 * key added low in such a chain therefore reaches every record above it. The production order
 * reads its parts with the plain readers, whereas the rework order takes many of its parts
 * leniently. `ChosenOrder` joins the two kinds for code that handles either.
 */
import {
  approvalKeys,
  gradeKeys,
  inChargeKeys,
  methodKeys,
  skuKeys,
  workshopKeys,
} from '#/modules/production/records/keyGroups';
import { LenientFile } from '#/modules/production/records/LenientFile';
import { dateTime, flag, integer, listOf, type RecordOf, real, record, text, untyped } from '#/records/codec';
import { DocumentFile } from '#/records/DocumentFile';
import { DocumentTag } from '#/records/DocumentTag';
import { asNumber, asText, lenient, rowsOf } from '#/records/lenient';
import { ProductAndSkuOutput } from './ProductAndSkuOutput';
import {
  ProductionWorkOrderProcess,
  ReworkRoute,
  WorkmanshipInfo,
  WorkmanshipProcessMaterial,
} from './route';

/** `workOrderStatus`: 0 not started, 1 in progress, 2 paused, 3 completed, 4 terminated. */
export const orderHeadKeys = {
  ...workshopKeys,
  ...inChargeKeys,
  ...approvalKeys,
  id: text,
  no: text,
  workOrderStatus: integer,
  workOrderStatusText: text,
  productionPlanOrderId: text,
  productionPlanOrderNo: text,
  productionPlanProductId: text,
  saleOrderNo: text,
  expectedStartTime: dateTime,
  expectedEndTime: dateTime,
  workmanshipId: text,
  workmanshipName: text,
  batchNo: text,
  workOrderQuantity: real,
  productionQuantity: real,
  projectNo: text,
};

/**
 * Goes into the production list row and, through `wholeOrderKeys`, into both detail records. The
 * rework picker takes just `orderHeadKeys`, so a key that it needs as well belongs there.
 */
export const orderKeys = {
  ...orderHeadKeys,
  ...methodKeys,
  ...gradeKeys,
  saleOrderId: text,
  materialIssueLimit: integer,
  materialIssueLimitText: text,
  workOrderStartTime: dateTime,
  workOrderEndTime: dateTime,
  expectedDeliveryDate: dateTime,
  creatorName: text,
  creationTime: dateTime,
  lastModificationTime: dateTime,
  lastModifierName: text,
  tagsText: text,
};

/**
 * What both detail records have and the list rows don't need. Kinds differ only in what their own
 * record adds after this spread; since a later key replaces an earlier one of the same name, a
 * record can also give a key another reader.
 */
const wholeOrderKeys = {
  ...orderKeys,
  backflushingWarehouseId: text,
  backflushingWarehouseName: text,
  deliveryWarehouseId: text,
  deliveryWarehouseName: text,
  deliveryMethod: integer,
  deliveryMethodText: text,
  isFirstInspection: flag,
  isFinalInspection: flag,
  isProcessInspection: flag,
  remark: text,
  processCount: integer,
  isStandard: flag,
  projectId: text,
  projectName: text,
};

/** What an order or a task makes. `producedProductType` 0 is the main product. */
export const outputLineKeys = {
  ...skuKeys,
  id: text,
  sort: integer,
  saleOrderId: text,
  jointProductionNo: text,
  saleOrderNo: text,
  productionPlanProductId: text,
  bomId: text,
  bomNo: text,
  auxiliaryAttributeName: text,
  basicUnitId: text,
  basicUnitDecimalPlaces: integer,
  basicUnitPlanProduceQuantity: real,
  productionUnitId: text,
  productionUnitName: text,
  batchNo: text,
  producedProductType: integer,
  producedProductTypeText: text,
  proportionOfOutput: real,
  sharingRatio: real,
};

/**
 * The part that product lines of both kinds of order share. `outputLineKeys` stays separate and
 * exported because it serves tasks as well, so keys that only orders have go here.
 */
const orderLineKeys = {
  ...outputLineKeys,
  basicUnitName: text,
  workmanshipId: text,
  workmanshipName: text,
  processType: integer,
  processTypeText: text,
  convertionFactor: real,
  expectedDeliveryDate: dateTime,
  productionQuantity: real,
  productionDate: dateTime,
  productCategoryId: text,
  productCategory: text,
};

/**
 * A line points back to its order by `productionWorkOrderId`; the rework line below uses
 * `reworkOrderId`. Code that handles both kinds can't read the owner by one key.
 */
export const WorkOrderProductLine = record('WorkOrderProductLine', {
  ...orderLineKeys,
  tenantId: text,
  productionWorkOrderId: text,
});
/**
 * `productionQuantity` and the other keys of `orderLineKeys` have the same types here as in
 * `ReworkOrderProduct`, so a function that needs only those can take either line.
 */
export type WorkOrderProductLine = RecordOf<typeof WorkOrderProductLine>;

/**
 * These lines are read with the plain readers, although the other rows of a rework order are
 * lenient.
 */
export const ReworkOrderProduct = record('ReworkOrderProduct', {
  ...orderLineKeys,
  reworkOrderId: text,
  hasSubstituteMaterial: flag,
});
export type ReworkOrderProduct = RecordOf<typeof ReworkOrderProduct>;

/**
 * Each `…Type` is a code that says how one kind of cost is worked out, and comes without a text
 * beside it. Only production orders have this record; a rework order carries `costSetting`, which
 * is left untyped.
 */
const ProductionWorkOrderCostSettings = record('ProductionWorkOrderCostSettings', {
  productionWorkOrderId: text,
  materialCostCalculateType: integer,
  laborCostCalculateType: integer,
  equipmentWastageCalculateType: integer,
  equipmentElectricityCalculateType: integer,
  discardedProductCostShareRuleType: integer,
});

/**
 * Twelve keys from one pattern: three grades (qualified, scrap, rework), two ways out (delivery,
 * transfer), and for each the quantity applied for and the quantity done. The product record in
 * figures.ts can't share them, because it writes `qualifiedDeliveryQuantity` where this group has
 * `qualifiedDeliveredQuantity`.
 */
export const deliveredKeys = {
  qualifiedApplyDeliveryQuantity: real,
  qualifiedDeliveredQuantity: real,
  scrapApplyDeliveryQuantity: real,
  scrapDeliveredQuantity: real,
  reworkApplyDeliveryQuantity: real,
  reworkDeliveredQuantity: real,
  qualifiedApplyTransferOutQuantity: real,
  qualifiedTransferOutQuantity: real,
  scrapApplyTransferOutQuantity: real,
  scrapTransferOutQuantity: real,
  reworkApplyTransferOutQuantity: real,
  reworkTransferOutQuantity: real,
};

/** A whole production order. */
export const ProductionWorkOrderDetailResponseModel = record('ProductionWorkOrderDetailResponseModel', {
  ...wholeOrderKeys,
  ...deliveredKeys,
  productionMethod: integer,
  productionMethodText: text,
  bomCode: text,
  productionUnitId: text,
  productionUnitName: text,
  isReversePunchingMaterial: flag,
  tags: listOf(DocumentTag),
  productionWorkOrderAttachments: listOf(DocumentFile),
  products: listOf(WorkOrderProductLine),
  productionWorkOrderProcesses: listOf(ProductionWorkOrderProcess),
  productionWorkOrderMaterials: listOf(WorkmanshipProcessMaterial),
  productionWorkOrderCostSettings: ProductionWorkOrderCostSettings,
  productAndSkuOutput: ProductAndSkuOutput,
  workmanshipInfo: WorkmanshipInfo,
});
/**
 * `reportLoadedOrder` takes this type, so a page must pass the whole order and not a list row. The
 * attachments, processes and materials have long key names here; a rework order calls them
 * `attachments`, `processes` and `materials`.
 */
export type ProductionWorkOrderDetailResponseModel = RecordOf<typeof ProductionWorkOrderDetailResponseModel>;

// In the rows of a rework order, the server may send values of any type.

const ReworkOrderProcess = record('ReworkOrderProcess', {
  workmanshipProcessId: asText,
  processQuantity: untyped,
  assignTaskQuantity: untyped,
  standardLaborTime: untyped,
  standardEquipmentWorkingTime: untyped,
});

/**
 * Holds the running quantities and costs of a material, not a line of the bill of materials. The
 * `productionWorkOrderMaterials` of a production order are such bill lines, so the two lists
 * aren't interchangeable.
 */
export const ReworkOrderMaterial = record('ReworkOrderMaterial', {
  productCode: asText,
  productName: asText,
  specification: asText,
  skuName: asText,
  skuCode: asText,
  plannedIssueQuantity: asNumber,
  appliedIssueQuantity: asNumber,
  issuedQuantity: asNumber,
  replenishedQuantity: asNumber,
  actualTransferOutQuantity: asNumber,
  actualTransferInQuantity: asNumber,
  surplusQuantity: asNumber,
  actualReturnQuantity: asNumber,
  standardMaterialQuantity: asNumber,
  actualMaterialQuantity: asNumber,
  standardMaterialCost: asNumber,
  actualMaterialCost: asNumber,
  isReversePunchingMaterial: lenient(flag),
});
/**
 * Quantities went through `asNumber`, so code that uses this type can calculate without parsing
 * texts itself, but it still has to handle whatever that reader gives for a missing value.
 */
export type ReworkOrderMaterial = RecordOf<typeof ReworkOrderMaterial>;

/** A whole rework order. */
export const ReworkOrderDetailResponseModel = record('ReworkOrderDetailResponseModel', {
  ...wholeOrderKeys,
  reworkOrderType: integer,
  reworkOrderTypeText: text,
  sourceOrderId: text,
  sourceOrderNo: text,
  reworkOrderCount: integer,
  processReportWorkConfirm: integer,
  processReportWorkConfirmText: text,
  isSimulatedWorkReport: flag,
  isConsignmentProcessing: flag,
  customerId: text,
  customerNo: text,
  consignmentOrderId: text,
  consignmentOrderNo: text,
  productCode: text,
  productName: text,
  terminatorId: text,
  terminatorName: text,
  terminationReason: text,
  processes: rowsOf(ReworkOrderProcess),
  materials: rowsOf(ReworkOrderMaterial),
  attachments: rowsOf(LenientFile),
  tags: rowsOf(untyped),
  workmanshipInfo: lenient(ReworkRoute),
  costSetting: untyped,
  products: listOf(ReworkOrderProduct),
});
/**
 * Leniency works on two levels for the route: `lenient` around `ReworkRoute` covers a route that
 * is wrong as a whole, and `ReworkRoute` itself covers single wrong values inside it.
 * `reportReworkOrder` compares `id` and `workOrderStatus`, which come from `orderHeadKeys`, before
 * it opens the form.
 */
export type ReworkOrderDetailResponseModel = RecordOf<typeof ReworkOrderDetailResponseModel>;

/**
 * Testing `workOrderType` tells TypeScript which order it has: after a check for 1,
 * `order.sourceOrderNo` can be read, and after a check for 0, `order.bomCode`. Keep number and
 * order together in one object, as `openOrderReport.ts` does, because the narrowing is lost once
 * they are passed separately.
 */
export type ChosenOrder =
  | { workOrderType: 0; order: ProductionWorkOrderDetailResponseModel }
  | { workOrderType: 1; order: ReworkOrderDetailResponseModel };
