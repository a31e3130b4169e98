/*
 * Describes the six material documents and makes a home page and a detail page from each. Shared
 * parts, such as paths, fields and the settings of applies or outbound orders, are spread in
 * first, and what a document sets afterwards overrides them. Each path is appended to `service` as
 * it stands, so the slashes and the place of the id must be right here.
 */
import { showDate } from '#/core/format/dates';
import * as pages from '#/modules/production/pages';
import type { MaterialKind } from './MaterialKind';
import { materialDetail } from './materialDetail';
import { materialApplyFields, materialOrderFields } from './materialFields';
import { materialHome } from './materialHome';
import { NOT_COMPLETED } from './rules/materialSteps';

/**
 * `as const` keeps the pair a tuple, so each destructured export has the exact type of its page.
 * `Detail` comes from `pages` because a kind cannot read the constant that is still being made
 * from it.
 */
const pagesOf = (kind: MaterialKind) => [materialHome(kind), materialDetail(kind)] as const;

const apply = {
  isApply: true,
  date: 'applyDate',
  tabs: {
    enumeration: 'Ruzazuz.VOZ.MES.Enums.OrderCompleteStatusEnum',
    counted: [NOT_COMPLETED],
    // State 0 gives { completeStatus: [0] }. Without a state the list still has one element,
    // undefined.
    body: state => ({ completeStatus: [state] }),
  },
} satisfies Partial<MaterialKind>;

const issueType = ['领料类型', 'productionMaterialTypeText'] as const;
/**
 * This row and the next read the same key. Only the label tells whether the warehouse gives or
 * receives.
 */
const fromWarehouse = ['发料仓库', 'warehouseName'] as const;
const toWarehouse = ['收货仓库', 'warehouseName'] as const;
const outboundDate = ['出库日期', 'outboundDate', showDate] as const;
const outboundHandler = ['出库经办人', 'outboundManagerName'] as const;

/**
 * The empty path for 删除 must stay: the key makes the step available, and the request goes to
 * `service` itself.
 */
const issuePaths = {
  list: 'list',
  load: '{id}/details',
  申请审核: 'apply-review',
  反审: 'counter-review',
  删除: '',
};
/**
 * Has no `load`, because the documents that use it pass the id differently. Each adds its own.
 */
const outboundPaths = { list: 'page', 申请审核: 'examine', 反审: 'reverse-examine', 删除: 'delete' };

/**
 * The only kind with a path for 确认入库, so no other offers that step.
 */
export const [ProductionMaterialWarehouseApplyPageHomePage, ProductionMaterialWarehouseApplyDetailPage] =
  pagesOf({
    ...apply,
    title: '领料申请',
    isIssue: true,
    Detail: pages.ProductionMaterialWarehouseApplyDetailPage,
    service: '/api/mes/productionMaterialWarehouseApply/',
    paths: { ...issuePaths, 确认入库: 'confirm-warehousing' },
    cardFields: [fromWarehouse],
    fields: materialApplyFields('申请入库日期', '发料仓库', issueType),
    quantities: [
      ['申请入库数量', 'applyQuantity'],
      ['已入库数量', 'alreadyQuantity'],
    ],
    fileType: 15,
  });

/**
 * Here the id is a query parameter of `load`. The override of 删除 must follow the spread, and
 * yields '/api/mes/productiondeliveryapply//delete'.
 */
export const [ProductionDeliveryApplyPageHomePage, ProductionDeliveryApplyDetailPage] = pagesOf({
  ...apply,
  title: '交货申请',
  Detail: pages.ProductionDeliveryApplyDetailPage,
  service: '/api/mes/productiondeliveryapply/',
  paths: { ...outboundPaths, load: 'info?id={id}', 删除: '/delete' }, // two slashes in a row
  cardFields: [toWarehouse, ['申请人', 'managerName']],
  fields: materialApplyFields('申请出库日期', '收货仓库'),
  quantities: [['申请出库数量', 'applyQuantity']],
  fileType: 13,
});

/**
 * Unlike the delivery apply, it has the id inside the path of `load`, and shows a second quantity
 * and the batch number.
 */
export const [ProductionReturnMaterialApplyHomePage, ProductionReturnMaterialApplyDetailPage] = pagesOf({
  ...apply,
  title: '退料申请',
  Detail: pages.ProductionReturnMaterialApplyDetailPage,
  service: '/api/mes/production-return-material-apply/',
  paths: { ...outboundPaths, load: 'info/{id}', 删除: '/delete' }, // two slashes in a row
  cardFields: [toWarehouse, ['申请人', 'managerName']],
  fields: materialApplyFields('申请出库日期', '收货仓库'),
  quantities: [
    ['申请出库数量', 'applyQuantity'],
    ['已出库数量', 'alreadyQuantity'],
  ],
  lot: 'batch',
  fileType: 11,
});

/**
 * Its tabs divide the documents by type of issue, not by completion, and none is counted.
 */
export const [PickingWarehousingOrderPageHomePage, PickingWarehousingOrderDetailPage] = pagesOf({
  title: '领料入库单',
  isApply: false,
  isIssue: true,
  Detail: pages.PickingWarehousingOrderDetailPage,
  service: '/api/mes/productionMaterialWarehousingOrder/',
  paths: issuePaths,
  questions: {
    申请审核: '此操作将发起领料入库单的审批，是否继续？',
    反审: '此操作将发起领料入库单的反审，是否继续？',
    删除: '此操作将删除领料入库单，是否继续？',
  },
  deletesUnderReview: true,
  tabs: {
    enumeration: 'Ruzazuz.VOZ.MES.Enums.ProductionMaterialTypeEnums',
    // Sends the bare value, where the applies send a list: 1 gives { productionMaterialType: 1 }.
    body: productionMaterialType => ({ productionMaterialType }),
  },
  date: 'warehousingDate',
  cardFields: [fromWarehouse],
  fields: materialOrderFields(
    '领料入库单号',
    issueType,
    ['WMS出库单', 'productionMaterialOutboundOrderNo'],
    outboundDate,
    fromWarehouse,
    outboundHandler,
    ['入库日期', 'warehousingDate', showDate],
  ),
  quantities: [['入库数量', 'warehousingQuantity']],
  lot: 'all',
  fileType: 1,
});

/**
 * The outbound quantity is read from `warehousingQuantity`, the same key that the 领料入库单 shows as
 * 入库数量.
 */
const outbound = {
  isApply: false,
  date: 'outboundDate',
  cardFields: [toWarehouse],
  quantities: [['出库数量', 'warehousingQuantity']],
  lot: 'all',
} satisfies Partial<MaterialKind>;

/**
 * Has no `tabs`, so its list is asked for by `managerId` alone, besides the paging.
 */
export const [DeliveryOutboundOrderPageHomePage, DeliveryOutboundOrderDetailPage] = pagesOf({
  ...outbound,
  title: '交货出库单',
  Detail: pages.DeliveryOutboundOrderDetailPage,
  service: '/api/mes/productiondelivery/',
  paths: { ...outboundPaths, load: 'info?id={id}' },
  questions: {
    申请审核: '此操作将发起交货出库单的审批，是否继续',
    反审: '此操作将发起交货出库单的反审，是否继续？',
    删除: '此操作将删除交货出库单，是否继续？',
  },
  deletesUnderReview: true,
  fields: materialOrderFields('交货出库单号', outboundDate, toWarehouse, outboundHandler),
  fileType: 13,
});

/**
 * Sets no `questions`, so the general ones about 单据 are asked.
 */
export const [ProductionReturnMaterialOrderPageHomePage, ProductionReturnMaterialOrderDetailPage] = pagesOf({
  ...outbound,
  title: '退料出库单',
  Detail: pages.ProductionReturnMaterialOrderDetailPage,
  service: '/api/mes/production-return-material-order/',
  paths: { ...outboundPaths, load: 'info/{id}' },
  fields: materialOrderFields('退料出库单号', outboundDate, toWarehouse),
  fileType: 12,
});
