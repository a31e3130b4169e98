/*
 * Two functions take an order's id and load the order before anything else, and one takes an order
 * that is already loaded. Each path asks `mayReport` before it pushes the form, so a refusal there
 * ends in undefined with no page opened. The pushed `chosen` pairs the order with its kind.
 */
import { refusal } from '#/core/http/CallFailed';
import { busyHere } from '#/kit/load/busyHere';
import { WorkSheetReportCreateEditPage } from '#/modules/production/pages';
import { ORDER_RUNNING, PRODUCTION_ORDER, REWORK_ORDER } from '#/modules/production/shared/codes';
import { unreadableAs } from '#/modules/production/shared/unreadableAs';
import { push } from '#/stack';
import type { ProductionWorkOrderDetailResponseModel } from './records/orders';
import { mayReport } from './reportGate';
import { loadReworkOrder, loadWorkOrder } from './requests';

// These functions open the form of a work-order report if the server allows it, and return the form's answer.

/** For a page that has the whole order. */
export async function reportLoadedOrder(order: ProductionWorkOrderDetailResponseModel, sentType?: 0) {
  if (await mayReport(order, sentType))
    return push(WorkSheetReportCreateEditPage, { chosen: { workOrderType: PRODUCTION_ORDER, order } });
}

export async function reportWorkOrder(id: string) {
  const order = await busyHere(loadWorkOrder(id));
  // Handing over the loaded order keeps the permission check and the push for production orders in
  // one place.
  return order && reportLoadedOrder(order, PRODUCTION_ORDER);
}

export async function reportReworkOrder(id: string) {
  const order = await busyHere(loadReworkOrder(id).catch(unreadableAs('获取返工报工信息失败，请重试')));
  if (!order) return;
  // The order may have changed since its row was shown, for example from running to paused. This
  // throw comes after the `catch`, so `unreadableAs` doesn't reword it.
  if (order.id !== id || order.workOrderStatus !== ORDER_RUNNING)
    throw refusal('仅进行中的返工工单可以报工，请刷新后重试');
  if (await mayReport(order, REWORK_ORDER))
    return push(WorkSheetReportCreateEditPage, { chosen: { workOrderType: REWORK_ORDER, order } });
}
