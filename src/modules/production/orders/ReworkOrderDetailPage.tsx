/*
 * Defines the detail page of a rework order. One load of the order feeds the order, product,
 * route, material and file tabs, while tasks, progress and reports are fetched by its id. The
 * default export wraps the page to remember whether something has changed since it was opened.
 * That flag goes through the page's arguments to the progress tab, where it decides between the
 * figures handed in by the list and freshly loaded ones.
 */
import { type ComponentProps, useState } from 'react';
import { showDateTime } from '#/core/format/dates';
import { formatDouble } from '#/core/format/formats';
import { detailPage } from '#/kit/detail/detailPage';
import { type Field, Fields } from '#/kit/detail/Fields';
import { listTab } from '#/kit/list/ListPage';
import { usePageRecord } from '#/kit/list/usePageLists';
import { TryAgainBar } from '#/kit/load/TryAgain';
import type { ReworkOrderDetailPage } from '#/modules/production/pages';
import { ORDER_RUNNING, REWORK_ORDER } from '#/modules/production/shared/codes';
import { PageLoad, usePageLoad } from '#/modules/production/shared/PageLoad';
import { ProductRows } from '#/modules/production/shared/ProductRow';
import { unreadableAs } from '#/modules/production/shared/unreadableAs';
import { reworkTasks } from '#/modules/production/tasks/taskKinds';
import { tasksOfOrder } from '#/modules/production/tasks/taskLists';
import { Empty } from '#/ui/page/Empty';
import { reportReworkOrder } from './openOrderReport';
import { OrderFiles, reportTabs, showYesOrNo, statusFields } from './orderDetail';
import { ProgressTab } from './ProgressTab';
import type {
  ReworkOrderDetailResponseModel as Order,
  ReworkOrderMaterial,
  ReworkOrderProduct,
} from './records/orders';
import { loadReworkOrder, loadReworkProgress, loadReworkSummary } from './requests';
import { plannedProcesses } from './rules/processes';
import { reworkRings } from './rules/progress';

/**
 * Taken from the page's declaration, so the arguments callers pass and those read here can't drift
 * apart.
 */
type Args = ComponentProps<typeof ReworkOrderDetailPage>;

/**
 * The third part of an entry is a formatter that gets the property's value. Entries without one
 * show the value as it is.
 */
const fields: readonly Field<Order>[] = [
  ['工单编号', 'no'],
  ['返工类型', 'reworkOrderTypeText'],
  ['来源工单', 'sourceOrderNo'],
  ['返工次数', 'reworkOrderCount'],
  ...statusFields,
  ['关联计划编号', 'productionPlanOrderNo'],
  ['关联订单', 'saleOrderNo'],
  ['关联项目', 'projectNo'],
  ['负责人', 'managerName'],
  ['负责人部门', 'managerDepartmentName'],
  ['指定车间', 'workShopName'],
  ['指定产线', 'productionLineName'],
  ['预计开始时间', 'expectedStartTime', showDateTime],
  ['预计结束时间', 'expectedEndTime', showDateTime],
  ['实际开始时间', 'workOrderStartTime', showDateTime],
  ['实际结束时间', 'workOrderEndTime', showDateTime],
  ['工单数量', 'workOrderQuantity'],
  ['扣料方式', 'deductionMethodText'],
  ['报工模式', 'processReportingText'],
  ['工序报工确认方式', 'processReportWorkConfirmText'],
  ['领料上限', 'materialIssueLimitText'],
  ['交货方式', 'deliveryMethodText'],
  ['生产工艺', 'workmanshipName'],
  ['是否首检', 'isFirstInspection', showYesOrNo],
  ['是否过程检', 'isProcessInspection', showYesOrNo],
  ['是否终检', 'isFinalInspection', showYesOrNo],
  ['标签', 'tagsText'],
  ['终止人', 'terminatorName'],
  ['终止原因', 'terminationReason'],
  ['备注', 'remark'],
  ['创建人', 'creatorName'],
  ['创建时间', 'creationTime', showDateTime],
  ['修改人', 'lastModifierName'],
  ['修改时间', 'lastModificationTime', showDateTime],
];

const materialFields: readonly Field<ReworkOrderMaterial>[] = [
  ['物料编码', 'productCode'],
  ['物料名称', 'productName'],
  ['规格型号', 'specification'],
  ['辅助属性', 'skuName'],
  ['SKU编码', 'skuCode'],
  ['计划领料数量', 'plannedIssueQuantity'],
  ['申请领料数量', 'appliedIssueQuantity'],
  ['已领料数量', 'issuedQuantity'],
  ['已补料数量', 'replenishedQuantity'],
  ['已转出数量', 'actualTransferOutQuantity'],
  ['已转入数量', 'actualTransferInQuantity'],
  ['余料数量', 'surplusQuantity'],
  ['已退料数量', 'actualReturnQuantity'],
  ['标准物料用量', 'standardMaterialQuantity'],
  ['实际物料用量', 'actualMaterialQuantity'],
  ['标准物料成本', 'standardMaterialCost'],
  ['实际物料成本', 'actualMaterialCost'],
  ['倒冲扣料', 'isReversePunchingMaterial', showYesOrNo],
];

/**
 * Empty main labels become '--', so each of the four keeps its place in the row. The further
 * labels are passed on as they are, empty ones included.
 */
const productRowOf = (product: ReworkOrderProduct) => ({
  name: product.productName || '--',
  productId: product.productId,
  code: product.productCode,
  labels: [
    product.productCode,
    product.specification,
    product.auxiliaryAttributeName,
    product.productionUnitName,
  ].map(label => label || '--'),
  moreLabels: [showDateTime(product.productionDate), product.producedProductTypeText, product.batchNo],
  figure: formatDouble(product.productionQuantity) ?? '--',
});

/**
 * Needs no load of its own, as the processes are derived from the order. The fields of the
 * workmanship are drawn even if there are no processes; only the list below is then replaced by a
 * short notice. The same process may occur twice in a route, so the index serves as the key.
 */
function Route({ order }: { order: Order }) {
  const processes = plannedProcesses(order);
  return (
    <>
      <Fields
        of={order.workmanshipInfo}
        fields={[
          ['工艺编号', 'code'],
          ['工艺名称', 'name'],
          ['工艺类型', 'processTypeText'],
          ['工艺描述', 'description'],
          ['备注', 'remark'],
        ]}
      />
      {processes.length === 0 && <Empty compact text="暂无工序信息" />}
      {processes.map((process, index) => (
        <Fields
          key={index}
          title={process.name || '--'}
          of={process}
          fields={[
            ['工序号', 'number'],
            ['工序名称', 'name'],
            ['工序编码', 'code'],
            ['工序数量', 'processQuantity'],
            ['已派任务数量', 'assignTaskQuantity'],
            ['标准人工工时', 'standardLaborTime'],
            ['标准设备工时', 'standardEquipmentWorkingTime'],
          ]}
        />
      ))}
    </>
  );
}

/**
 * An empty list shows the placeholder. `materials` itself has to be an array, since its length is
 * read without a check.
 */
const Materials = ({ order: { materials } }: { order: Order }) =>
  materials.length ? (
    materials.map((material, index) => (
      <Fields key={index} title={material.productName || '--'} of={material} fields={materialFields} />
    ))
  ) : (
    <Empty />
  );

/** The figures of the whole order come from the list's row. Without it, and after a change here, they are loaded. */
function Progress({ id, summary, hasChanged }: Args & { hasChanged: boolean }) {
  // A summary from the row is returned without a request. `of` holds the flag, so when it turns
  // true the function runs again and this time asks the server.
  const fresh = usePageLoad(
    async signal => (hasChanged || !summary ? loadReworkSummary(id, signal) : summary),
    {
      of: [hasChanged],
      quiet: true,
    },
  );
  // After a failure the summary is passed as null, so no older figures stand beside the message.
  // The rings come from a load of their own and remain visible, and the retry fetches the summary
  // only.
  const hasFailed = fresh.error !== undefined;
  return (
    <>
      {hasFailed && <TryAgainBar text="汇总进度加载失败" onRetry={fresh.reload} />}
      <PageLoad load={signal => loadReworkProgress(id, signal)}>
        {processes => <ProgressTab summary={hasFailed ? null : fresh.value} {...reworkRings(processes)} />}
      </PageLoad>
    </>
  );
}

/**
 * `hasChanged` is part of the arguments because `tabs` gets nothing else from the wrapper;
 * `<Progress {...args} />` then receives it with the id and the summary.
 */
const Detail = detailPage<Order, Args & { hasChanged: boolean }>({
  title: '返工工单详情',
  // Failures go through `unreadableAs` with a text for this page, before the detail page sees
  // them.
  load: ({ id }, signal) => loadReworkOrder(id, signal).catch(unreadableAs('返工工单详情解析失败，请重试')),
  // `order` may still be undefined here, so the report tabs fall back to the number in the
  // arguments. As soon as the order is loaded its own number wins. The tabs with `draw` get the
  // loaded order as their parameter.
  tabs: (args, order) => [
    { title: '工单信息', draw: order => <Fields of={order} fields={fields} /> },
    { title: '产品信息', draw: ({ products }) => <ProductRows rows={products}>{productRowOf}</ProductRows> },
    listTab(tasksOfOrder(reworkTasks), { productionWorkOrderId: args.id }),
    { title: '进度信息', content: <Progress {...args} /> },
    { title: '工艺信息', draw: order => <Route order={order} /> },
    { title: '物料信息', draw: order => <Materials order={order} /> },
    ...reportTabs({
      workOrderType: REWORK_ORDER,
      productionWorkOrderId: args.id,
      productionWorkOrderNo: order?.no ?? args.no,
    }),
    { title: '附件信息', draw: ({ attachments }) => <OrderFiles files={attachments} /> },
  ],
  // Reporting is the only action, and it is offered only while the order is running.
  actions: ({ workOrderStatus }, { id }) => [
    {
      label: '工单报工',
      isMain: true,
      isOffered: workOrderStatus === ORDER_RUNNING,
      // Passes just the id, so the report does not start from the order loaded by this page.
      run: () => reportReworkOrder(id),
    },
  ],
});

export default function ReworkOrderDetail(args: Args) {
  // Goes from false to true and never back: once something has changed, the row's figures stay out
  // of use until the page is opened anew.
  const [hasChanged, setHasChanged] = useState(false);
  // Registers with the page's records instead of reloading here. Setting the flag is enough, since
  // the new argument makes the progress tab load its summary again.
  usePageRecord(async () => setHasChanged(true));
  return <Detail {...args} hasChanged={hasChanged} />;
}
