import { savedBackFlushRows, savedMaterials } from '#/modules/production/deduction/records/deductionLines';
import { outputLineKeys } from '#/modules/production/orders/records/orders';
import { methodKeys, processKeys, sourceOrderKeys } from '#/modules/production/records/keyGroups';
import { ProcessReportWorkDefectPhenomenon } from '#/modules/production/reports/records/processReports';
import { reportProductKeys } from '#/modules/production/reports/records/reportKeys';
import { flag, integer, listOf, type RecordOf, record, text, untyped } from '#/records/codec';
import { asNumber, asText, rowsOf, withSentKeys, withTextNumbers } from '#/records/lenient';

/** What a process report takes over from its task. Dates stay texts, because they are sent back as they came. */
export const TaskOfReport = record('TaskOfReport', {
  ...sourceOrderKeys,
  ...methodKeys,
  ...processKeys,
  produceTaskId: text,
  produceTaskNo: text,
  isStandard: flag,
  projectId: text,
  projectName: text,
  productionMethod: integer,
  productionMethodText: text,
  scheduleStartDate: text,
  scheduleEndDate: text,
  workShopId: text,
  workShopName: text,
  productionLineId: text,
  bomId: text,
  bomNo: text,
  equipmentId: text,
  equipmentName: text,
  workGroupTypeId: text,
  workGroupTypeName: text,
  producerUserId: text,
  producerUserName: text,
  producerOuId: text,
  producerOuName: text,
  remarks: text,
  taskQuantity: asNumber,
  productionQuantity: asNumber,
  materialIssueLimit: integer,
  backFlushingWarehouseId: text,
  backFlushingWarehouseName: text,
  processReportWorkConfirm: integer,
  processReportWorkConfirmText: text,
  pieceRateAuxiliaryUnit: text,
  pieceRateAuxiliaryUnitName: text,
  /** One unit of the report quantity is this many piece-rate units. */
  conversionRatio: asNumber,
});
export type TaskOfReport = RecordOf<typeof TaskOfReport>;

const TaskProduct = record('TaskProduct', { ...withTextNumbers(outputLineKeys), produceDate: text });
export type TaskProduct = RecordOf<typeof TaskProduct>;

/** A task as the server sends it to the form. Here "backflushing" has a small "f". */
const TaskInfoKeys = record('TaskInfo', {
  ...TaskOfReport.fields,
  workOrderType: integer,
  backflushingWarehouseId: text,
  backflushingWarehouseName: text,
  processReportWorkQuantity: asNumber,
  produceTaskProducts: listOf(TaskProduct),
});
export const TaskInfo = withSentKeys(TaskInfoKeys);
export type TaskInfo = Partial<RecordOf<typeof TaskInfoKeys>>;

/** A product of the report. With an `outputRatio` of -1 it has no fixed share, and its quantity is -1 too. */
export const OutputLine = record('OutputLine', {
  ...withTextNumbers(reportProductKeys),
  produceDate: text,
  reportWorkSequenceNos: listOf(untyped),
});
export type OutputLine = RecordOf<typeof OutputLine>;

/** A kind of defect that a process can have. */
export const DefectKind = record('DefectKind', { id: asText, no: asText, name: asText });
export type DefectKind = RecordOf<typeof DefectKind>;

/** A saved report with all that its form must send back. */
export const SavedProcessReport = record('SavedProcessReport', {
  ...TaskOfReport.fields,
  approvalStatus: asNumber,
  processReportWorkNo: text,
  reportWorkDate: text,
  workStartTime: text,
  workEndTime: text,
  reportWorkQuantity: asNumber,
  pieceRateAuxiliaryUnitQuantity: asNumber,
  processReportWorkProducts: listOf(OutputLine),
  processReportWorkMaterials: savedMaterials,
  processReportWorkBackFlushMaterials: savedBackFlushRows,
  processReportWorkDefectPhenomena: rowsOf(
    record('Defect', withTextNumbers(ProcessReportWorkDefectPhenomenon.fields)),
  ),
  processReportWorkAttachments: rowsOf(withSentKeys(record('ReportFile', {}))),
});
export type SavedProcessReport = RecordOf<typeof SavedProcessReport>;
