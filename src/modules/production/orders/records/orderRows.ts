/*
 * Describes orders as rows: production orders in a list, rework orders on their home page, and
 * rework orders in the picker. The production row and the picker row are put together from key
 * groups that the whole orders use too, so a change to such a group reaches both rows and details.
 * The home page row of rework orders lists its keys by itself, mostly with lenient readers. The
 * home pages hand the first two to one shared card, which ties their keys together.
 */
import { skuKeys } from '#/modules/production/records/keyGroups';
import { dateTime, flag, integer, listOf, type RecordOf, real, record, text } from '#/records/codec';
import { DocumentTag } from '#/records/DocumentTag';
import { asText, lenient, wholePart } from '#/records/lenient';
import { ProductionWorkOrderProgressResponseModel } from './figures';
import { deliveredKeys, orderHeadKeys, orderKeys } from './orders';

/**
 * Only the picker row is built from this. `WorkOrderItem` starts from the wider `orderKeys` and
 * names its quantities itself, so a key added here doesn't reach it.
 */
const orderRowKeys = {
  ...orderHeadKeys,
  ...skuKeys,
  basicUnitId: text,
  basicUnitName: text,
  productionUnitId: text,
  productionUnitName: text,
  processQuantity: real,
  plannedIssueQuantity: real,
  assignTaskQuantity: real,
  processReportQuantity: real,
  workOrderReportQuantity: real,
  issuedQuantity: real,
  replenishedQuantity: real,
};

/** A production order in a list. Its four `…Progress` values go from 0 to 1. */
export const WorkOrderItem = record('WorkOrderItem', {
  ...orderKeys,
  ...deliveredKeys,
  ...skuKeys,
  productionMethod: integer,
  productionMethodText: text,
  bomCode: text,
  bomId: text,
  basicUnitId: text,
  basicUnitName: text,
  productionUnitId: text,
  productionUnitName: text,
  convertionFactor: real,
  productionDate: dateTime,
  tags: listOf(DocumentTag),
  processQuantity: real,
  plannedIssueQuantity: real,
  bomMaximumUsage: real,
  assignTaskQuantity: real,
  processReportQuantity: real,
  workOrderReportQuantity: real,
  appliedIssueQuantity: real,
  issuedQuantity: real,
  appliedReplenishmentQuantity: real,
  replenishedQuantity: real,
  workOrderIssueProgress: real,
  workOrderScheduleProgress: real,
  processReportProgress: real,
  workOrderReportProgress: real,
  qualifiedRemainingQuantity: real,
  qualifiedAvailableRemainingQuantity: real,
  scrapRemainingQuantity: real,
  scrapAvailableRemainingQuantity: real,
  reworkRemainingQuantity: real,
  reworkAvailableRemainingQuantity: real,
  processIds: listOf(text),
  appliedTransferOutQuantity: real,
  actualTransferOutQuantity: real,
  appliedTransferInQuantity: real,
  actualTransferInQuantity: real,
  actualMaterialQuantity: real,
  surplusQuantity: real,
  availableSurplusQuantity: real,
  appliedReturnQuantity: real,
  actualReturnQuantity: real,
  remainingQuantity: real,
  availableRemainingQuantity: real,
  productionProgressList: listOf(ProductionWorkOrderProgressResponseModel),
});
/**
 * The production home page draws this row with a card typed for `Shown`, which is cut from
 * `ReworkOrderPageItem`. The keys that the card reads, such as `workOrderReportProgress`,
 * therefore have to exist in both records with types that fit.
 */
export type WorkOrderItem = RecordOf<typeof WorkOrderItem>;

/** A rework order on its home page. */
export const ReworkOrderPageItem = record('ReworkOrderPageItem', {
  id: asText,
  no: asText,
  workmanshipName: asText,
  managerName: asText,
  productName: asText,
  productCode: asText,
  projectNo: asText,
  saleOrderNo: asText,
  approvalStatusText: asText,
  workOrderStatusText: asText,
  creationTime: lenient(dateTime),
  sourceOrderNo: asText,
  reworkOrderTypeText: asText,
  productionPlanOrderNo: asText,
  workOrderStatus: wholePart,
  approvalStatus: wholePart,
  productionQuantity: real,
  workOrderQuantity: real,
  workOrderIssueProgress: real,
  workOrderScheduleProgress: real,
  processReportProgress: real,
  workOrderReportProgress: real,
});
/**
 * `Shown` on the home pages is this type without `sourceOrderNo` and `reworkOrderTypeText`. A
 * further key that only rework orders have should be left out there too, or the shared card will
 * expect it of production rows. The texts, the two states and the creation time are read
 * leniently, while the quantities and progress values use the plain `real`.
 */
export type ReworkOrderPageItem = RecordOf<typeof ReworkOrderPageItem>;

/** A rework order in the picker. */
export const ReworkOrderListItem = record('ReworkOrderListItem', {
  ...orderRowKeys,
  reworkOrderType: integer,
  sourceOrderId: text,
  sourceOrderNo: text,
  reworkOrderTypeText: text,
  projectName: text,
  planProductionQuantity: real,
  orderedQuantity: real,
  isStandard: flag,
  barcode: text,
});
/**
 * Unlike the home page row, this one has no progress values, so it can't feed the bars of the
 * order card.
 */
export type ReworkOrderListItem = RecordOf<typeof ReworkOrderListItem>;
