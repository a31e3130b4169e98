import { AccountManager } from '#/core/AccountManager';
import { notice } from '#/core/notices';
import {
  ApplyIcon,
  CartIcon,
  InboundIcon,
  MoveIcon,
  OutboundIcon,
  ShelvesIcon,
  TruckIcon,
} from '#/modules/warehouse/icons';
import {
  OtherOutWarehousingOrderPageAdd,
  OtherWarehousingOrderAdd,
  PurchaseWarehousingOrderAdd,
  SalesOutReceiptPageAdd,
} from '#/modules/warehouse/pages';
import { type Page, push, usePage } from '#/stack';
import { AnchorTitle } from '#/ui/form/AnchorTitle';
import { IconButton } from '#/ui/IconButton';
import { BackIcon } from '#/ui/icons';
import {
  ApplyManagePage,
  DeliveryManagePage,
  InventoryManagePage,
  type MenuTile,
  MenuTiles,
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

const open = (page: Page<{}, unknown>) =>
  AccountManager.state.companyOUId ? push(page, {}) : notice.error('请扫码加入公司');

const WmsWorkbenchPage: Page = () => {
  const { back } = usePage();
  return (
    <div className="relative isolate flex h-full flex-col">
      <div className="absolute inset-x-0 top-0 -z-1 h-[calc(175px+env(safe-area-inset-top))] rounded-b-[50%_25px] bg-linear-to-b from-brand-light to-brand" />
      <header className="grid shrink-0 grid-cols-[72px_1fr_72px] items-center pt-[env(safe-area-inset-top)] text-white">
        <IconButton label="返回" className="justify-self-start" onClick={back}>
          <BackIcon className="size-24" />
        </IconButton>
        <h1 className="truncate text-center text-17 font-medium">仓储管理工作台</h1>
      </header>
      <div className="flex-1 overflow-y-auto px-12 pb-20">
        <section className="mt-10 rounded-12 bg-card shadow-card">
          <AnchorTitle title="全部应用" />
          <MenuTiles tiles={menus} columns={4} open={open} />
        </section>
        <section className="mt-12 rounded-12 bg-card shadow-card">
          <AnchorTitle title="快捷入口" />
          <MenuTiles tiles={shortcuts} columns={3} open={open} />
        </section>
      </div>
    </div>
  );
};

export default WmsWorkbenchPage;
