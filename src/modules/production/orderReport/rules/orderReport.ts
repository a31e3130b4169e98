import { showDate } from '#/core/format/dates';
import { amountOf } from '#/core/format/decimal';
import { only, words } from '#/core/words';
import type { LineProblem } from '#/kit/form/definition';
import type { DeductionValues } from '#/modules/production/deduction/Deduction';
import { orderBackFlushBody } from '#/modules/production/deduction/rules/backFlushRows';
import {
  OrderOfReport,
  type OrderOutput,
  type OrderReportHead,
} from '#/modules/production/orderReport/records/orderReportForm';
import type { ChosenOrder } from '#/modules/production/orders/records/orders';
import { PRODUCTION_ORDER } from '#/modules/production/shared/codes';
import { capacityFigures, isMainOutput, reportedTotal, totalOfPlanned } from './outputs';
import { afterTimeChange, durationMs, workTime } from './workTimes';

/** A work-order report while it is filled in. */
export type OrderReport = OrderReportHead & DeductionValues;

/** What a new report takes from its order. The work has lasted from the start of the order until now. */
export function headOfChosenOrder(
  { workOrderType, order }: ChosenOrder,
  first: OrderOutput | undefined,
  now: Date,
) {
  const production = workOrderType === PRODUCTION_ORDER ? order : undefined;
  const times = { starTime: workTime(order.workOrderStartTime), endTime: workTime(now) };
  return {
    ...OrderOfReport.fromJson({
      ...order,
      workOrderType,
      productionWorkOrderId: order.id,
      productionWorkOrderNo: order.no,
      producePlanId: order.productionPlanOrderId,
      producePlanNo: order.productionPlanOrderNo,
      backFlushingWarehouseId: order.backflushingWarehouseId,
      backFlushingWarehouseName: order.backflushingWarehouseName,
      productionMethod: production?.productionMethod ?? 1,
      bomId: first?.bomId,
      bomNo: first ? first.bomNo : production?.bomCode,
      producerUserId: order.managerId,
      producerUserName: order.managerName,
      producerOuId: order.managerDepartmentId,
      producerOuName: order.managerDepartmentName,
    }),
    ...only(order, words('deductionMethodText materialIssueLimit')),
    orderNo: order.saleOrderNo,
    productionMethodText: production?.productionMethodText ?? null,
    actualWorkingHours: null,
    ...times,
    ...afterTimeChange(times),
  };
}

/** The first thing that is missing or wrong, apart from the back-flush rows. */
export function orderReportProblem(
  report: OrderReport,
  mayExceed: boolean,
): string | LineProblem<'workOrderReportWorkProducts'> | undefined {
  const { workOrderReportWorkProducts: outputs } = report;
  if (!report.productionWorkOrderId) return '请选择关联工单编号';
  if (!report.workOrderReportWorkNo?.trim()) return '请输入报工单编号';
  if (!report.starTime) return '请选择开始时间';
  if (!report.endTime) return '请选择结束时间';
  if (amountOf(report.actualWorkingHours) <= 0) return '请输入实际工时，且必须大于0';
  if (Number.isNaN(durationMs(report))) return '开始时间或结束时间格式错误';
  if (durationMs(report) < 0) return '结束时间不能早于开始时间';

  const about = (index: number, message: string) =>
    ({ message, index, lines: 'workOrderReportWorkProducts' }) as const;
  const main = outputs.findIndex(isMainOutput);
  if (amountOf(reportedTotal(outputs)) <= 0) return about(main, '请输入生产数量');
  const undated = outputs.findIndex(line => !line.produceDate);
  if (undated >= 0) return about(undated, '请选择生产日期');
  if (report.materials.some(({ realityMaterialQuantity: usage }) => usage == null || usage < 0))
    return '请输入实际物料用量，且不能小于0';

  const total = totalOfPlanned(outputs);
  const planned = amountOf(report.productionQuantity);
  if (mayExceed && total < planned) return about(main, '报工数量不可小于生产数量');
  if (!mayExceed && total > planned) return about(main, '多次报工模式下，报工数量不能大于工单约定的生产数量');
}

/** Leaves out the id and number of the plan if there is no plan. */
function withoutEmptyPlan<Keys extends { producePlanId?: unknown; producePlanNo?: unknown }>(keys: Keys) {
  const { producePlanId, producePlanNo: _, ...others } = keys;
  return producePlanId ? keys : others;
}

const sentOutput = (line: OrderOutput, hours: number | null) => ({
  ...only(line, [
    ...words('index orderId orderNo jointNo producePlanProductId productCode productId productName'),
    ...words('skuId skuCode skuName unitId unitName unitDecimalPlaces basicUnitId basicUnitName'),
    ...words('basicUnitDecimalPlaces conversionRate batchNo produceDate reportWorkQuantity'),
    ...words('workingHoursUnit standCapacityQualify standCapacityHours standCapacity actualWorkingHours'),
    ...words('actualCapacity engineeringProductivity outputType outputRatio costSharingRatio'),
  ]),
  ...(isMainOutput(line) && capacityFigures(line, hours)),
});

export function orderReportBody(report: OrderReport) {
  const { workOrderReportWorkProducts: outputs, actualWorkingHours } = report;
  return {
    ...withoutEmptyPlan(OrderOfReport.fromJson(report)),
    ...only(report, words('starTime endTime actualWorkingHours workOrderReportWorkAttachments')),
    workOrderReportWorkNo: report.workOrderReportWorkNo?.trim(),
    reportWorkDate: showDate(report.reportWorkDate) ?? '',
    reportWorkQuantity: reportedTotal(outputs),
    workOrderReportWorkProducts: outputs.map(line => sentOutput(line, actualWorkingHours)),
    workOrderReportWorkMaterials: report.materials.map(withoutEmptyPlan),
    workOrderReportWorkBackFlushMaterials: orderBackFlushBody(report.backFlushRows),
  };
}
