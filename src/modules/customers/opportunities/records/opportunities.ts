/*
 * Describes the server's opportunity data as records and derives a TypeScript type from each. List
 * rows are flat, while the detail nests product lines and stages, and a stage in turn nests its
 * tasks. The stage rules and line rules work on these nested records.
 */
import { ProductAndSkuItem } from '#/modules/stock';
import { dateTime, flag, integer, listOf, type RecordOf, real, record, text } from '#/records/codec';
import { asNumber, asText } from '#/records/lenient';

/** An opportunity in any list. The server spells the two "…Test" keys so. */
export const SalesOpportunityItem = record('SalesOpportunityItem', {
  id: text,
  salesOpportunitiesNo: text,
  salesOpportunitiesName: text,
  customerName: text,
  salesPhaseName: text,
  index: integer,
  salesStatus: asNumber,
  salesStatusTest: text,
  salesResult: asNumber,
  salesResultTest: text,
  reasonContent: asText,
  expectedTransactionDate: text,
  totalAmount: asNumber,
  remarks: asText,
  masterUserName: text,
  departmentName: text,
  createUserName: text,
  creationTime: dateTime,
});
/**
 * The type shares its name with the record value, so one import serves both. It is derived, so a
 * field is added or changed in the record alone.
 */
export type SalesOpportunityItem = RecordOf<typeof SalesOpportunityItem>;

/** A task of a stage. All its keys are sent back. `requiredStatues` says whether it is done. */
export const SalesStageLogDetailsDto = record('SalesStageLogDetailsDto', {
  phaseTaskId: text,
  salesOpportunityId: text,
  phaseTaskName: text,
  isRequired: flag,
  requiredStatues: flag,
  index: integer,
});
/**
 * Toggling a task copies it with its other keys, so what was decoded here is also what goes back
 * in the request.
 */
export type SalesStageLogDetailsDto = RecordOf<typeof SalesStageLogDetailsDto>;

/** A stage. `phaseTaskId` is the id of the stage itself. */
export const SalesStageLog = record('SalesStageLog', {
  phaseTaskId: text,
  phaseTaskName: text,
  index: integer,
  salesStageLogDetailsDto: listOf(SalesStageLogDetailsDto),
});
/**
 * `index` gives the order and may be null: `sortedStages` then counts it as 0, and `stageChange`
 * sends the position plus 1.
 */
export type SalesStageLog = RecordOf<typeof SalesStageLog>;

/** A product line of an opportunity. */
export const SalesCommodity = record('SalesCommodity', {
  salesOpportunityId: text,
  commodityId: text,
  commodityName: text,
  commodityNo: text,
  specification: text,
  skuId: text,
  skuCode: text,
  skuName: text,
  unitId: text,
  unitName: text,
  unitQuantity: real,
  convertionFactor: real,
  saleUnitId: text,
  saleUnitName: text,
  salePrice: real,
  discount: real,
  discountText: text,
  transactionPrice: real,
  quantity: real,
  subtotal: real,
  remarks: text,
  productType: integer,
  productTypeText: text,
  product: ProductAndSkuItem,
  minimumSalesPrice: real,
  maximumSalesPrice: real,
});
/**
 * Two keys get other names in an `OpportunityLine`: `salePrice` becomes `salesPrice`, and
 * `remarks` becomes `remark`.
 */
export type SalesCommodity = RecordOf<typeof SalesCommodity>;

/**
 * `salesPhaseId` points to the current stage by matching the `phaseTaskId` of an entry in
 * `salesStageLog`. A `salesStatus` of 2 means ended, which makes all stages read-only.
 * `expectedTransactionDate` is decoded as a `dateTime` here but as text in the list row.
 */
export const SalesOpportunityDetailResponseModel = record('SalesOpportunityDetailResponseModel', {
  id: text,
  salesOpportunitiesNo: text,
  salesOpportunitiesName: text,
  customerId: text,
  customerName: text,
  customerNo: text,
  salesPhaseId: text,
  salesPhaseName: text,
  salesStatus: integer,
  salesResult: integer,
  expectedTransactionDate: dateTime,
  totalAmount: real,
  masterUserId: text,
  masterUserName: text,
  departmentId: text,
  departmentName: text,
  createUserName: text,
  reasonContent: text,
  remarks: text,
  creationTime: dateTime,
  skipCount: integer,
  maxResultCount: integer,
  totalCount: integer,
  salesCommodity: listOf(SalesCommodity),
  salesStageLog: listOf(SalesStageLog),
});
export type SalesOpportunityDetailResponseModel = RecordOf<typeof SalesOpportunityDetailResponseModel>;

/**
 * One choice of the phase filter: `id` is its value and `phaseName` its label.
 */
export const SalesPhaseSelect = record('SalesPhaseSelect', {
  id: text,
  phaseName: text,
});
export type SalesPhaseSelect = RecordOf<typeof SalesPhaseSelect>;
