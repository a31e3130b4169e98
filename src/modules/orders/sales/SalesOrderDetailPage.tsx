import { showDate } from '#/core/format/dates';
import { XHttp } from '#/core/http/XHttp';
import { detailPage } from '#/kit/detail/detailPage';
import { ListTab } from '#/kit/list/ListPage';
import { useIsSettingOn } from '#/kit/load/useIsSettingOn';
import { FollowRecordTab, VisitRecordTab } from '#/modules/customers';
import { required } from '#/records/codec';
import { paymentList, paymentPlanList } from './paymentLists';
import { OrderDetailResponseModel } from './records/salesOrders';
import { salesOrderActions } from './salesOrderActions';
import { SalesOrderInfoTab, SalesOrderLinesTab } from './salesOrderTabs';

const Detail = detailPage<OrderDetailResponseModel, { idOrNo: string; needsApproval: boolean | undefined }>({
  title: '销售订单详情',
  load: ({ idOrNo }, signal) =>
    XHttp.get('/api/order/detail', { params: { idOrNo }, as: required(OrderDetailResponseModel), signal }),
  head: {
    title: ({ no }) => no ?? '--',
    fields: [
      ['关联客户', 'customerName'],
      ['使用产品客户', 'productCustomerName'],
      ['期望交货日期', 'expectedDeliveryDate', showDate],
      ['负责人', 'managerName'],
      ['负责人部门', 'managerDepartmentName'],
    ],
  },
  // The lists wait for the order, because the page is opened with either its id or its number, not both.
  tabs: () => [
    { title: '订单信息', draw: order => <SalesOrderInfoTab order={order} /> },
    { title: '产品信息', draw: order => <SalesOrderLinesTab order={order} /> },
    { title: '拜访记录', draw: ({ id }) => <VisitRecordTab businessId={id} /> },
    { title: '跟进记录', draw: ({ id }) => <FollowRecordTab businessId={id} /> },
    { title: '回款计划', draw: ({ no }) => <ListTab definition={paymentPlanList} args={{ orderNo: no }} /> },
    { title: '回款', draw: ({ no }) => <ListTab definition={paymentList} args={{ orderNo: no }} /> },
  ],
  actions: (order, { needsApproval }) => salesOrderActions(order, needsApproval),
});

export default function SalesOrderDetailPage({ id }: { id: string | null }) {
  const needsApproval = useIsSettingOn({ type: 2, key: 'CRM.Order.SalesOrderApprove' });
  return <Detail idOrNo={id ?? ''} needsApproval={needsApproval} />;
}
