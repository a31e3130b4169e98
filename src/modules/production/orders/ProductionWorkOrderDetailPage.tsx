/*
 * Defines the detail page of a production order. The order itself is loaded once and feeds the
 * tabs that have `draw`, while products, progress, processes and materials each load by the
 * order's id in their own tab. The page offers deletion and reporting depending on the order's
 * status codes. Whoever opened it can pass `onGone` to learn that the order has probably been
 * deleted.
 */
import { showDateTime } from '#/core/format/dates';
import { plus } from '#/core/format/decimal';
import { isUnknown } from '#/core/http/CallFailed';
import { detailPage } from '#/kit/detail/detailPage';
import { type Field, Fields } from '#/kit/detail/Fields';
import { listTab } from '#/kit/list/ListPage';
import { NOT_REVIEWED, ORDER_RUNNING } from '#/modules/production/shared/codes';
import { PageLoad } from '#/modules/production/shared/PageLoad';
import { ProductRows, showQuantity } from '#/modules/production/shared/ProductRow';
import { productionTasks } from '#/modules/production/tasks/taskKinds';
import { tasksOfOrder } from '#/modules/production/tasks/taskLists';
import { reportLoadedOrder } from './openOrderReport';
import { orderAction, productionKind } from './orderActions';
import { OrderFiles, reportTabs, showYesOrNo, statusFields } from './orderDetail';
import { ProgressTab } from './ProgressTab';
import { productRowOf } from './productRowOf';
import type {
  ProductionWorkOrderMaterialCostListResponseModel as Material,
  ProductionWorkOrderProgressResponseModel as Process,
} from './records/figures';
import type { ProductionWorkOrderDetailResponseModel as Order } from './records/orders';
import { loadMaterialsOfOrder, loadProductsOfOrder, loadProgressOfOrder, loadWorkOrder } from './requests';
import { productionRings } from './rules/progress';

/**
 * An entry reads a property by its name, with an optional formatter, or works its text out from
 * the whole order.
 */
const fields: readonly Field<Order>[] = [
  ['工单编号', 'no'],
  ...statusFields,
  ['关联计划编号', 'productionPlanOrderNo'],
  ['生产方式', 'productionMethodText'],
  ['关联项目', 'projectNo'],
  ['关联订单', 'saleOrderNo'],
  ['预计开始时间', 'expectedStartTime', showDateTime],
  ['预计结束时间', 'expectedEndTime', showDateTime],
  ['指定车间', 'workShopName'],
  ['指定产线', 'productionLineName'],
  ['负责人', 'managerName'],
  ['扣料方式', 'deductionMethodText'],
  ['报工模式', 'processReportingText'],
  ['领料上限', 'materialIssueLimitText'],
  ['是否首检', order => showYesOrNo(order.isFirstInspection)],
  ['是否过程检', order => showYesOrNo(order.isProcessInspection)],
  ['是否终检', order => showYesOrNo(order.isFinalInspection)],
];

/**
 * The shares are amounts, not fractions: of a quantity of 10, with 8 assigned and 5 reported, they
 * are 8 and 5.
 */
const processRowOf = (process: Process) => ({
  name: process.processName,
  labels: [process.processCode, process.equipmentTypeName, process.workGroupTypeName],
  figure: showQuantity(process.processQuantity),
  shares: [process.assignTaskQuantity, process.processReportQuantity],
});

/**
 * With 6 issued, 1 replenished and 1 transferred in, the first share is 8; with 3 used, 1
 * transferred out and 1 returned, the second is 5. The serial number label is a falsy value, not a
 * text, for materials without serial numbers.
 */
const materialRowOf = (material: Material) => ({
  name: material.productName,
  labels: [
    material.skuName,
    material.materialUnitName,
    material.specification,
    material.isSerialNumberManagementEnabled && '序列号',
  ],
  figure: showQuantity(material.plannedIssueQuantity),
  // What has come in, and what was used or sent away.
  shares: [
    plus(material.issuedQuantity, material.replenishedQuantity, material.actualTransferInQuantity),
    plus(material.actualMaterialQuantity, material.actualTransferOutQuantity, material.actualReturnQuantity),
  ],
});

/**
 * `onGone` is optional, as the page can also be opened by callers that don't have to react to a
 * deletion.
 */
export default detailPage<Order, { id: string; no: string; onGone?(): void }>({
  title: '工单详情',
  load: ({ id }, signal) => loadWorkOrder(id, signal),
  // The outer `order` can still be undefined, unlike the one given to `draw`. The report tabs
  // therefore take the number from the arguments, and the order's own only if that is empty.
  tabs: ({ id, no }, order) => [
    { title: '工单信息', draw: order => <Fields of={order} fields={fields} /> },
    {
      title: '产品信息',
      content: (
        <PageLoad load={signal => loadProductsOfOrder(id, signal)}>
          {products => <ProductRows rows={products}>{productRowOf}</ProductRows>}
        </PageLoad>
      ),
    },
    listTab(tasksOfOrder(productionTasks), { productionWorkOrderId: id }),
    {
      title: '进度信息',
      content: (
        <PageLoad load={signal => loadProgressOfOrder(id, signal)}>
          {processes => <ProgressTab {...productionRings(processes)} />}
        </PageLoad>
      ),
    },
    {
      title: '工艺信息',
      content: (
        <PageLoad load={signal => loadProgressOfOrder(id, signal)}>
          {processes => <ProductRows rows={processes}>{processRowOf}</ProductRows>}
        </PageLoad>
      ),
    },
    {
      title: '物料信息',
      content: (
        <PageLoad load={signal => loadMaterialsOfOrder(id, signal)}>
          {materials => <ProductRows rows={materials}>{materialRowOf}</ProductRows>}
        </PageLoad>
      ),
    },
    ...reportTabs({ productionWorkOrderId: id, productionWorkOrderNo: no || (order?.no ?? '') }),
    { title: '附件信息', draw: order => <OrderFiles files={order.productionWorkOrderAttachments} /> },
  ],
  actions(order, { id, onGone }) {
    // Takes over the shared delete action, and changes only when it is offered and what follows
    // its `send`.
    const deleting = orderAction(productionKind, id, '删除');
    return [
      {
        ...deleting,
        isOffered: order.approvalStatus === NOT_REVIEWED,
        // Both handlers sit in one `then`, so an error thrown by `onGone` itself does not reach
        // the second one. Without `onGone` a success simply passes through.
        send: () =>
          deleting.send!().then(onGone, error => {
            // After an error that `isUnknown` accepts, the order may be gone all the same, so the
            // opener is told. The error is thrown again in either case, so that the action still
            // counts as failed.
            if (isUnknown(error)) onGone?.();
            throw error;
          }),
      },
      {
        label: '工单报工',
        isMain: true,
        isOffered: order.workOrderStatus === ORDER_RUNNING,
        // Hands over the loaded order itself, where the rework page passes only an id.
        run: () => reportLoadedOrder(order),
      },
    ];
  },
});
