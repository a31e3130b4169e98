import type { DocumentFormPage } from '#/kit/document/definition';
import { lazyPage, type Page } from '#/stack';

// The pages that the menus open, and the forms that other kinds open. Detail pages and pickers belong to their kind.

// What comes in.
const purchaseInbound = () => import('./inbound/purchaseInbound');
export const PurchaseWarehousingApplyPage: Page = lazyPage(purchaseInbound, 'PurchaseWarehousingApplyPage');
export const PurchaseWarehousingOrderPage: Page = lazyPage(purchaseInbound, 'PurchaseWarehousingOrderPage');
export const PurchaseWarehousingOrderAdd: DocumentFormPage = lazyPage(
  purchaseInbound,
  'PurchaseWarehousingOrderAdd',
);

const otherInbound = () => import('./inbound/otherInbound');
export const OtherWarehousingApplyPage: Page = lazyPage(otherInbound, 'OtherWarehousingApplyPage');
export const OtherWarehousingOrderPage: Page = lazyPage(otherInbound, 'OtherWarehousingOrderPage');
export const OtherWarehousingOrderAdd: DocumentFormPage = lazyPage(otherInbound, 'OtherWarehousingOrderAdd');

const outsourcedInbound = () => import('./inbound/outsourcedInbound');
export const OutsourcedProductionWarehousingApplyPage: Page = lazyPage(
  outsourcedInbound,
  'OutsourcedProductionWarehousingApplyPage',
);
export const OutsourcedProductionWarehousingOrderPage: Page = lazyPage(
  outsourcedInbound,
  'OutsourcedProductionWarehousingOrderPage',
);
export const OutsourcedMaterialReturnApplyPage: Page = lazyPage(
  outsourcedInbound,
  'OutsourcedMaterialReturnApplyPage',
);
export const OutsourcedMaterialReturnOrderPage: Page = lazyPage(
  outsourcedInbound,
  'OutsourcedMaterialReturnOrderPage',
);

// What goes out.
const outboundApplies = () => import('./outbound/outboundApplies');
const salesAndOther = () => import('./outbound/salesAndOtherOutbound');
const material = () => import('./outbound/materialOutbound');

export const SalesWarehousingApplyPage: Page = lazyPage(outboundApplies, 'SalesWarehousingApplyPage');
export const SalesOutReceiptPage: Page = lazyPage(salesAndOther, 'SalesOutReceiptPage');
export const SalesOutReceiptPageAdd: DocumentFormPage = lazyPage(salesAndOther, 'SalesOutReceiptPageAdd');

export const OtherOutboundApplyPage: Page = lazyPage(outboundApplies, 'OtherOutboundApplyPage');
export const OtherOutboundApplyAdd: DocumentFormPage = lazyPage(
  () => import('./outbound/OtherOutboundApplyAdd'),
);
export const OtherOutWarehousingOrderPage: Page = lazyPage(salesAndOther, 'OtherOutWarehousingOrderPage');
export const OtherOutWarehousingOrderPageAdd: DocumentFormPage = lazyPage(
  salesAndOther,
  'OtherOutWarehousingOrderPageAdd',
);

export const ProductionMaterialOutboundApplyPage: Page = lazyPage(
  outboundApplies,
  'ProductionMaterialOutboundApplyPage',
);
export const ProductionMaterialOutboundOrderPage: Page = lazyPage(
  material,
  'ProductionMaterialOutboundOrderPage',
);
export const ProductionMaterialOutboundOrderAdd: DocumentFormPage = lazyPage(
  material,
  'ProductionMaterialOutboundOrderAdd',
);

export const OutsourceMaterialWarehouseApplyPage: Page = lazyPage(
  outboundApplies,
  'OutsourceMaterialWarehouseApplyPage',
);
export const OutsourceMaterialOutboundOrderPage: Page = lazyPage(
  material,
  'OutsourceMaterialOutboundOrderPage',
);
export const OutsourceMaterialOutboundOrderAdd: DocumentFormPage = lazyPage(
  material,
  'OutsourceMaterialOutboundOrderAdd',
);

// What moves between warehouses, or within one.
const allocationApply = () => import('./transfers/allocationApply');
const allocationOutbound = () => import('./transfers/allocationOutbound');
const allocationInbound = () => import('./transfers/allocationInbound');

export const WarehouseAllocationApplyPage: Page = lazyPage(allocationApply, 'WarehouseAllocationApplyPage');
export const AllocationOutboundOrderPage: Page = lazyPage(allocationOutbound, 'AllocationOutboundOrderPage');
export const AllocationOutboundOrderAdd: DocumentFormPage = lazyPage(
  allocationOutbound,
  'AllocationOutboundOrderAdd',
);
export const AllocationWarehousingOrderPage: Page = lazyPage(
  allocationInbound,
  'AllocationWarehousingOrderPage',
);
export const AllocationWarehousingOrderAdd: DocumentFormPage = lazyPage(
  allocationInbound,
  'AllocationWarehousingOrderAdd',
);

export const WarehouseInternalMoveOrderPage: Page = lazyPage(
  () => import('./moves/moveOrders'),
  'WarehouseInternalMoveOrderPage',
);

// What is in stock.
const stockQueries = () => import('./inventory/stockQueries');
export const InventoryQueryPage: Page = lazyPage(stockQueries, 'InventoryQueryPage');
export const InventoryStatisticsPage: Page = lazyPage(stockQueries, 'InventoryStatisticsPage');
export const InboundOutboundRecordsPage: Page = lazyPage(
  () => import('./inventory/InboundOutboundRecordsPage'),
);
