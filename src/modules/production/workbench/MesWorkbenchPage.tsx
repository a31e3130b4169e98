import { signedInUser } from '#/core/session/signedInUser';
import { BandScreen } from '#/kit/menu/BandScreen';
import { type MenuTile, MenuTiles } from '#/kit/menu/MenuTiles';
import { scanWorkOrder } from '#/modules/production/orders/scanWorkOrder';
import * as pages from '#/modules/production/pages';
import { openTasksOfWorkshops } from '#/modules/production/tasks/openTasksOfWorkshops';
import { push } from '#/stack';
import { IconButton } from '#/ui/buttons/IconButton';
import {
  ApplyIcon,
  GiveBackIcon,
  InboundIcon,
  LayersIcon,
  OutboundIcon,
  ParcelIcon,
  TruckIcon,
} from '#/ui/goodsIcons';
import { line, NoteIcon, ScanIcon, ShieldIcon } from '#/ui/icons';
import { Tags } from '#/ui/labels/Tags';
import { NameBadge } from '#/ui/people/NameBadge';

const TasksIcon = line(
  <path d="m4 6.500 1.500 1.500L8 5m-4 7.500L5.500 14 8 11m-4 7.500L5.500 20 8 17m4-10.500h8m-8 6h8m-8 6h8" />,
);
const ProcessIcon = line(<path d="M3.500 4h7v6h-7V4Zm10 10h7v6h-7v-6ZM7 10v7h6.500" />);

const tiles: readonly MenuTile[] = [
  ['生产工单', ApplyIcon, pages.ProductionWorkOrderHomePage],
  ['生产任务', TasksIcon, { open: () => openTasksOfWorkshops(pages.ProductionTaskPageHomePage) }],
  ['返工工单', ApplyIcon, pages.ReworkOrderHomePage],
  ['返工任务', TasksIcon, { open: () => openTasksOfWorkshops(pages.ReworkTaskHomePage) }],
  ['工单报工', NoteIcon, pages.WorkSheetReportPageHomePage],
  ['工序报工', ProcessIcon, pages.ProcessReportWorkPageHomePage],
  ['检验记录', ShieldIcon, pages.QualityInspectionPageHomePage],
  ['领料申请', LayersIcon, pages.ProductionMaterialWarehouseApplyPageHomePage],
  ['交货申请', ParcelIcon, pages.ProductionDeliveryApplyPageHomePage],
  ['退料申请', GiveBackIcon, pages.ProductionReturnMaterialApplyHomePage],
  ['领料入库单', InboundIcon, pages.PickingWarehousingOrderPageHomePage],
  ['退料出库单', OutboundIcon, pages.ProductionReturnMaterialOrderPageHomePage],
  ['交货出库单', TruckIcon, pages.DeliveryOutboundOrderPageHomePage],
];

async function openScannedOrder() {
  const order = await scanWorkOrder();
  // Not awaited: the page may answer only when a report that was left has been sent.
  if (order) void push(pages.ProductionReportScanPage, { id: order.id ?? '', no: order.no ?? '' });
}

const MesWorkbenchPage: typeof pages.MesWorkbenchPage = ({ roles, groupNames }) => {
  const { userName } = signedInUser();
  return (
    <BandScreen
      title="生产管理工作台"
      action={
        <IconButton label="扫一扫" onClick={openScannedOrder}>
          <ScanIcon className="size-22" />
        </IconButton>
      }
    >
      <section className="mt-10 flex items-center gap-12 rounded-12 bg-card p-15 shadow-card">
        <NameBadge name={userName} />
        <div className="min-w-0 flex-1">
          <div className="flex flex-wrap items-center gap-x-8 gap-y-4">
            <h2 className="text-16 font-medium">{userName}</h2>
            {roles.length > 0 && <Tags tags={roles} />}
          </div>
          {groupNames && <p className="mt-4 text-13 text-soft">{groupNames}</p>}
        </div>
      </section>
      <MenuTiles title="快捷功能" tiles={tiles} columns={4} needsCompany />
    </BandScreen>
  );
};

export default MesWorkbenchPage;
