import { BandScreen } from '#/kit/menu/BandScreen';
import { type MenuTile, MenuTiles } from '#/kit/menu/MenuTiles';
import {
  OtherOutWarehousingOrderPageAdd,
  OtherWarehousingOrderAdd,
  PurchaseWarehousingOrderAdd,
  SalesOutReceiptPageAdd,
} from '#/modules/warehouse/pages';
import type { Page } from '#/stack';
import {
  ApplyIcon,
  CartIcon,
  InboundIcon,
  MoveIcon,
  OutboundIcon,
  ShelvesIcon,
  TruckIcon,
} from '#/ui/goodsIcons';
import {
  ApplyManagePage,
  DeliveryManagePage,
  InventoryManagePage,
  PutWarehousManagePage,
  WarehouseWorkPage,
} from './menus';

const menus: readonly MenuTile[] = [
  ['申请管理', ApplyIcon, ApplyManagePage],
  ['入库管理', InboundIcon, PutWarehousManagePage],
  ['出库管理', OutboundIcon, DeliveryManagePage],
  ['库内作业', MoveIcon, WarehouseWorkPage],
  ['库存管理', ShelvesIcon, InventoryManagePage],
];

const shortcuts: readonly MenuTile[] = [
  ['新增采购入库单', CartIcon, PurchaseWarehousingOrderAdd],
  ['新增销售出库单', TruckIcon, SalesOutReceiptPageAdd],
  ['新增其他入库单', InboundIcon, OtherWarehousingOrderAdd],
  ['新增其他出库单', OutboundIcon, OtherOutWarehousingOrderPageAdd],
];

const WmsWorkbenchPage: Page = () => (
  <BandScreen title="仓储管理工作台">
    <MenuTiles title="全部应用" tiles={menus} columns={4} needsCompany />
    <MenuTiles title="快捷入口" tiles={shortcuts} columns={3} needsCompany />
  </BandScreen>
);

export default WmsWorkbenchPage;
