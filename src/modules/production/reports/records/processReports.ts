import { AllHistoryMaterialListItem } from '#/modules/production/deduction/records/materials';
import { dateTime, flag, integer, listOf, type RecordOf, real, record, text } from '#/records/codec';
import { documentFileOf } from '#/records/DocumentFile';
import { reportProductKeys, reportRowKeys, taskReportKeys } from './reportKeys';

const ProcessReportWorkProductSequenceNo = record('ProcessReportWorkProductSequenceNo', {
  id: text,
  processReportWorkId: text,
  productionWorkOrderId: text,
  produceTaskId: text,
  processReportProductItemId: text,
  produceProductType: integer,
  sequenceNo: text,
});

export const ProcessReportWorkProduct = record('ProcessReportWorkProduct', {
  ...reportProductKeys,
  processReportWorkProductSequenceNos: listOf(ProcessReportWorkProductSequenceNo),
});
export type ProcessReportWorkProduct = RecordOf<typeof ProcessReportWorkProduct>;

export const ProcessReportWorkMaterial = record('ProcessReportWorkMaterial', {
  ...AllHistoryMaterialListItem.fields,
  isReversePunchingMaterial: flag,
});
export type ProcessReportWorkMaterial = RecordOf<typeof ProcessReportWorkMaterial>;

export const ProcessReportWorkDefectPhenomenon = record('ProcessReportWorkDefectPhenomenon', {
  defectId: text,
  defectCode: text,
  defectName: text,
  defectQuantity: real,
  sort: integer,
});
export type ProcessReportWorkDefectPhenomenon = RecordOf<typeof ProcessReportWorkDefectPhenomenon>;

/** A process report for the detail page. It lacks keys that a form must send back. */
export const ProcessReportWorkInfoResponseModel = record('ProcessReportWorkInfoResponseModel', {
  ...taskReportKeys,
  workShopName: text,
  pieceRateAuxiliaryUnitQuantity: real,
  pieceRateAuxiliaryUnitName: text,
  reportWorkStartTime: dateTime,
  reportWorkEndTime: dateTime,
  processReportWorkMaterials: listOf(ProcessReportWorkMaterial),
  processReportWorkProducts: listOf(ProcessReportWorkProduct),
  processReportWorkAttachments: listOf(documentFileOf('processReportWorkId')),
  processReportWorkDefectPhenomena: listOf(ProcessReportWorkDefectPhenomenon),
});
export type ProcessReportWorkInfoResponseModel = RecordOf<typeof ProcessReportWorkInfoResponseModel>;

/** A process report in a list. */
export const ReportWorkItem = record('ReportWorkItem', {
  ...reportRowKeys,
  processReportWorkConfirm: integer,
  workShopName: text,
});
export type ReportWorkItem = RecordOf<typeof ReportWorkItem>;
