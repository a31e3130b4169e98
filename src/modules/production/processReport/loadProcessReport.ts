import { formatDateTime } from '#/core/format/dates';
import { formatDouble } from '#/core/format/formats';
import { currentDay } from '#/core/format/months';
import { refusal } from '#/core/http/CallFailed';
import { orIfRefused } from '#/core/http/orIfRefused';
import { type Deduction, NO_DEDUCTION, processDeduction } from '#/modules/production/deduction/Deduction';
import { loadBackFlushRows } from '#/modules/production/deduction/loadDeduction';
import { loadBomMaterials, loadEnabledUnits } from '#/modules/production/deduction/requests';
import { savedDeduction } from '#/modules/production/deduction/rules/usage';
import type { TaskItem } from '#/modules/production/tasks/records/tasks';
import { deductsMaterials, NO_TASK, type ProcessReport, type ReportedTask } from './ProcessReport';
import { type SavedProcessReport, TaskOfReport } from './records/processForm';
import {
  checkTaskTakesReport,
  loadAllowsExceeding,
  loadDefectKinds,
  loadProducerDepartment,
  loadSavedProcessReport,
  loadTaskInfo,
} from './requests';
import { defectRowsOf } from './rules/defects';
import { standardMaterials } from './rules/processMaterials';
import { proposedForConfirming } from './rules/quantities';
import { reportedTaskOf } from './rules/reportedTask';

async function loadDeductionOf(task: ReportedTask, signal?: AbortSignal): Promise<Deduction> {
  if (!deductsMaterials(task) || !task.isStandard) return NO_DEDUCTION;
  const process = { isWorkOrder: false, processManagerId: task.workmanshipProcessId } as const;
  const materials = standardMaterials(task, await loadBomMaterials(task, process, signal));
  return { materials, backFlushRows: await loadBackFlushRows(processDeduction, materials, task, signal) };
}

/** Loads all values that come from a task. If a part fails, all fails, so no report is saved without its materials. */
export async function loadReportedTask(chosen: TaskItem, signal?: AbortSignal): Promise<ReportedTask> {
  const [, info, units] = await Promise.all([
    checkTaskTakesReport(chosen.id ?? '', signal),
    loadTaskInfo(chosen.id ?? '', signal),
    loadEnabledUnits(),
  ]);
  const isOtherType = (info.workOrderType ?? chosen.workOrderType) !== chosen.workOrderType;
  const orderId = chosen.productionWorkOrderId;
  if (isOtherType || (orderId !== null && info.productionWorkOrderId !== orderId))
    throw refusal('任务来源与所选工单不一致');

  const task = reportedTaskOf(chosen, info, units);
  const [department, deduction, defectKinds = []] = await Promise.all([
    task.producerUserId ? loadProducerDepartment(task.producerUserId, signal) : undefined,
    loadDeductionOf(task, signal),
    loadDefectKinds(task.processManageId, signal),
  ]);
  const all = { ...task, ...department, ...deduction, defects: defectRowsOf(defectKinds) };
  const choosesProducer = !all.producerUserName;
  return { ...all, choosesProducer, choosesDepartment: choosesProducer || !all.producerOuName };
}

/** If the server does not tell the setting, don't allow more than the task's quantity. */
const loadSetting = (signal: AbortSignal) =>
  loadAllowsExceeding(signal).catch(orIfRefused(false, { orBroken: true }));

export async function loadNewReport(task: TaskItem | undefined, signal: AbortSignal): Promise<ProcessReport> {
  const [reported, allowsExceeding] = await Promise.all([
    task?.id ? loadReportedTask(task, signal).catch(orIfRefused(NO_TASK)) : NO_TASK,
    loadSetting(signal),
  ]);
  return {
    ...reported,
    reportId: null,
    processReportWorkNo: '',
    reportWorkDate: currentDay(),
    workStartTime: '00:00:00',
    workEndTime: formatDateTime(new Date(), 'HH:mm:00'),
    attachments: [],
    allowsExceeding,
  };
}

const valuesOf = (reportId: string, saved: SavedProcessReport): ProcessReport => ({
  ...NO_TASK,
  ...TaskOfReport.fromJson(saved),
  ...savedDeduction(
    processDeduction,
    saved.processReportWorkMaterials,
    saved.processReportWorkBackFlushMaterials,
  ),
  reportId,
  processReportWorkNo: saved.processReportWorkNo,
  reportWorkDate: saved.reportWorkDate,
  workStartTime: saved.workStartTime,
  workEndTime: saved.workEndTime,
  reportWorkQuantity: saved.reportWorkQuantity,
  pieceRateAuxiliaryUnitQuantity: formatDouble(saved.pieceRateAuxiliaryUnitQuantity) ?? '',
  products: [...saved.processReportWorkProducts].sort((one, other) => (one.index ?? 0) - (other.index ?? 0)),
  defects: saved.processReportWorkDefectPhenomena,
  attachments: saved.processReportWorkAttachments,
  choosesProducer: false,
  choosesDepartment: !saved.producerOuName,
  allowsExceeding: false,
});

/** Loads the issue limit from the task. Without it, the usage does not follow the quantity. */
async function loadIssueLimit({ produceTaskId, materialIssueLimit }: ProcessReport, signal: AbortSignal) {
  if (!produceTaskId) return materialIssueLimit;
  const task = await loadTaskInfo(produceTaskId, signal).catch(orIfRefused(null, { quiet: true }));
  return task ? (task.materialIssueLimit ?? null) : materialIssueLimit;
}

export async function loadReportToEdit(id: string, signal: AbortSignal): Promise<ProcessReport> {
  const [saved, allowsExceeding] = await Promise.all([
    loadSavedProcessReport(id, signal),
    loadSetting(signal),
  ]);
  // The list that the user came from may be old.
  if (saved.approvalStatus) throw refusal('报工单已提交审核，不能修改');
  const report = valuesOf(id, saved);
  const [materialIssueLimit, defectKinds] = await Promise.all([
    loadIssueLimit(report, signal),
    loadDefectKinds(report.processManageId, signal),
  ]);
  const defects = defectKinds ? defectRowsOf(defectKinds, report.defects) : report.defects;
  return { ...report, materialIssueLimit, defects, allowsExceeding };
}

export async function loadReportToConfirm(id: string, signal: AbortSignal): Promise<ProcessReport> {
  const report = valuesOf(id, await loadSavedProcessReport(id, signal));
  return { ...report, products: report.products.map(proposedForConfirming) };
}
