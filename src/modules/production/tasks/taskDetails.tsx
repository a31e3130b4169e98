import type { ComponentProps, ReactNode } from 'react';
import { showDateTime } from '#/core/format/dates';
import { times } from '#/core/format/decimal';
import { formatTaskDuration } from '#/core/format/formats';
import { refusal } from '#/core/http/CallFailed';
import { detailPage } from '#/kit/detail/detailPage';
import { type Field, Fields } from '#/kit/detail/Fields';
import { BusinessAttachmentSection } from '#/kit/files/BusinessAttachmentSection';
import { listTab } from '#/kit/list/ListPage';
import { EnumColor } from '#/kit/status/EnumColor';
import { inspectionsTab } from '#/modules/production/inspections/inspectionLists';
import type { WorkmanshipInfo, WorkmanshipProcess } from '#/modules/production/orders/records/route';
import { loadReworkOrder, loadWorkOrder } from '#/modules/production/orders/requests';
import { ProductDetailPage, SequenceNoInfoPage } from '#/modules/production/pages';
import { processReportList } from '#/modules/production/reports/reportLists';
import { MAIN_PRODUCT, REWORK_ORDER, TASK_RUNNING } from '#/modules/production/shared/codes';
import type { ListSource } from '#/modules/production/shared/ListSource';
import { mesFiles } from '#/modules/production/shared/mesFiles';
import { PageLoad } from '#/modules/production/shared/PageLoad';
import { Link, ProductRows, showQuantity } from '#/modules/production/shared/ProductRow';
import { push } from '#/stack';
import { Pill } from '#/ui/labels/Pill';
import { Empty } from '#/ui/page/Empty';
import type { EquipmentItem } from './records/EquipmentItem';
import type { ProduceTaskDetailResponseModel as Task } from './records/tasks';
import { loadEquipment, loadReworkTask, loadTask } from './requests';
import { taskProgress } from './rules/taskProgress';
import { productionTasks, reworkTasks, type TaskKind } from './taskKinds';

type Args = ComponentProps<TaskKind['Detail']>;

interface TaskDetail {
  title: string;
  kind: TaskKind;
  load(id: string, signal: AbortSignal): Promise<Task>;
  loadRoute(orderId: string): Promise<WorkmanshipInfo | null>;
  /** The status field that gives the task's state its colours. */
  colours: string;
  sourceOf(args: Args, task: Task | undefined): ListSource;
}

const mainProductOf = ({ produceTaskProducts }: Task) =>
  produceTaskProducts.findLast(({ producedProductType }) => producedProductType === MAIN_PRODUCT);

function showMainProduct(task: Task) {
  const { productId, productName } = mainProductOf(task) ?? {};
  if (!productId) return productName;
  return <Link open={() => push(ProductDetailPage, { productId })}>{productName || '--'}</Link>;
}

const taskFields = (colours: string): readonly Field<Task>[] => [
  ['产品名称', showMainProduct],
  ['关联订单', 'orderNo'],
  ['关联项目', 'projectNo'],
  [
    '任务状态',
    task => (
      <Pill colour={EnumColor.getColor('mes', colours, task.completeStatus)}>{task.completeStatusText}</Pill>
    ),
  ],
  ['工序名称', 'processManageName'],
  ['指定车间', 'workShopName'],
  ['指定产线', 'productionLineName'],
  ['指定设备', 'equipmentName'],
  ['生产人', 'producerUserName'],
  ['排程开始时间', 'scheduleStartDate', showDateTime],
  ['排程结束时间', 'scheduleEndDate', showDateTime],
  ['预计任务用时', task => formatTaskDuration(task.scheduleStartDate, task.scheduleEndDate)],
  ['任务数量', task => showQuantity(task.taskQuantity)],
  ['生产单位', task => mainProductOf(task)?.productionUnitName],
  ['已报工数量', task => showQuantity(task.processReportWorkQuantity)],
  ['任务进度', taskProgress],
  ['备注', 'remarks'],
];

const equipmentFields: readonly Field<EquipmentItem>[] = [
  ['设备名称', 'name'],
  ['设备编码', 'no'],
  ['设备类型', 'typeName'],
  ['序列号', 'serialNumber'],
  ['设备状态', 'equipmentStatusText'],
  ['运行状态', 'workingStatusText'],
];

const showEquipment = ({ equipmentId }: Task) => (
  <PageLoad
    key={equipmentId}
    load={async signal => (equipmentId ? loadEquipment(equipmentId, signal) : null)}
  >
    {equipment => (equipment ? <Fields of={equipment} fields={equipmentFields} /> : <Empty />)}
  </PageLoad>
);

const showDocuments = (process: WorkmanshipProcess) => (
  <ProductRows rows={process.workmanshipProcessQueryProductionMaterials}>
    {({ fileName }) => ({ name: fileName })}
  </ProductRows>
);

const showTools = (process: WorkmanshipProcess) => (
  <ProductRows rows={process.workmanshipProcessQueryProductionTools}>
    {tool => ({
      name: tool.toolInformationTypeName,
      labels: [tool.toolInformationTypeCode],
      figure: showQuantity(tool.quantity),
    })}
  </ProductRows>
);

const showMaterials = (process: WorkmanshipProcess, { taskQuantity }: Task) => (
  <ProductRows rows={process.workmanshipProcessMaterial}>
    {({ productName, skuName, injectionUnitName, specification, injectionQuantity }) => ({
      name: productName,
      labels: [skuName, injectionUnitName, specification].map(text =>
        text === '序列号' ? { text, open: () => push(SequenceNoInfoPage, { sequenceNos: [] }) } : text,
      ),
      figure: showQuantity(times(taskQuantity, injectionQuantity)),
    })}
  </ProductRows>
);

function taskDetailPage({ title, kind, load, loadRoute, colours, sourceOf }: TaskDetail) {
  /** Three tabs show the task's process. Keep the answer, so that the order is loaded only once. */
  const routes = new WeakMap<Task, Promise<WorkmanshipInfo | null>>();

  async function loadProcess(task: Task) {
    const { productionWorkOrderId, processManageId } = task;
    if (!productionWorkOrderId || !processManageId) return null;
    const loading = routes.get(task) ?? loadRoute(productionWorkOrderId);
    routes.set(task, loading);
    loading.catch(() => routes.delete(task));
    return (
      (await loading)?.workmanshipProcess.find(process => process.processManageId === processManageId) ?? null
    );
  }

  const ofProcess = (show: (process: WorkmanshipProcess, task: Task) => ReactNode) => (task: Task) => (
    <PageLoad load={() => loadProcess(task)}>
      {process => (process ? show(process, task) : <Empty />)}
    </PageLoad>
  );

  return detailPage<Task, Args>({
    title,
    load: ({ id }, signal) => load(id, signal),
    startTab: ({ startTab }) => startTab ?? 0,
    tabs(args, task) {
      const source = sourceOf({ ...args, no: args.no || (task?.produceTaskNo ?? '') }, task);
      return [
        { title: '任务信息', draw: task => <Fields of={task} fields={taskFields(colours)} /> },
        { title: '生产设备', draw: showEquipment },
        { title: '生产资料', draw: ofProcess(showDocuments) },
        { title: '生产工具', draw: ofProcess(showTools) },
        { title: '工序物料', draw: ofProcess(showMaterials) },
        listTab(processReportList, source),
        inspectionsTab(source),
        {
          title: '附件信息',
          draw: task => (
            <BusinessAttachmentSection
              value={task.produceTaskAttachments}
              blobFileType={4}
              blobConfig={mesFiles}
            />
          ),
        },
      ];
    },
    actions: task => [
      {
        label: '工序报工',
        isMain: true,
        isOffered: task.completeStatus === TASK_RUNNING,
        run: () => kind.report(task),
      },
    ],
  });
}

export const ProductionTaskDetailPage = taskDetailPage({
  title: '任务详情',
  kind: productionTasks,
  load: loadTask,
  loadRoute: async orderId => (await loadWorkOrder(orderId)).workmanshipInfo,
  colours: 'approvalStatus',
  sourceOf: ({ id, no }) => ({ produceTaskId: id, produceTaskNo: no }),
});

const LOAD_FAILED = '加载任务详情失败，请重试';

export const ReworkTaskDetailPage = taskDetailPage({
  title: '返工任务详情',
  kind: reworkTasks,
  load: (id, signal) => loadReworkTask(id, LOAD_FAILED, signal),
  async loadRoute(orderId) {
    const order = await loadReworkOrder(orderId);
    if (order.id !== orderId) throw refusal(LOAD_FAILED);
    return order.workmanshipInfo;
  },
  colours: 'completeStatus',
  sourceOf: ({ id, no }, task) => ({
    workOrderType: REWORK_ORDER,
    produceTaskId: id,
    produceTaskNo: no,
    productionWorkOrderId: task?.productionWorkOrderId ?? undefined,
  }),
});
