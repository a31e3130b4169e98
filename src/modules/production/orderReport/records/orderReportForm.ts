import { savedBackFlushRows, savedMaterials } from '#/modules/production/deduction/records/deductionLines';
import {
  ReportWorkProductSequenceNo,
  WorkOrderReportWorkProduct,
} from '#/modules/production/reports/records/orderReports';
import { flag, integer, listOf, orElse, type RecordOf, real, record, text } from '#/records/codec';
import { asNumber, asText, rowsOf, withSentKeys, withTextNumbers } from '#/records/lenient';

/** What a report takes over from its order and sends back. */
export const OrderOfReport = record('OrderOfReport', {
  productionWorkOrderId: text,
  productionWorkOrderNo: text,
  workOrderType: orElse(integer, 0),
  producePlanId: text,
  producePlanNo: text,
  projectId: text,
  projectNo: text,
  projectName: text,
  backFlushingWarehouseId: text,
  backFlushingWarehouseName: text,
  deliveryWarehouseId: text,
  deliveryWarehouseName: text,
  deliveryMethod: integer,
  deliveryMethodText: text,
  managerId: text,
  managerName: text,
  productionMethod: integer,
  expectedStartTime: text,
  expectedEndTime: text,
  deductionMethod: integer,
  processReporting: integer,
  workShopId: text,
  productionLineId: text,
  bomId: text,
  bomNo: text,
  workmanshipId: text,
  workmanshipName: text,
  productionQuantity: asNumber,
  producerUserId: text,
  producerUserName: text,
  producerOuId: text,
  producerOuName: text,
});
export type OrderOfReport = RecordOf<typeof OrderOfReport>;

const OutputSerial = withSentKeys(ReportWorkProductSequenceNo);
export type OutputSerial = Partial<ReportWorkProductSequenceNo>;

/** A product of a report. `reportWorkProductSequenceNos` were saved before, `reportWorkSequenceNos` are entered now. */
export const OrderOutput = record('OrderOutput', {
  ...withTextNumbers(WorkOrderReportWorkProduct.fields),
  produceDate: text,
  productCategory: text,
  isGift: flag,
  sort: integer,
  deliveryVolume: real,
  deliveryWeight: real,
  deliveryMonetaryCost: real,
  reportWorkProductSequenceNos: listOf(OutputSerial),
  reportWorkSequenceNos: orElse(listOf(OutputSerial), null),
});
export type OrderOutput = RecordOf<typeof OrderOutput>;

/** What saving and confirming both need of a report. The server spells "starTime" so. */
export const OrderReportHead = record('OrderReportHead', {
  ...OrderOfReport.fields,
  id: text,
  workOrderReportWorkNo: text,
  orderNo: text,
  productionMethodText: text,
  deductionMethodText: text,
  materialIssueLimit: integer,
  reportWorkDate: text,
  starTime: text,
  endTime: text,
  actualWorkingHours: asNumber,
  workOrderReportWorkProducts: rowsOf(OrderOutput),
  workOrderReportWorkAttachments: rowsOf(withSentKeys(record('Attachment', { fileName: asText }))),
});
export type OrderReportHead = RecordOf<typeof OrderReportHead>;

/** How many pieces of a product are made in a given time. The time unit is 1 for minutes, 2 for seconds, else hours. */
export const ProductCapacity = record('ProductCapacity', {
  productBasicInfo: record('StandardCapacity', {
    standardCapacityTimeUnit: asNumber,
    standardCapacity: asNumber,
    standardCapacityTime: asNumber,
  }),
});

/** A saved report, with all that an update must send back. */
export const EditedOrderReport = record('EditedOrderReport', {
  ...OrderReportHead.fields,
  approvalStatus: asNumber,
  workOrderReportWorkMaterials: savedMaterials,
  workOrderReportWorkBackFlushMaterials: savedBackFlushRows,
});
