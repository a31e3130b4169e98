import type { DocumentFormPage } from '#/kit/document/definition';
import { lazyPage, type Page } from '#/stack';

// The pages that the menus open, and the forms that other kinds open. Detail pages and pickers belong to their kind.

// What comes in.
const purchaseInbound = () => import('./inbound/purchaseInbound');
/** 采购入库申请 */
export const PurchaseWarehousingApplyPage: Page = lazyPage(purchaseInbound, 'PurchaseWarehousingApplyPage');
/** 采购入库单 */
export const PurchaseWarehousingOrderPage: Page = lazyPage(purchaseInbound, 'PurchaseWarehousingOrderPage');
/** 新增采购入库单, 编辑采购入库单 */
export const PurchaseWarehousingOrderAdd: DocumentFormPage = lazyPage(
  purchaseInbound,
  'PurchaseWarehousingOrderAdd',
);

const otherInbound = () => import('./inbound/otherInbound');
/** 其他入库申请 */
export const OtherWarehousingApplyPage: Page = lazyPage(otherInbound, 'OtherWarehousingApplyPage');
/** 其他入库单 */
export const OtherWarehousingOrderPage: Page = lazyPage(otherInbound, 'OtherWarehousingOrderPage');
/** 新增其他入库单, 编辑其他入库单 */
export const OtherWarehousingOrderAdd: DocumentFormPage = lazyPage(otherInbound, 'OtherWarehousingOrderAdd');

const outsourcedInbound = () => import('./inbound/outsourcedInbound');
/** 委外生产入库申请 */
export const OutsourcedProductionWarehousingApplyPage: Page = lazyPage(
  outsourcedInbound,
  'OutsourcedProductionWarehousingApplyPage',
);
/** 委外生产入库单 */
export const OutsourcedProductionWarehousingOrderPage: Page = lazyPage(
  outsourcedInbound,
  'OutsourcedProductionWarehousingOrderPage',
);
/** 委外退料入库申请 */
export const OutsourcedMaterialReturnApplyPage: Page = lazyPage(
  outsourcedInbound,
  'OutsourcedMaterialReturnApplyPage',
);
/** 委外退料入库单 */
export const OutsourcedMaterialReturnOrderPage: Page = lazyPage(
  outsourcedInbound,
  'OutsourcedMaterialReturnOrderPage',
);

// What goes out.
const outboundApplies = () => import('./outbound/outboundApplies');
const salesAndOther = () => import('./outbound/salesAndOtherOutbound');
const material = () => import('./outbound/materialOutbound');

/** 销售出库申请 */
export const SalesWarehousingApplyPage: Page = lazyPage(outboundApplies, 'SalesWarehousingApplyPage');
/** 销售出库单 */
export const SalesOutReceiptPage: Page = lazyPage(salesAndOther, 'SalesOutReceiptPage');
/** 新增销售出库单, 编辑销售出库单 */
export const SalesOutReceiptPageAdd: DocumentFormPage = lazyPage(salesAndOther, 'SalesOutReceiptPageAdd');

/** 其他出库申请 */
export const OtherOutboundApplyPage: Page = lazyPage(outboundApplies, 'OtherOutboundApplyPage');
/** 新增其他出库申请 */
export const OtherOutboundApplyAdd: DocumentFormPage = lazyPage(
  () => import('./outbound/OtherOutboundApplyAdd'),
);
/** 其他出库单 */
export const OtherOutWarehousingOrderPage: Page = lazyPage(salesAndOther, 'OtherOutWarehousingOrderPage');
/** 新增其他出库单, 编辑其他出库单 */
export const OtherOutWarehousingOrderPageAdd: DocumentFormPage = lazyPage(
  salesAndOther,
  'OtherOutWarehousingOrderPageAdd',
);

/** 生产领料出库申请 */
export const ProductionMaterialOutboundApplyPage: Page = lazyPage(
  outboundApplies,
  'ProductionMaterialOutboundApplyPage',
);
/** 生产领料出库单 */
export const ProductionMaterialOutboundOrderPage: Page = lazyPage(
  material,
  'ProductionMaterialOutboundOrderPage',
);
/** 新增生产领料出库单, 编辑生产领料出库单 */
export const ProductionMaterialOutboundOrderAdd: DocumentFormPage = lazyPage(
  material,
  'ProductionMaterialOutboundOrderAdd',
);

/** 委外领料出库申请 */
export const OutsourceMaterialWarehouseApplyPage: Page = lazyPage(
  outboundApplies,
  'OutsourceMaterialWarehouseApplyPage',
);
/** 委外领料出库单 */
export const OutsourceMaterialOutboundOrderPage: Page = lazyPage(
  material,
  'OutsourceMaterialOutboundOrderPage',
);
/** 新增委外领料出库单, 编辑委外领料出库单 */
export const OutsourceMaterialOutboundOrderAdd: DocumentFormPage = lazyPage(
  material,
  'OutsourceMaterialOutboundOrderAdd',
);

// What moves between warehouses, or within one.
const allocationApply = () => import('./transfers/allocationApply');
const allocationOutbound = () => import('./transfers/allocationOutbound');
const allocationInbound = () => import('./transfers/allocationInbound');

/** 库间调拨申请 */
export const WarehouseAllocationApplyPage: Page = lazyPage(allocationApply, 'WarehouseAllocationApplyPage');
/** 调拨出库单 */
export const AllocationOutboundOrderPage: Page = lazyPage(allocationOutbound, 'AllocationOutboundOrderPage');
/** 新增调拨出库单, 编辑调拨出库单 */
export const AllocationOutboundOrderAdd: DocumentFormPage = lazyPage(
  allocationOutbound,
  'AllocationOutboundOrderAdd',
);
/** 调拨入库单 */
export const AllocationWarehousingOrderPage: Page = lazyPage(
  allocationInbound,
  'AllocationWarehousingOrderPage',
);
/** 新增调拨入库单, 编辑调拨入库单 */
export const AllocationWarehousingOrderAdd: DocumentFormPage = lazyPage(
  allocationInbound,
  'AllocationWarehousingOrderAdd',
);

/** 库内移动 */
export const WarehouseInternalMoveOrderPage: Page = lazyPage(
  () => import('./moves/moveOrders'),
  'WarehouseInternalMoveOrderPage',
);

// What is in stock.
const stockQueries = () => import('./inventory/stockQueries');
/** 库存查询 */
export const InventoryQueryPage: Page = lazyPage(stockQueries, 'InventoryQueryPage');
/** 库存统计 */
export const InventoryStatisticsPage: Page = lazyPage(stockQueries, 'InventoryStatisticsPage');
/** 出入库记录 */
export const InboundOutboundRecordsPage: Page = lazyPage(
  () => import('./inventory/InboundOutboundRecordsPage'),
);
