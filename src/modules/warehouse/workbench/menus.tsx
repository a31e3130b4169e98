import { menuPage } from '#/kit/menu/menuPage';
import * as pages from '#/modules/warehouse/pages';
import {
  CartIcon,
  GiveBackIcon,
  InboundIcon,
  LayersIcon,
  MoveIcon,
  OutboundIcon,
  ParcelIcon,
  ShareOfStockIcon,
  TruckIcon,
} from '#/ui/goodsIcons';
import { NoteIcon, SearchIcon, SwitchIcon } from '#/ui/icons';

export const ApplyManagePage = menuPage(
  '申请管理',
  [
    ['采购入库申请', CartIcon, pages.PurchaseWarehousingApplyPage],
    ['销售出库申请', TruckIcon, pages.SalesWarehousingApplyPage],
    ['生产领料出库申请', LayersIcon, pages.ProductionMaterialOutboundApplyPage],
  ],
  [
    ['委外生产入库申请', ParcelIcon, pages.OutsourcedProductionWarehousingApplyPage],
    ['委外领料出库申请', LayersIcon, pages.OutsourceMaterialWarehouseApplyPage],
    ['委外退料入库申请', GiveBackIcon, pages.OutsourcedMaterialReturnApplyPage],
  ],
  [
    ['其他入库申请', InboundIcon, pages.OtherWarehousingApplyPage],
    ['其他出库申请', OutboundIcon, pages.OtherOutboundApplyPage],
  ],
  [['库间调拨申请', SwitchIcon, pages.WarehouseAllocationApplyPage]],
);

export const PutWarehousManagePage = menuPage(
  '入库管理',
  [
    ['采购入库', CartIcon, pages.PurchaseWarehousingOrderPage],
    ['其他入库', InboundIcon, pages.OtherWarehousingOrderPage],
    ['调拨入库', SwitchIcon, pages.AllocationWarehousingOrderPage],
  ],
  [
    ['委外生产入库', ParcelIcon, pages.OutsourcedProductionWarehousingOrderPage],
    ['委外退料入库', GiveBackIcon, pages.OutsourcedMaterialReturnOrderPage],
  ],
);

export const DeliveryManagePage = menuPage(
  '出库管理',
  [
    ['销售出库', TruckIcon, pages.SalesOutReceiptPage],
    ['其他出库', OutboundIcon, pages.OtherOutWarehousingOrderPage],
    ['调拨出库', SwitchIcon, pages.AllocationOutboundOrderPage],
  ],
  [
    ['生产领料出库', LayersIcon, pages.ProductionMaterialOutboundOrderPage],
    ['委外领料出库', ParcelIcon, pages.OutsourceMaterialOutboundOrderPage],
  ],
);

export const WarehouseWorkPage = menuPage('库内作业', [
  ['库内移动', MoveIcon, pages.WarehouseInternalMoveOrderPage],
]);

export const InventoryManagePage = menuPage('库存管理', [
  ['库存查询', SearchIcon, pages.InventoryQueryPage],
  ['库存统计', ShareOfStockIcon, pages.InventoryStatisticsPage],
  ['出入库记录', NoteIcon, pages.InboundOutboundRecordsPage],
]);
