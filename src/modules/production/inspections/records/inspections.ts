/*
 * Describes the inspection as a row of a list and as a detail. Both records spread the same keys,
 * so a key added there reaches both, and each adds the keys that its own answer needs.
 */
import { dateTime, integer, type RecordOf, real, record, text } from '#/records/codec';

/** With `completionStatus` 0 an inspection can still be completed. */
const inspectionKeys = {
  id: text,
  no: text,
  inspectionType: integer,
  inspectionTypeText: text,
  completionStatus: integer,
  completionStatusText: text,
  producePlanNo: text,
  producePlanId: text,
  productionWorkOrderNo: text,
  productionWorkOrderId: text,
  produceTaskNo: text,
  produceTaskId: text,
  processManageName: text,
  processManageId: text,
  startTime: dateTime,
  endTime: dateTime,
  applyUserId: text,
  applyUserName: text,
  applyDepId: text,
  applyDepName: text,
  applyTime: dateTime,
  productId: text,
  skuId: text,
  productCode: text,
  productName: text,
  skuCode: text,
  skuName: text,
  batchNo: text,
  inspectionTime: dateTime,
  inspectionUserId: text,
  inspectionUserName: text,
  inspectionDepId: text,
  inspectionDepName: text,
  inspectionResultsEnum: integer,
  reportNumber: text,
  inspectionResultsEnumText: text,
  orderNo: text,
  projectNo: text,
};

/**
 * The row has `serverFileName` but no `fileName`. Code that shows the report's name needs the
 * detail record.
 */
export const QcItem = record('QcItem', {
  ...inspectionKeys,
  quantity: real,
  inspectionUnitId: text,
  inspectionUnit: text,
  serverFileName: text,
  fileType: integer,
});
/**
 * The type shares its name with the codec and is derived from it, so one import serves both and
 * the two cannot drift apart.
 */
export type QcItem = RecordOf<typeof QcItem>;

export const QualityInspectionQcDetailResponseModel = record('QualityInspectionQcDetailResponseModel', {
  ...inspectionKeys,
  fileName: text,
});
export type QualityInspectionQcDetailResponseModel = RecordOf<typeof QualityInspectionQcDetailResponseModel>;
