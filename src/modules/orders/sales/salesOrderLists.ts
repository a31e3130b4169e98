import { formatDouble } from '#/core/format/formats';
import type { ListDefinition } from '#/kit/list/definition';
import { recordCard } from '#/kit/list/recordCard';
import { pagedRows } from '#/kit/list/serverRows';
import { stateFilter } from '#/kit/status/states';
import { OrderItem, SalesOrderCard } from '#/modules/customers';
import { type Numbered, numberedRows } from '#/modules/orders/numberedRows';
import { SalesOrderDetailPage } from '#/modules/orders/pages';
import { push } from '#/stack';
import { OrderProductItem } from './records/salesOrders';

const search = { hint: '请输入客户名称、单号、客户订单号搜索', name: 'noOrCustomerName' };
const open = ({ id, no }: { id: string | null; no: string | null }) =>
  push(SalesOrderDetailPage, { id: id ?? no });

const anyOf = (label: string, list: string) => ({ ...stateFilter(label, list), kind: 'many' as const });

export const salesByOrder: ListDefinition<OrderItem> = {
  title: '按订单',
  search,
  filters: {
    customerName: { kind: 'text', label: '客户名称', hint: '请输入客户名称' },
    contractNo: { kind: 'text', label: '合同编号', hint: '请输入合同编号' },
    orderStatus: stateFilter('订单状态', 'CRM.Orders.OrderStatus'),
    approvalStatus: anyOf('审核状态', 'CRM.Orders.ApprovalStatus'),
    paymentStatus: anyOf('回款状态', 'CRM.Orders.PaymentStatus'),
    deliveryOrderStatus: anyOf('开单交货状态', 'CRM.Orders.DeliveryOrderStatus'),
    outboundStatus: anyOf('出库状态', 'CRM.Orders.OutboundStatus'),
    deliveryStatus: anyOf('交货状态', 'CRM.Orders.DeliveryStatus'),
    receiveStatus: anyOf('签收状态', 'CRM.Orders.ReceiveStatus'),
    invoiceStatus: anyOf('开票状态', 'CRM.Orders.InvoiceStatus'),
    deliveryMethod: anyOf('配送方式', 'CRM.Orders.DeliveryMethod'),
    expectedDelivery: {
      kind: 'period',
      label: '期望交货日期',
      what: '期望交货',
      days: true,
      ends: ['expectedDeliveryStartDate', 'expectedDeliveryEndDate'],
    },
    creation: {
      kind: 'period',
      label: '创建时间',
      what: '创建',
      ends: ['creationStartTime', 'creationEndTime'],
    },
  },
  load: pagedRows('/api/order/page', OrderItem),
  Card: SalesOrderCard,
  open,
};

// The server spells "prduct" so.
export const salesByProduct: ListDefinition<Numbered<OrderProductItem>> = {
  title: '按产品',
  search,
  filters: {
    prductNoOrName: { kind: 'text', label: '产品名称', hint: '输入产品名称、编码、规格型号搜索' },
    customerPrductNoOrName: { kind: 'text', label: '客户产品名称', hint: '输入客户产品名称、编码搜索' },
  },
  load: numberedRows(pagedRows('/api/order/prduct-page', OrderProductItem)),
  // A line has no id of its own, and two lines of one order can be equal in all their values.
  keyOf: ({ place }) => String(place),
  Card: recordCard<OrderProductItem>({
    title: ({ no }) => no,
    fields: [
      ['客户名称', 'customerName'],
      ['产品编码', 'productCode'],
      ['产品名称', 'productName'],
      ['规格型号', 'specification'],
      ['辅助属性', 'auxiliaryAttributeName'],
      ['单位', 'unitName'],
      ['销售数量', ({ quantity }) => formatDouble(quantity ?? 0)],
    ],
  }),
  open,
};
