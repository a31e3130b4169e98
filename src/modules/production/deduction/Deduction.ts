import type { BackFlushRow, MaterialLine } from './records/deductionLines';

/** What a report takes out of the stock. */
export interface Deduction {
  materials: readonly MaterialLine[];
  backFlushRows: readonly BackFlushRow[];
}

/** The values of a report form that its deduction reads. */
export interface DeductionHead {
  /** Only while a saved report is edited. */
  reportId?: string | null;
  workOrderType?: number | null;
  productionWorkOrderId?: string | null;
  backFlushingWarehouseId?: string | null;
  /** Chooses the formula for the usage. */
  materialIssueLimit?: number | null;
  projectNo?: string | null;
  orderNo?: string | null;
}

export type DeductionValues = Deduction & DeductionHead;

export const NO_DEDUCTION: Deduction = { materials: [], backFlushRows: [] };

/** What differs between the two kinds of report. */
export interface DeductionKind {
  /** Names the line of the bill that a back-flush row belongs to. */
  relationId: 'processReportWorkMaterialRelationId' | 'workOrderReportWorkMaterialRelationId';
  materialSerials: 'processReportWorkMaterialSequenceNos' | 'workOrderReportWorkMaterialSequenceNos';
  rowSerials: 'processReportWorkBackFlushMaterialSeqNos' | 'workOrderReportWorkBackFlushMaterialSeqNos';
  /** What a new back-flush row has in place of its dates. */
  noDate: '' | null;
  /** True: adding a back-flush row changes the usage of its material. False: only editing the row does. */
  newRowsSetUsage: boolean;
}

export const processDeduction: DeductionKind = {
  relationId: 'processReportWorkMaterialRelationId',
  materialSerials: 'processReportWorkMaterialSequenceNos',
  rowSerials: 'processReportWorkBackFlushMaterialSeqNos',
  noDate: null,
  newRowsSetUsage: false,
};

export const orderDeduction: DeductionKind = {
  relationId: 'workOrderReportWorkMaterialRelationId',
  materialSerials: 'workOrderReportWorkMaterialSequenceNos',
  rowSerials: 'workOrderReportWorkBackFlushMaterialSeqNos',
  noDate: '',
  newRowsSetUsage: true,
};
