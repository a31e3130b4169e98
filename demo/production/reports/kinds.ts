import type { DocumentKind } from '../../warehouse/kinds';

/** What differs between the two kinds of report. */
export interface ReportKind {
  name: string;
  base: string;
  /** Most of its keys begin with this: `…No`, `…Products`, `…Materials`, `…Attachments`. */
  prefix: string;
  /** It takes materials of the crafts with this method. */
  deductionMethod: number;
  productSerialsKey: string;
}

export const processReport: ReportKind = {
  name: '工序报工单',
  base: 'mes/process-report-work',
  prefix: 'processReportWork',
  deductionMethod: 2,
  productSerialsKey: 'processReportWorkProductSequenceNos',
};

export const orderReport: ReportKind = {
  name: '工单报工单',
  base: 'mes/work-order-report-work',
  prefix: 'workOrderReportWork',
  deductionMethod: 1,
  productSerialsKey: 'reportWorkProductSequenceNos',
};

/** A warehouse document that a report makes. It has no routes: only the stock and its log show it. */
const madeByReport = (movement: string, effect: 'in' | 'out'): DocumentKind => ({
  name: `${movement}单`,
  prefix: '',
  base: '',
  routes: {},
  family: effect === 'in' ? 'inbound' : 'outbound',
  effect,
  movement,
  keys: {
    no: 'no',
    date: 'date',
    person: 'producerUser',
    department: 'producerOu',
    quantity: 'quantity',
    totals: ['quantity'],
  },
});

export const backFlushKind = madeByReport('生产倒扣料出库', 'out');
export const deliveryKind = madeByReport('生产交货入库', 'in');
