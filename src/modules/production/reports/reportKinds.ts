import { path } from '#/core/http/path';
import { XHttp } from '#/core/http/XHttp';
import type { Action } from '#/kit/actions/Action';
import {
  ProcessReportWorkCreateEditPage,
  ProcessReportWorkDetailPage,
  WorkSheetReportCreateEditPage,
  WorkSheetReportDetailPage,
} from '#/modules/production/pages';
import { NOT_REVIEWED, REVIEWED } from '#/modules/production/shared/codes';
import { push } from '#/stack';
import { NoteIcon, TrashIcon } from '#/ui/icons';

/** What differs between process reports and work-order reports. */
export interface ReportKind {
  name: string;
  /** The start of all its paths. It ends with a slash. */
  service: string;
  /** How the question before a review names the report. */
  asked: string;
  Detail: typeof ProcessReportWorkDetailPage;
  openForm(args: { id?: string; isConfirm?: boolean }): Promise<unknown>;
}

export const processReports: ReportKind = {
  name: '工序报工',
  service: '/api/mes/process-report-work/',
  asked: '报工单',
  Detail: ProcessReportWorkDetailPage,
  openForm: args => push(ProcessReportWorkCreateEditPage, args),
};

export const orderReports: ReportKind = {
  name: '工单报工',
  service: '/api/mes/work-order-report-work/',
  asked: '选中报工单',
  Detail: WorkSheetReportDetailPage,
  openForm: args => push(WorkSheetReportCreateEditPage, args),
};

const editing = ({ openForm }: ReportKind, id: string): Action => ({
  label: '编辑',
  Icon: NoteIcon,
  run: () => openForm({ id }),
});

const deleting = (url: string, question: string): Action => ({
  label: '删除',
  Icon: TrashIcon,
  question,
  send: () => XHttp.delete(url),
  done: '删除成功',
  isDangerous: true,
  removes: true,
});

/** `confirmStatus` */
export const NOT_CONFIRMED = 0;

interface ReportState {
  id: string | null;
  approvalStatus: number | null;
  confirmStatus: number | null;
}

/** The buttons on the card of a report. Without `needsConfirming`, a reviewed report has none. */
export function reportCardActions(kind: ReportKind, report: ReportState, needsConfirming = true): Action[] {
  const { id, approvalStatus, confirmStatus } = report;
  if (!id) return [];
  const review = (verb: string, what: string) => ({
    label: `申请${what}`,
    question: `此操作将发起${kind.asked}的${what}，是否继续？`,
    send: () => XHttp.put(kind.service + path`${verb}/${id}`),
    done: '操作成功',
  });
  if (approvalStatus === NOT_REVIEWED)
    return [
      review('approval', '审核'),
      editing(kind, id),
      deleting(kind.service + path`delete/${id}`, '此操作将删除报工单？'),
    ];
  if (approvalStatus !== REVIEWED || confirmStatus !== NOT_CONFIRMED || !needsConfirming) return [];
  return [
    { label: '报工确认', run: () => kind.openForm({ id, isConfirm: true }) },
    review('re-approval', '反审'),
  ];
}

/** The buttons on the page of a report that is not yet reviewed. Here the path has two slashes in a row. */
export const reportPageActions = (kind: ReportKind, id: string) => [
  editing(kind, id),
  deleting(kind.service + path`/delete/${id}`, '此操作将删除选中报工单，是否继续？'),
];
