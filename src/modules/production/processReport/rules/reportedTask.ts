/*
 * Builds the first values of a process report from a task and its details. The remaining quantity
 * is worked out first, because each product's share and the piece-rate quantity depend on it. The
 * products must come before the head, which takes its bill of materials from the first of them.
 */
import { minus } from '#/core/format/decimal';
import type { UnitEnableUnitsResponseModel as Unit } from '#/modules/production/deduction/records/UnitEnableUnitsResponseModel';
import { NO_TASK, type ReportedTask } from '#/modules/production/processReport/ProcessReport';
import {
  OutputLine,
  type TaskInfo,
  TaskOfReport,
  type TaskProduct,
} from '#/modules/production/processReport/records/processForm';
import { unitOfReport } from '#/modules/production/shared/units';
import type { TaskItem } from '#/modules/production/tasks/records/tasks';
import { pieceRateOf, withShareOf } from './quantities';

function outputLineOf(product: TaskProduct, units: readonly Unit[]): OutputLine {
  // The product's own fields are spread first, so the renamed and fixed values below win over
  // them.
  return OutputLine.fromJson({
    ...product,
    index: product.sort,
    producePlanProductId: product.productionPlanProductId,
    orderId: product.saleOrderId,
    orderNo: product.saleOrderNo,
    jointNo: product.jointProductionNo,
    basicUnitName: units.find(({ id }) => id === product.basicUnitId)?.unitName,
    ...unitOfReport(product, units),
    outputType: product.producedProductType,
    outputTypeText: product.producedProductTypeText,
    costSharingRatio: product.sharingRatio,
    outputRatio: product.proportionOfOutput,
    conversionRate: 1,
    qualifiedQuantity: 0,
    reworkQuantity: 0,
    scrapQuantity: 0,
  });
}

/** The first values of a report on a task, with the task's remaining quantity. Materials and defects come later. */
export function reportedTaskOf(task: TaskItem, info: TaskInfo, units: readonly Unit[]): ReportedTask {
  const all = { ...task, ...info };
  // A null in the details has replaced the task's value in the spread above, so these two
  // quantities fall back to the task by themselves.
  const taskQuantity = info.taskQuantity ?? task.taskQuantity;
  const reported = info.processReportWorkQuantity ?? task.processReportWorkQuantity;
  // With 10 planned and 12 already reported, the rest is 0 and not -2.
  const rest = Math.max(0, Number(minus(taskQuantity, reported)));
  // The list is copied because sort changes an array in place, and this one belongs to the
  // caller's details.
  const products = [...(info.produceTaskProducts ?? [])]
    .sort((one, other) => (one.sort ?? 0) - (other.sort ?? 0))
    .map(product => withShareOf(rest, outputLineOf(product, units)));
  const head = TaskOfReport.fromJson({
    ...all,
    workOrderType: task.workOrderType,
    workOrderTypeText: info.workOrderTypeText,
    produceTaskId: task.id,
    backFlushingWarehouseId: info.backflushingWarehouseId,
    backFlushingWarehouseName: info.backflushingWarehouseName,
    bomId: products[0]?.bomId,
    bomNo: products[0]?.bomNo,
  });
  // Later spreads win, so NO_TASK only fills what the head lacks. With nothing left, the
  // piece-rate field starts empty instead of '0'.
  return {
    ...NO_TASK,
    ...head,
    products,
    reportWorkQuantity: rest,
    pieceRateAuxiliaryUnitQuantity: pieceRateOf({ ...head, products }, rest, ''),
  };
}
