/*
 * Shows the form for a new or edited process report, or the one that confirms an existing report.
 * In both, `load` fetches the report, `start` takes its values from there, and `send` turns the
 * edited values into a request body and answers 'refresh' on success. While the user types,
 * `follow` keeps the dependent figures in step.
 */
import { formatDateTime } from '#/core/format/dates';
import { sendPastWarning } from '#/kit/actions/secondYes';
import { formPage } from '#/kit/form/formPage';
import { consumeAfterSaving } from '#/kit/numbers/DocumentNumber';
import { backFlushSection } from '#/modules/production/deduction/backFlushSection';
import { processDeduction } from '#/modules/production/deduction/Deduction';
import { followBackFlushRows } from '#/modules/production/deduction/rules/usage';
import type { TaskItem } from '#/modules/production/tasks/records/tasks';
import { showOverlay } from '#/stack';
import { loadNewReport, loadReportToConfirm, loadReportToEdit } from './loadProcessReport';
import type { ProcessReport } from './ProcessReport';
import { processHeadRows } from './processHeadRows';
import { defectSection, outputSection, processFileSection, processMaterialSection } from './processSections';
import { confirmProcessReport, saveProcessReport } from './requests';
import { processConfirmationBody, processReportBody } from './rules/processBodies';
import { processReportProblem } from './rules/processProblem';
import { recounted } from './rules/quantities';
import { SaveQuestion } from './SaveQuestion';

interface Args {
  id?: string;
  isConfirm?: boolean;
  task?: TaskItem;
  /** Added by `load`. */
  report?: ProcessReport;
}

const ReportForm = formPage<ProcessReport, Args, 'refresh'>({
  // The id alone tells editing from adding, here and in `load`, `isNew`, `ask` and `done`. With an
  // id, a passed `task` is ignored.
  title: ({ id }) => (id ? '编辑工序报工' : '新增工序报工'),
  load: async ({ id, task }, signal) => ({
    report: await (id ? loadReportToEdit(id, signal) : loadNewReport(task, signal)),
  }),
  // `report` is optional because whoever opens the page doesn't pass it. `load` has set it by now.
  start: ({ report }) => report!,
  number: {
    business: 'MES-GXBG',
    key: 'processReportWorkNo',
    // An edited report already has its number.
    isNew: ({ id }) => !id,
    from: ({ reportWorkDate }) => ({ ReportDate: formatDateTime(reportWorkDate, 'yyyyMMdd') }),
    sendsAllValues: true,
    replacesTakenOnEdit: true,
    consume: consumeAfterSaving(({ proposal }) => proposal),
  },
  sections: [
    { title: '报工信息', fields: processHeadRows },
    outputSection,
    defectSection,
    processMaterialSection,
    backFlushSection(processDeduction),
    processFileSection({ canChange: true }),
  ],
  follow(now, before) {
    // A new task brings its own products, with all figures.
    const isRetyped =
      now.reportWorkQuantity !== before.reportWorkQuantity && now.products === before.products;
    // `products` is compared by reference, so it has to be replaced and never changed in place. If
    // both quantity and products are new, a task was chosen, and recounting would overwrite the
    // figures it brought.
    return isRetyped ? recounted(now) : followBackFlushRows(processDeduction, now, before);
  },
  checks: [processReportProblem],
  noticeKind: 'info',
  submitLabel: '保存',
  // Only a new report raises the question. An edit has nothing to add next, so it acts as if 保存
  // had been chosen.
  ask: async ({ id }) => (id ? 'close' : showOverlay(SaveQuestion, {})),
  async send({ values, isResent }) {
    // Built once, so a second try after a warning sends the same values and differs only in
    // `submit`.
    const body = processReportBody(values);
    const isSaved = await sendPastWarning(`工序报工 ${body.processReportWorkNo}`, isAccepted =>
      saveProcessReport(values.reportId, isAccepted || isResent ? { ...body, submit: true } : body),
    );
    // Without a save there is no 'refresh', so nothing claims that the data has changed.
    return isSaved ? 'refresh' : undefined;
  },
  done: ({ id }) => (id ? '修改成功' : '添加成功'),
});

/** Only the good, rework and scrap pieces can be changed. The server checks them. */
const ConfirmationForm = formPage<ProcessReport, Args, 'refresh'>({
  title: '报工确认',
  // Confirming works on an existing report, so there is no branch for a new one.
  load: async ({ id = '' }, signal) => ({ report: await loadReportToConfirm(id, signal) }),
  start: ({ report }) => report!,
  sections: [
    { title: '报工信息', fields: processHeadRows.map(row => ({ ...row, isFor: () => false })) },
    outputSection,
    processFileSection({ canChange: false }),
  ],
  submitLabel: '确认',
  async send({ values }) {
    await confirmProcessReport(processConfirmationBody(values));
    return 'refresh';
  },
  done: '操作成功',
});

/**
 * `isConfirm` is looked at first; only without it does the id matter for choosing between adding
 * and editing.
 */
export default function ProcessReportWorkCreateEditPage(args: Args) {
  return args.isConfirm ? <ConfirmationForm {...args} /> : <ReportForm {...args} />;
}
