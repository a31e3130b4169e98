import { formatDateTime, showDate } from '#/core/format/dates';
import { refusal } from '#/core/http/CallFailed';
import { orIfRefused } from '#/core/http/orIfRefused';
import { NO_DEDUCTION, orderDeduction } from '#/modules/production/deduction/Deduction';
import { loadOrderDeduction } from '#/modules/production/deduction/loadDeduction';
import type { UnitEnableUnitsResponseModel } from '#/modules/production/deduction/records/UnitEnableUnitsResponseModel';
import { loadEnabledUnits } from '#/modules/production/deduction/requests';
import { savedDeduction } from '#/modules/production/deduction/rules/usage';
import type { ChosenOrder } from '#/modules/production/orders/records/orders';
import { BY_ORDER_REPORT } from '#/modules/production/shared/codes';
import { EditedOrderReport, type OrderOutput, OrderReportHead } from './records/orderReportForm';
import { loadIssueLimit, loadSavedOrderReport, loadStandardCapacity } from './requests';
import { headOfChosenOrder, type OrderReport } from './rules/orderReport';
import { inReportOrder, isMainOutput, outputOfOrderLine } from './rules/outputs';
import { workTime } from './rules/workTimes';

export const emptyOrderReport = (): OrderReport => ({
  ...NO_DEDUCTION,
  ...OrderReportHead.fromJson({ reportWorkDate: formatDateTime(new Date(), 'yyyy-MM-dd') }),
});

/** Adds the standard capacity to the main product. A refusal is shown, but does not stop the report. */
async function withStandardCapacity(lines: readonly OrderOutput[], signal?: AbortSignal) {
  async function complete(line: OrderOutput) {
    if (!isMainOutput(line) || !line.productId) return line;
    const standard = await loadStandardCapacity(line.productId, signal).catch(
      orIfRefused(undefined, { orBroken: true }),
    );
    if (!standard) return line;
    return {
      ...line,
      workingHoursUnit: standard.standardCapacityTimeUnit,
      standCapacityQualify: standard.standardCapacity,
      standCapacityHours: standard.standardCapacityTime,
    };
  }
  const completed = await Promise.all(lines.map(complete));
  const main = completed.find(isMainOutput);
  return main
    ? completed.map(line => ({ ...line, workingHoursUnit: main.workingHoursUnit ?? 0 }))
    : completed;
}

/** Everything that a new report takes from its order. If this fails, the form stays as it was. */
export async function loadReportOnOrder(chosen: ChosenOrder, signal?: AbortSignal) {
  const now = new Date();
  const outputsWith = (units: readonly UnitEnableUnitsResponseModel[]) =>
    inReportOrder((chosen.order.products ?? []).map(line => outputOfOrderLine(line, units, now)));
  // The materials don't depend on the units, so they don't wait for them.
  const outputs = outputsWith([]);
  const head = headOfChosenOrder(chosen, outputs[0], now);
  const main = outputs.find(isMainOutput);
  const [workOrderReportWorkProducts, deduction] = await Promise.all([
    loadEnabledUnits().then(units => withStandardCapacity(outputsWith(units), signal)),
    head.deductionMethod === BY_ORDER_REPORT ? loadOrderDeduction(head, main, signal) : NO_DEDUCTION,
  ]);
  return { ...head, workOrderReportWorkProducts, ...deduction };
}

export async function loadOrderReportToEdit(id: string, signal: AbortSignal): Promise<OrderReport> {
  const { approvalStatus, workOrderReportWorkMaterials, workOrderReportWorkBackFlushMaterials, ...saved } =
    await loadSavedOrderReport(id, EditedOrderReport, signal);
  // The list that the user came from may be old.
  if (approvalStatus) throw refusal('报工单已提交审核，不能修改');
  const { productionWorkOrderId: orderId } = saved;
  const [outputs, order] = await Promise.all([
    withStandardCapacity(inReportOrder(saved.workOrderReportWorkProducts), signal),
    orderId ? loadIssueLimit(orderId, saved.workOrderType, signal) : null,
  ]);
  return {
    ...saved,
    ...order,
    ...savedDeduction(orderDeduction, workOrderReportWorkMaterials, workOrderReportWorkBackFlushMaterials),
    reportId: id,
    reportWorkDate: showDate(saved.reportWorkDate) ?? null,
    starTime: workTime(saved.starTime),
    endTime: workTime(saved.endTime),
    workOrderReportWorkProducts: outputs,
  };
}
