import { BandScreen } from '#/kit/menu/BandScreen';
import { MenuTiles } from '#/kit/menu/MenuTiles';
import { DeliveryOrderHomePage } from '#/modules/orders/pages';
import { TruckIcon } from '#/ui/goodsIcons';

export default function OmsWorkbenchPage() {
  return (
    <BandScreen title="订单管理工作台">
      <MenuTiles
        title="全部应用"
        columns={4}
        needsCompany
        tiles={[['交货单', TruckIcon, DeliveryOrderHomePage]]}
      />
    </BandScreen>
  );
}
