import type { ComponentType } from 'react';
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
} from '#/modules/warehouse/icons';
import * as pages from '#/modules/warehouse/pages';
import { type Page, push } from '#/stack';
import { Screen } from '#/ui/basics';
import { NoteIcon, SearchIcon, SwitchIcon } from '#/ui/icons';

export type MenuTile = readonly [
  title: string,
  Icon: ComponentType<{ className?: string }>,
  page: Page<{}, unknown>,
];

interface MenuTilesProps {
  tiles: readonly MenuTile[];
  columns: 3 | 4;
  open(page: Page<{}, unknown>): unknown;
}

export const MenuTiles = ({ tiles, columns, open }: MenuTilesProps) => (
  <div className={`grid px-4 py-4 ${columns === 3 ? 'grid-cols-3' : 'grid-cols-4'}`}>
    {tiles.map(([title, Icon, page]) => (
      <button
        key={title}
        className="pressable flex flex-col items-center gap-8 py-12 text-13"
        onClick={() => open(page)}
      >
        <span className="grid size-48 place-items-center rounded-12 bg-brand-soft text-brand">
          <Icon className="size-26" />
        </span>
        <span className="max-w-96 text-balance">{title}</span>
      </button>
    ))}
  </div>
);

/** A menu: each list of tiles is one card. */
function menuPage(title: string, ...cards: (readonly MenuTile[])[]): Page {
  return () => (
    <Screen title={title}>
      <div className="flex-1 overflow-y-auto px-12 pb-20">
        {cards.map((tiles, index) => (
          <section key={index} className="mt-10 rounded-12 bg-card shadow-card">
            <MenuTiles tiles={tiles} columns={3} open={page => push(page, {})} />
          </section>
        ))}
      </div>
    </Screen>
  );
}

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
