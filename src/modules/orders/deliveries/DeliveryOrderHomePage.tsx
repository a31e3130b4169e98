import { showDate } from '#/core/format/dates';
import { EnumActionHandler } from '#/kit/choices/EnumActionHandler';
import type { ListDefinition } from '#/kit/list/definition';
import { listTab } from '#/kit/list/ListPage';
import { pagedRows } from '#/kit/list/serverRows';
import { Loaded } from '#/kit/load/Loaded';
import { useLoad } from '#/kit/load/useLoad';
import { StatusPill } from '#/kit/status/StatusPill';
import { stateFilter } from '#/kit/status/states';
import { DeliveryOrderDetail } from '#/modules/orders/pages';
import { push } from '#/stack';
import { Empty } from '#/ui/page/Empty';
import { Screen } from '#/ui/page/Screen';
import { TabPages } from '#/ui/page/TabPages';
import { Line, LinePairs } from '#/ui/rows/Line';
import { DeliveryItem } from './records/deliveryOrders';
import { deliveryTabs } from './rules/deliveryStates';

const states = ['approvalStatus', 'outboundStatus', 'deliveryStatus', 'receiveStatus'] as const;

function DeliveryCard({ row }: { row: DeliveryItem }) {
  return (
    <>
      <h3 className="text-15 font-medium">{row.no ?? '--'}</h3>
      <div className="mt-6 flex flex-wrap gap-4">
        {states.map(
          name => row[`${name}Text`] && <StatusPill key={name} module="oms" name={name} of={row} />,
        )}
      </div>
      <LinePairs>
        <Line label="客户名称">{row.customerName}</Line>
        <Line label="期望交货日期">{showDate(row.expectedDeliveryDate)}</Line>
        <Line label="实际交货日期">{showDate(row.actualDeliveryDate)}</Line>
        <Line label="配送方式">{row.deliveryMethodText}</Line>
        <Line label="关联订单">{row.stockSaleOrderNo}</Line>
        <Line label="关联项目">{row.projectNo}</Line>
      </LinePairs>
    </>
  );
}

/** Null asks for all methods. */
interface OfMethod {
  deliveryMethod: number | null;
}

const deliveries: ListDefinition<DeliveryItem, OfMethod> = {
  title: '交货单',
  search: { hint: '请输入单号、客户名称/编码、单号、项目编号', name: 'key' },
  filters: {
    approvalStatus: stateFilter('审核状态', 'OMS.Enums.SaleOrders.ApprovalStatusEnum'),
    deliveryStatus: stateFilter('交货状态', 'OMS.Enums.DeliveryOrders.DeliveryStatusEnum'),
    receiveStatus: stateFilter('签收状态', 'OMS.Enums.DeliveryOrders.ReceiveStatusEnum'),
  },
  load: pagedRows('/api/oms/deliveryOrder/paged', DeliveryItem, ({ deliveryMethod }: OfMethod) => ({
    deliveryMethod,
  })),
  Card: DeliveryCard,
  open: ({ id }) => push(DeliveryOrderDetail, { deliveryOrderId: id }),
};

export default function DeliveryOrderHomePage() {
  const methods = useLoad(() =>
    EnumActionHandler.getTypeEnum('Ruzazuz.VOZ.OMS.Enums.SaleOrders.DeliveryMethodEnum'),
  );
  return (
    <Screen title="交货单">
      <Loaded of={methods}>
        {methods => {
          const tabs = deliveryTabs(methods).map(({ value, label }) =>
            listTab(deliveries, { deliveryMethod: value }, label),
          );
          return tabs.length ? <TabPages tabs={tabs} even={tabs.length < 4} /> : <Empty />;
        }}
      </Loaded>
    </Screen>
  );
}
