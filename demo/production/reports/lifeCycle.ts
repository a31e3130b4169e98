import { randomUUID } from 'node:crypto';
import { errorBody, Refusal } from '../../Api';
import { daysAgo } from '../../moments';
import type { Person } from '../../people/people';
import { listed } from '../../warehouse/drafts';
import { exact, sum } from '../../warehouse/Stock';
import { type Keys, refuse } from '../../warehouse/Store';
import { Approval, OrderState, Result, TaskState } from '../codes';
import { mainOutputOf, plannedTotal, reportedOnOrder, reportedOnTask, reportsOfOrder } from '../figures';
import { openInspection } from '../inspections';
import { checkRunning, endOrder } from '../orders/lifeCycle';
import type { Order, Plant, Report, ReportedOutput, Task } from '../Plant';
import { checkQualities, qualitiesOf, reportDraftOf } from './drafts';
import { deliver, lockBackFlush } from './stock';

/** This number passes the check after a scan. The confirmation rejects it, because another plant has used it. */
const SERIAL_USED_ELSEWHERE = 'SN2999';

/** "0": the user may send it again with `submit`. "1": refused. "2": the number is taken. */
function refuseWith(code: '0' | '1' | '2', message: string): never {
  throw new Refusal(403, message, { error: { ...errorBody(message).error, code } });
}

export function checkTaskOpen(task: Task) {
  checkRunning(task.order, '报工');
  if (task.state !== TaskState.running) refuse(`任务${task.no}不在进行中，不能报工`);
}

/** Why no work-order report can be made. The report that is being edited doesn't count. */
function obstacleTo(plant: Plant, order: Order, edited?: string) {
  if (order.state !== OrderState.running) return `工单${order.no}不在进行中，不能报工`;
  if (plant.inspections.some(one => one.order === order && one.type === 1 && one.result === Result.none))
    return `工单${order.no}的首检尚未完成，不能报工`;
  if (
    plant.allowsExceeding &&
    plant.reports.some(one => one.order === order && !one.task && one.id !== edited)
  )
    return `工单${order.no}已有报工单，不能再次报工`;
}

/** The check before a work-order report. Code 0: go on, 1: ask the user, 2: refused. */
export function gateAnswer(plant: Plant, order: Order) {
  const obstacle = obstacleTo(plant, order);
  if (obstacle) return { code: 2, message: null, errorMessages: [obstacle] };
  const reported = reportedOnOrder(plant, order);
  return reported < order.quantity
    ? { code: 0, message: null, errorMessages: [] }
    : { code: 1, message: `该工单已报工${reported}，已达到工单数量，是否继续报工？`, errorMessages: [] };
}

function checkWithinTask(plant: Plant, task: Task, quantity: number) {
  const left = exact(task.order.quantity - reportedOnTask(plant, task));
  if (!plant.allowsExceeding && quantity > left) refuseWith('1', `报工数量超过任务的剩余数量${left}`);
}

function checkWithinOrder(plant: Plant, order: Order, quantity: number) {
  const left = exact(plannedTotal(order) - sum(reportsOfOrder(plant, order), report => report.quantity));
  if (!plant.allowsExceeding && quantity > left) refuse(`报工数量超过工单的剩余数量${left}`);
}

function checkProcessReport(plant: Plant, report: Report, task: Task, isWarned: boolean) {
  checkTaskOpen(task);
  report.outputs.forEach(checkQualities);
  checkWithinTask(plant, task, report.quantity);
  const before = task.order.tasks.find(one => one.process.number === task.process.number - 1);
  if (!before || isWarned) return;
  const passedOn = reportedOnTask(plant, before);
  if (exact(reportedOnTask(plant, task) + report.quantity) > passedOn)
    refuseWith('0', `上道工序“${before.process.name}”累计报工${passedOn}，本工序将超过该数量，是否继续？`);
}

function checkOrderReport(plant: Plant, { id, order, quantity, kept }: Report) {
  const obstacle = obstacleTo(plant, order, id);
  if (obstacle) refuse(obstacle);
  if (!(kept.actualWorkingHours > 0)) refuse('实际工时必须大于0');
  checkWithinOrder(plant, order, quantity);
}

/** Makes a new report, or changes `old`. A refusal leaves everything as it was. */
export function saveReport(
  plant: Plant,
  order: Order,
  task: Task | undefined,
  body: Keys,
  by: Person,
  old?: Report,
) {
  if (old && old.approval !== Approval.none) refuse('报工单已提交审核，不能修改');
  const signature = { by, time: daysAgo(0) };
  const report: Report = {
    id: randomUUID(),
    approval: Approval.none,
    deliveries: [],
    created: signature,
    ...(old && { ...old, edited: signature }),
    ...reportDraftOf(order, task, body),
  };
  const { kind, no } = report;
  if (plant.reports.some(one => one.no === no && one !== old)) refuseWith('2', `报工单编号“${no}”已存在`);
  if (!(report.quantity > 0)) refuse('报工数量必须大于0');
  if (report.outputs.length === 0) refuse('至少需要一个产品');
  if (!report.kept.producerUserId) refuse('生产人不能为空');
  if (report.usages.length > 0 && kind.deductionMethod !== order.craft.deductionMethod)
    refuse(`该工单不在${kind.name}中扣料`);
  if (task) checkProcessReport(plant, report, task, body.submit === true);
  else checkOrderReport(plant, report);

  report.backFlush = lockBackFlush(plant, report, listed(body[`${kind.prefix}BackFlushMaterials`]));
  if (old) return Object.assign(old, report);
  plant.reports.unshift(report);
  return report;
}

export const reportSteps = {
  /** Takes the back-flushed materials out of the warehouse. */
  approval(plant: Plant, report: Report) {
    if (report.approval !== Approval.none) refuse('报工单已提交审核，请勿重复提交');
    if (report.task) checkWithinTask(plant, report.task, report.quantity);
    else checkWithinOrder(plant, report.order, report.quantity);
    if (report.backFlush) plant.store.review(report.backFlush);
    report.approval = Approval.given;
  },
  're-approval'(plant: Plant, report: Report) {
    if (report.approval !== Approval.given) refuse('报工单未审核，不能反审');
    if (report.confirmed) refuse('报工单已确认，不能反审');
    if (report.backFlush) plant.store.counterReview(report.backFlush);
    report.approval = Approval.none;
  },
  delete(plant: Plant, report: Report) {
    if (report.approval !== Approval.none) refuse('报工单已提交审核，不能删除');
    if (report.backFlush) plant.store.remove(report.backFlush);
    plant.reports = plant.reports.filter(one => one !== report);
  },
};

export const outputId = (report: Report, { output }: ReportedOutput) => `${report.id}-${output.sku.code}`;

/** A serial number can be given to only one piece. */
export const isSerialUsed = ({ store, reports }: Plant, serial: string) =>
  store.stock.has(serial) ||
  reports.some(({ outputs }) =>
    outputs.some(({ serials }) => serials.some(one => one.sequenceNo === serial)),
  );

function checkDelivered({ output: { sku }, good, rework, scrap }: ReportedOutput, rows: Keys[]) {
  for (const [type, quantity] of [good, rework, scrap].entries()) {
    const own = rows.filter(row => row.skuId === sku.id && row.qualifiedType === type);
    if (sum(own, row => Number(row.deliveryQuantity)) !== quantity)
      refuse(`${sku.name}的交货数量与报工数量不一致`);
  }
}

/**
 * Takes the good, rework and scrap quantities. A work-order report also delivers its goods and opens an inspection.
 * Returns the serial numbers that are rejected; then nothing is changed.
 */
export function confirmReport(plant: Plant, report: Report, body: Keys, by: Person): string[] {
  const { order, task } = report;
  if (report.approval !== Approval.given) refuse('报工单未审核，不能确认');
  if (report.confirmed) refuse('报工单已确认，请勿重复确认');
  if (task && order.skipsConfirmation) refuse('该工单的工序报工无需确认');
  const outputs = report.outputs.map((row): ReportedOutput => {
    const sent =
      listed<Keys>(body.reportWorkProducts).find(one => one.productKeyId === outputId(report, row)) ??
      refuse(`缺少${row.output.sku.name}的确认数量`);
    return { ...row, ...qualitiesOf(sent), serials: listed(sent.reportWorkSequenceNos) };
  });
  outputs.forEach(checkQualities);

  if (!task) {
    const rejected = outputs
      .flatMap(row => row.serials.map(one => one.sequenceNo))
      .filter(serial => serial === SERIAL_USED_ELSEWHERE || isSerialUsed(plant, serial));
    if (rejected.length > 0) return rejected;
    const short = outputs.find(row => row.output.sku.hasSerials && row.serials.length !== row.quantity);
    if (short) refuse(`${short.output.sku.name}的序列号个数与报工数量不一致`);
    const rows = listed<Keys>(body.reportWorkDeliveryDetails);
    if (rows.length > 0) for (const row of outputs) checkDelivered(row, rows);
    deliver(plant, report, rows);
    report.deliveries = rows;
  }
  report.outputs = outputs;
  report.confirmed = { by, time: daysAgo(0) };
  if (!task) afterDelivery(plant, report, by);
  return [];
}

function afterDelivery(plant: Plant, report: Report, by: Person) {
  const { order } = report;
  const { reported: quantity, reworkQuantity } = mainOutputOf([report], order);
  openInspection(plant, { type: 3, order, quantity, reworkQuantity }, by);
  const confirmed = reportsOfOrder(plant, order).filter(one => one.confirmed);
  if (order.state === OrderState.running && mainOutputOf(confirmed, order).reported >= order.quantity)
    endOrder(order, OrderState.done);
}
