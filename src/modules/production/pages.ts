/*
 * Declares the pages of the production module, so that other code can open them without loading
 * them first. The type of each constant fixes the arguments a page takes and, where it has one,
 * the result it closes with. `lazyPage` gets a function that imports the module, and a second
 * argument names the export if it is not the default one. That name belongs to the loaded module
 * and may differ from the constant, as `TaskPicker` does. The records are imported with `import
 * type`, which leaves no import at run time, so this list doesn't pull in the modules behind it.
 */
import type { ManyPickerPage, OnePickerPage } from '#/kit/list/PickerPage';
import { lazyPage, type Page } from '#/stack';
import type { MaterialLine } from './deduction/records/deductionLines';
import type { AllHistoryMaterialListItem, ProduceWorkOrderMaterialItem } from './deduction/records/materials';
import type { OrderOutput, OutputSerial } from './orderReport/records/orderReportForm';
import type { Deliverable } from './orderReport/rules/qualities';
import type { ChosenOrder } from './orders/records/orders';
import type { OrderProgress } from './orders/rules/progress';
import type { Producer } from './processReport/records/Producer';
import type { TaskItem } from './tasks/records/tasks';
import type { WorkshopInformationItem } from './tasks/records/WorkshopInformationItem';

/**
 * A page about one record, opened by its id. `More` adds further arguments: `Detail<{ no: string
 * }>` needs both `id` and `no`, while plain `Detail` needs the id alone, because `{}` adds
 * nothing. The one result such a page can close with is 'refresh', the same word the report forms
 * answer after saving. A page that has to hand back anything else, such as a chosen row, needs
 * `Page` or one of the picker types instead.
 */
type Detail<More = {}> = Page<{ id: string } & More, 'refresh'>;

// The workbench and the product

/** 生产管理工作台. `groupNames`: the names of the user's work groups, joined with "，". */
export const MesWorkbenchPage: Page<{ roles: readonly string[]; groupNames: string }> = lazyPage(
  () => import('./workbench/MesWorkbenchPage'),
);

/** 查看序列号 */
export const SequenceNoInfoPage: Page<{ sequenceNos: readonly (string | null)[] }> = lazyPage(
  () => import('./workbench/SequenceNoInfoPage'),
);

/** 产品详情 */
export const ProductDetailPage: Page<{ productId: string }, unknown> = lazyPage(
  () => import('./product/ProductDetailPage'),
);

// Orders

/** 生产报工 */
export const ProductionReportScanPage: Detail<{ no: string }> = lazyPage(
  () => import('./orders/ProductionReportScanPage'),
);
/** 生产工单 */
export const ProductionWorkOrderHomePage: Page = lazyPage(
  () => import('./orders/orderHomes'),
  'ProductionWorkOrderHomePage',
);
/** 返工工单 */
export const ReworkOrderHomePage: Page = lazyPage(() => import('./orders/orderHomes'), 'ReworkOrderHomePage');
/** 工单详情. `onGone` tells a page beneath that the order is deleted, or may be. */
export const ProductionWorkOrderDetailPage: Detail<{ no: string; onGone?(): void }> = lazyPage(
  () => import('./orders/ProductionWorkOrderDetailPage'),
);
/** 返工工单详情 */
export const ReworkOrderDetailPage: Detail<{ no: string; summary?: OrderProgress }> = lazyPage(
  () => import('./orders/ReworkOrderDetailPage'),
);
/** 选择工单. It asks the server whether the chosen order may be reported, except for a process report. */
export const WorkSheetReportWorkOrderSelectPage: Page<
  { initialWorkOrderType?: number | null; excludeReportedOrders?: boolean; isFromProcessReport?: boolean },
  ChosenOrder
> = lazyPage(() => import('./orders/WorkSheetReportWorkOrderSelectPage'));

// Tasks

/** 选择车间 */
export const WorkShopListPage: ManyPickerPage<WorkshopInformationItem> = lazyPage(
  () => import('./tasks/WorkShopListPage'),
);
/** 生产任务 */
export const ProductionTaskPageHomePage: Page<{ workShopIds: readonly string[] }> = lazyPage(
  () => import('./tasks/taskHomes'),
  'ProductionTaskPageHomePage',
);
/** 返工任务 */
export const ReworkTaskHomePage: Page<{ workShopIds: readonly string[] }> = lazyPage(
  () => import('./tasks/taskHomes'),
  'ReworkTaskHomePage',
);
/** 任务详情 */
export const ProductionTaskDetailPage: Detail<{ no: string; startTab?: number }> = lazyPage(
  () => import('./tasks/taskDetails'),
  'ProductionTaskDetailPage',
);
/** 返工任务详情 */
export const ReworkTaskDetailPage: Detail<{ no: string; startTab?: number }> = lazyPage(
  () => import('./tasks/taskDetails'),
  'ReworkTaskDetailPage',
);
/** 选择任务. With `allowsExceeding` it also offers tasks that are fully reported. */
export const ProcessReportTaskSelectPage: Page<
  { workOrderType?: number | null; allowsExceeding?: boolean },
  TaskItem
> = lazyPage(() => import('./tasks/taskPickers'), 'TaskPicker');
/** 选择任务, among those of one production order */
export const SelectTaskOfOrderPage: Page<
  {
    /**
     * The order whose tasks are offered. Both fields may be null, but neither may be left out, so
     * a caller without a number has to pass null on purpose. The type asks only for these two
     * fields, so a variable holding a larger record that has them can be passed as it is. Renaming
     * a field here means changing those callers and `TaskOfOrderPicker` together.
     */
    order: { productionWorkOrderId: string | null; productionWorkOrderNo: string | null };
    /**
     * The same switch as in `ProcessReportTaskSelectPage`. A task for 10 pieces with 10 already
     * reported is offered only if this is true, and leaving it out counts as no. The process
     * report keeps a flag of the same name among its values, which says whether the organisation
     * allows reporting more than a task asks for.
     */
    allowsExceeding?: boolean;
  },
  TaskItem
> = lazyPage(() => import('./tasks/taskPickers'), 'TaskOfOrderPicker');

// Reports

/** 工序报工 */
export const ProcessReportWorkPageHomePage: Page = lazyPage(
  () => import('./reports/reportHomes'),
  'ProcessReportWorkPageHomePage',
);
/** 工单报工 */
export const WorkSheetReportPageHomePage: Page = lazyPage(
  () => import('./reports/reportHomes'),
  'WorkSheetReportPageHomePage',
);
/** 工序报工详情 */
export const ProcessReportWorkDetailPage: Detail = lazyPage(
  () => import('./reports/reportDetails'),
  'ProcessReportWorkDetailPage',
);
/** 工单报工详情 */
export const WorkSheetReportDetailPage: Detail = lazyPage(
  () => import('./reports/reportDetails'),
  'WorkSheetReportDetailPage',
);

// Inspections

/** 检验记录 */
export const QualityInspectionPageHomePage: Page = lazyPage(
  () => import('./inspections/inspectionLists'),
  'QualityInspectionPageHomePage',
);
/** 检验记录详情 */
export const QualityInspectionDetailPage: Detail = lazyPage(
  () => import('./inspections/QualityInspectionDetailPage'),
);
/** 完成检验 */
export const QualityInspectionCompletePage: Detail = lazyPage(
  () => import('./inspections/QualityInspectionCompletePage'),
);

// Materials that a report deducts

const materialPickers = () => import('./deduction/materialPickers');
/** 选择倒扣料 */
export const SelectBackFlushMaterialPage: ManyPickerPage<
  MaterialLine,
  { materials: readonly MaterialLine[] }
> = lazyPage(materialPickers, 'SelectBackFlushMaterialPage');

// The form of a process report

/** 新增工序报工, 编辑工序报工, 报工确认 */
export const ProcessReportWorkCreateEditPage: Page<
  { id?: string; isConfirm?: boolean; task?: TaskItem },
  'refresh'
> = lazyPage(() => import('./processReport/ProcessReportWorkCreateEditPage'));
/** 选择物料BOM */
export const SelectMaterialBomPage: ManyPickerPage<
  ProduceWorkOrderMaterialItem,
  { productionWorkOrderId: string | null; processManagerId: string | null; workOrderType: number }
> = lazyPage(materialPickers, 'SelectMaterialBomPage');
/** 选择物料, from earlier reports */
export const SelectAllHistoryMaterialPage: ManyPickerPage<
  AllHistoryMaterialListItem,
  { bomId: string | null; workmanshipProcessId: string | null; workmanshipId: string | null }
> = lazyPage(materialPickers, 'SelectAllHistoryMaterialPage');
/** 选择生产人 */
export const SelectProducerPage: OnePickerPage<Producer, { typeId: string | null }> = lazyPage(
  () => import('./processReport/SelectProducerPage'),
);

// The form of a work-order report

/** 新增工单报工, 编辑工单报工, 报工确认. Pass `chosen` only after the server has allowed a report on it. */
export const WorkSheetReportCreateEditPage: Page<
  { id?: string; isConfirm?: boolean; chosen?: ChosenOrder },
  'refresh'
> = lazyPage(() => import('./orderReport/WorkSheetReportCreateEditPage'));
/** 选择交货信息 */
export const SelectReportWorkDeliveryProductsPage: ManyPickerPage<
  Deliverable,
  { products: readonly OrderOutput[] }
> = lazyPage(() => import('./orderReport/deliveryPickers'), 'DeliveryProductPicker');
/** 选择序列号. Occupied numbers belong to other deliveries. Abnormal numbers were rejected by the server. */
export const SelectReportWorkDeliverySequenceNoPage: ManyPickerPage<
  OutputSerial,
  {
    /**
     * The serials to choose from, handed over by the caller as whole records. They have the same
     * type as the rows the picker answers, so what is chosen can go back into the form without
     * being looked up again. The two sets below hold bare numbers instead, since they serve only
     * to tell whether a candidate is among them.
     */
    candidateSeqNos: readonly OutputSerial[];
    /**
     * Since these belong to other deliveries, the caller has to leave out the numbers of the
     * delivery being edited, or its own serials would count as occupied. A set answers each check
     * with one lookup: 500 candidates against 300 occupied numbers take 500 lookups, where an
     * array could need up to 150,000 comparisons. `ReadonlySet` keeps the picker from changing
     * what the caller holds.
     */
    occupiedSeqNos: ReadonlySet<string>;
    /**
     * Known only once the server has rejected something, so before that the caller passes an empty
     * set; the field can't be left out. It is kept apart from the occupied numbers because the
     * reason differs, and nothing in the type stops a number from being in both sets.
     */
    abnormalSeqNos: ReadonlySet<string>;
  }
> = lazyPage(() => import('./orderReport/deliveryPickers'), 'DeliverySerialPicker');

// Material documents

/** 领料申请 */
export const ProductionMaterialWarehouseApplyPageHomePage: Page = lazyPage(
  () => import('./materials/materialKinds'),
  'ProductionMaterialWarehouseApplyPageHomePage',
);
/** 交货申请 */
export const ProductionDeliveryApplyPageHomePage: Page = lazyPage(
  () => import('./materials/materialKinds'),
  'ProductionDeliveryApplyPageHomePage',
);
/** 退料申请 */
export const ProductionReturnMaterialApplyHomePage: Page = lazyPage(
  () => import('./materials/materialKinds'),
  'ProductionReturnMaterialApplyHomePage',
);
/** 领料入库单 */
export const PickingWarehousingOrderPageHomePage: Page = lazyPage(
  () => import('./materials/materialKinds'),
  'PickingWarehousingOrderPageHomePage',
);
/** 退料出库单 */
export const ProductionReturnMaterialOrderPageHomePage: Page = lazyPage(
  () => import('./materials/materialKinds'),
  'ProductionReturnMaterialOrderPageHomePage',
);
/** 交货出库单 */
export const DeliveryOutboundOrderPageHomePage: Page = lazyPage(
  () => import('./materials/materialKinds'),
  'DeliveryOutboundOrderPageHomePage',
);
/** 领料申请详情 */
export const ProductionMaterialWarehouseApplyDetailPage: Detail = lazyPage(
  () => import('./materials/materialKinds'),
  'ProductionMaterialWarehouseApplyDetailPage',
);
/** 交货申请详情 */
export const ProductionDeliveryApplyDetailPage: Detail = lazyPage(
  () => import('./materials/materialKinds'),
  'ProductionDeliveryApplyDetailPage',
);
/** 退料申请详情 */
export const ProductionReturnMaterialApplyDetailPage: Detail = lazyPage(
  () => import('./materials/materialKinds'),
  'ProductionReturnMaterialApplyDetailPage',
);
/** 领料入库单详情 */
export const PickingWarehousingOrderDetailPage: Detail = lazyPage(
  () => import('./materials/materialKinds'),
  'PickingWarehousingOrderDetailPage',
);
/** 退料出库单详情 */
export const ProductionReturnMaterialOrderDetailPage: Detail = lazyPage(
  () => import('./materials/materialKinds'),
  'ProductionReturnMaterialOrderDetailPage',
);
/** 交货出库单详情 */
export const DeliveryOutboundOrderDetailPage: Detail = lazyPage(
  () => import('./materials/materialKinds'),
  'DeliveryOutboundOrderDetailPage',
);
