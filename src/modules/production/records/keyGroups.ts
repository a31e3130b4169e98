import { integer, orElse, real, text } from '#/records/codec';

// Keys that many records of production have in common.

/** 0 not submitted, 1 under review, 2 approved, 3 under counter-review. */
export const approvalKeys = {
  approvalStatus: integer,
  approvalStatusText: text,
};

export const workshopKeys = {
  workShopId: text,
  workShopName: text,
  productionLineId: text,
  productionLineName: text,
};

export const inChargeKeys = {
  managerId: text,
  managerName: text,
  managerDepartmentId: text,
  managerDepartmentName: text,
};

/** `deductionMethod` 2 deducts materials with the process report, 1 with the work-order report. */
export const methodKeys = {
  deductionMethod: integer,
  deductionMethodText: text,
  processReporting: integer,
  processReportingText: text,
};

/** The order that a task or a report belongs to. `workOrderType` 0 is a production order, 1 a rework order. */
export const sourceOrderKeys = {
  workOrderType: orElse(integer, 0),
  workOrderTypeText: text,
  productionWorkOrderId: text,
  productionWorkOrderNo: text,
  producePlanId: text,
  producePlanNo: text,
  orderNo: text,
  projectNo: text,
};

/** A route, and one process of it. */
export const processKeys = {
  workmanshipId: text,
  workmanshipName: text,
  productionWorkOrderProcessId: text,
  workmanshipProcessId: text,
  processManageId: text,
  processManageName: text,
  processManageNumber: integer,
};

export const skuKeys = {
  productId: text,
  productCode: text,
  productName: text,
  skuId: text,
  skuCode: text,
  skuName: text,
  specification: text,
};

export const gradeKeys = {
  qualifiedQuantity: real,
  reworkQuantity: real,
  scrapQuantity: real,
};
