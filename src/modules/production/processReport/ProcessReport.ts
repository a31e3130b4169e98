import type { Attachment } from '#/kit/files/attachments';
import { type Deduction, NO_DEDUCTION } from '#/modules/production/deduction/Deduction';
import type {
  AllHistoryMaterialListItem,
  ProduceWorkOrderMaterialItem,
} from '#/modules/production/deduction/records/materials';
import type { ProcessReportWorkDefectPhenomenon } from '#/modules/production/reports/records/processReports';
import { BY_PROCESS_REPORT } from '#/modules/production/shared/codes';
import { type OutputLine, TaskOfReport } from './records/processForm';

/** All that changes when another task is chosen. */
export interface ReportedTask extends TaskOfReport, Deduction {
  reportWorkQuantity: number | null;
  pieceRateAuxiliaryUnitQuantity: string;
  products: readonly OutputLine[];
  defects: readonly ProcessReportWorkDefectPhenomenon[];
  /** The user can choose the producer and the department only if the task does not name them. */
  choosesProducer: boolean;
  choosesDepartment: boolean;
  /** The last choice in each of the two material pickers. */
  pickedFromBom: readonly ProduceWorkOrderMaterialItem[];
  pickedFromHistory: readonly AllHistoryMaterialListItem[];
}

/** The values of the form. */
export interface ProcessReport extends ReportedTask {
  reportId: string | null;
  processReportWorkNo: string | null;
  reportWorkDate: string | null;
  workStartTime: string | null;
  workEndTime: string | null;
  attachments: readonly Attachment[];
  /** The organisation allows reporting more than a task asks for. */
  allowsExceeding: boolean;
}

export const NO_TASK: ReportedTask = {
  ...TaskOfReport.fromJson({}),
  ...NO_DEDUCTION,
  reportWorkQuantity: null,
  pieceRateAuxiliaryUnitQuantity: '',
  products: [],
  defects: [],
  choosesProducer: true,
  choosesDepartment: true,
  pickedFromBom: [],
  pickedFromHistory: [],
};

export const deductsMaterials = (task: TaskOfReport) => task.deductionMethod === BY_PROCESS_REPORT;
