/*
 * Lets the user pick the order to report from two lists, production orders and rework orders. Both
 * lists ask the server for reportable orders only and draw folded cards. A chosen row is not
 * returned itself: the full order is loaded by its id, and unless the choice is for a process
 * report it must also pass `mayReport`. The result carries the order together with its type, so
 * the caller can tell the two kinds apart.
 */
import type { ComponentProps } from 'react';
import { showDateTime } from '#/core/format/dates';
import type { Field } from '#/kit/detail/Field';
import { pagedRows } from '#/kit/list/serverRows';
import { busyHere } from '#/kit/load/busyHere';
import type { WorkSheetReportWorkOrderSelectPage } from '#/modules/production/pages';
import { ORDER_RUNNING, PRODUCTION_ORDER, REVIEWED, REWORK_ORDER } from '#/modules/production/shared/codes';
import { showQuantity } from '#/modules/production/shared/ProductRow';
import { foldedCard, type PickerList, twoListPicker } from '#/modules/production/shared/twoListPicker';
import { unreadableAs } from '#/modules/production/shared/unreadableAs';
import { ReworkOrderListItem, WorkOrderItem } from './records/orderRows';
import type { ChosenOrder } from './records/orders';
import { mayReport } from './reportGate';
import { loadReworkOrder, loadWorkOrder } from './requests';

type Args = ComponentProps<typeof WorkSheetReportWorkOrderSelectPage>;

/** Only orders that are approved and running can be reported. */
const reportable = ({ excludeReportedOrders, isFromProcessReport }: Args) => ({
  approvalStatusList: [REVIEWED],
  workOrderStatusList: [ORDER_RUNNING],
  ...(excludeReportedOrders && !isFromProcessReport && { hasWorkOrderReport: false }),
});

/**
 * Resolves to the chosen order, or to undefined if nothing was loaded or the order may not be
 * reported.
 */
async function checked(loading: Promise<ChosenOrder>, { isFromProcessReport }: Args) {
  const chosen = await busyHere(loading);
  // The order of the conditions matters: a process report skips `mayReport` entirely, and without
  // a loaded order there is nothing to ask it about.
  if (chosen && (isFromProcessReport || (await mayReport(chosen.order, chosen.workOrderType)))) return chosen;
}

/**
 * Typed for both kinds of row, so that both cards can spread it; a field that only one kind has
 * doesn't belong here.
 */
const planFields: readonly Field<WorkOrderItem | ReworkOrderListItem>[] = [
  ['指定车间', 'workShopName'],
  ['指定产线', 'productionLineName'],
  ['开始时间', 'expectedStartTime', showDateTime],
  ['结束时间', 'expectedEndTime', showDateTime],
  ['负责部门', 'managerDepartmentName'],
  ['生产工艺', 'workmanshipName'],
  ['工单数量', order => showQuantity(order.workOrderQuantity)],
];

const productionOrders: PickerList<WorkOrderItem, Args, ChosenOrder> = {
  title: '生产工单',
  search: { hint: '请输入生产计划、生产工单、关联订单、关联项目', name: 'PlanOrderNoOrWorkOrderNo' },
  load: pagedRows('/api/mes/productionWorkOrder/list', WorkOrderItem, reportable),
  Card: foldedCard<WorkOrderItem>({
    head: ({ no, managerName }) => [no, managerName],
    fields: [
      ['主产品', 'productName'],
      ['产品编码', 'productCode'],
      ['关联项目', 'projectNo'],
      ['关联订单', 'saleOrderNo'],
      ['生产计划', 'productionPlanOrderNo'],
    ],
    moreFields: [
      ['生产方式', 'productionMethodText'],
      ['扣料方式', 'deductionMethodText'],
      ['报工模式', 'processReportingText'],
      ...planFields,
      ['已报工单数量', order => showQuantity(order.workOrderReportQuantity)],
    ],
  }),
  // A row without an id can't be loaded. This check is what makes the `id!` in `choose` hold.
  canChoose: ({ id }) => Boolean(id),
  choose: ({ id }, args) =>
    checked(
      loadWorkOrder(id!).then(order => ({ workOrderType: PRODUCTION_ORDER, order })),
      args,
    ),
};

/**
 * Built once outside the list definition, so that `load` can add its own handling of failures
 * around it.
 */
const reworkRows = pagedRows('/api/mes/reworkOrder/list', ReworkOrderListItem, reportable);

const reworkOrders: PickerList<ReworkOrderListItem, Args, ChosenOrder> = {
  title: '返工工单',
  search: { hint: '请输入生产计划、返工工单', name: 'planOrderNoOrReworkOrderNo' },
  // Failures of the rework list get their own text, whereas the production list passes its errors
  // on unchanged.
  load: (query, args) => reworkRows(query, args).catch(unreadableAs('请求失败，请重试')),
  Card: foldedCard<ReworkOrderListItem>({
    head: ({ no, managerName }) => [no, managerName],
    fields: [
      ['生产计划', 'productionPlanOrderNo'],
      ['关联订单', 'saleOrderNo'],
      ['关联项目', 'projectNo'],
    ],
    moreFields: [
      // The server does not send these three for rework orders.
      ['生产方式', () => null],
      ['扣料方式', () => null],
      ['报工模式', () => null],
      ...planFields,
      ['已报工数量', order => showQuantity(order.workOrderReportQuantity)],
    ],
  }),
  canChoose: ({ id }) => Boolean(id),
  // The failure handler sits on the load alone, inside `checked`. An error from `mayReport` comes
  // later and so doesn't get the text about loading the order.
  choose: ({ id }, args) =>
    checked(
      loadReworkOrder(id!).then(
        order => ({ workOrderType: REWORK_ORDER, order }),
        unreadableAs('获取返工工单失败'),
      ),
      args,
    ),
};

export default twoListPicker({
  title: '选择工单',
  production: productionOrders,
  rework: reworkOrders,
  // Without an initial type, or with any other one, the picker starts with the production orders.
  startsWithRework: ({ initialWorkOrderType }) => initialWorkOrderType === REWORK_ORDER,
});
