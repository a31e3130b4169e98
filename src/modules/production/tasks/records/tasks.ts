import { outputLineKeys } from '#/modules/production/orders/records/orders';
import {
  gradeKeys,
  methodKeys,
  processKeys,
  sourceOrderKeys,
  workshopKeys,
} from '#/modules/production/records/keyGroups';
import { dateTime, flag, integer, listOf, type RecordOf, real, record, text } from '#/records/codec';
import { DocumentFile } from '#/records/DocumentFile';

const ProduceTaskProduct = record('ProduceTaskProduct', {
  ...outputLineKeys,
  ...gradeKeys,
  produceTaskId: text,
  processReportWorkQuantity: real,
  categoryId: text,
  categoryName: text,
});

const ProduceTaskTag = record('ProduceTaskTag', {
  id: text,
  produceTaskId: text,
  sort: integer,
  tagId: text,
  tagName: text,
  backgroundColor: text,
  fontColor: text,
});

/** One process of an order, given to someone. `completeStatus`: 0 not started, 1 in progress, 2 completed, 3 terminated. */
export const TaskItem = record('TaskItem', {
  ...sourceOrderKeys,
  ...processKeys,
  ...workshopKeys,
  ...methodKeys,
  id: text,
  produceTaskNo: text,
  projectId: text,
  projectName: text,
  productionMethod: integer,
  productionMethodText: text,
  completeStatus: integer,
  completeStatusText: text,
  scheduleStartDate: dateTime,
  scheduleEndDate: dateTime,
  actualityStartDate: dateTime,
  actualityEndDate: dateTime,
  expectedStartTime: dateTime,
  expectedEndTime: dateTime,
  managerId: text,
  managerName: text,
  workGroupTypeId: text,
  workGroupTypeName: text,
  producerUserId: text,
  producerUserName: text,
  producerOuId: text,
  producerOuName: text,
  workmanshipProcessQuantity: real,
  equipmentId: text,
  equipmentName: text,
  taskQuantity: real,
  processReportWorkQuantity: real,
  remarks: text,
  lastEditTime: dateTime,
  lastEditUserId: text,
  lastEditUserName: text,
  creationTime: dateTime,
  createUserName: text,
  produceTaskTags: listOf(ProduceTaskTag),
  produceTaskTagsText: text,
  produceTaskProducts: listOf(ProduceTaskProduct),
  isStandard: flag,
  productName: text,
  productCode: text,
});
export type TaskItem = RecordOf<typeof TaskItem>;

/** A whole task, of a production or a rework order. */
export const ProduceTaskDetailResponseModel = record('ProduceTaskDetailResponseModel', {
  ...TaskItem.fields,
  ...gradeKeys,
  producePlanProductId: text,
  orderId: text,
  pieceRateAuxiliaryUnit: text,
  pieceRateAuxiliaryUnitName: text,
  conversionRatio: real,
  productId: text,
  skuId: text,
  specification: text,
  skuCode: text,
  skuName: text,
  barcode: text,
  brandId: text,
  brandName: text,
  bomId: text,
  bomNo: text,
  batchNo: text,
  workOrderQuantity: real,
  unScheduledQuantity: real,
  produceTaskAttachments: listOf(DocumentFile),
});
export type ProduceTaskDetailResponseModel = RecordOf<typeof ProduceTaskDetailResponseModel>;
