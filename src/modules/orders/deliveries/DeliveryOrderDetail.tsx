import { showDate, showDateTime } from '#/core/format/dates';
import { formatReal } from '#/core/format/formats';
import { path } from '#/core/http/path';
import { sendForCode } from '#/core/http/sendForCode';
import { XHttp } from '#/core/http/XHttp';
import type { Action } from '#/kit/actions/Action';
import { detailPage } from '#/kit/detail/detailPage';
import { type Field, Fields } from '#/kit/detail/Fields';
import type { ListDefinition } from '#/kit/list/definition';
import { listTab } from '#/kit/list/ListPage';
import { recordCard } from '#/kit/list/recordCard';
import { pagedRows } from '#/kit/list/serverRows';
import { stateField } from '#/kit/status/states';
import { type Numbered, numberedRows } from '#/modules/orders/numberedRows';
import { DeliveryOrderSignPage } from '#/modules/orders/pages';
import { required } from '#/records/codec';
import { push } from '#/stack';
import { SwitchIcon, TrashIcon } from '#/ui/icons';
import { ReceiptTab } from './ReceiptTab';
import { DeliveryItem, DeliveryOrderProductItem } from './records/deliveryOrders';
import { nextDeliveryStep } from './rules/deliveryStates';

interface Args {
  deliveryOrderId: string | null;
}

const fields: readonly Field<DeliveryItem>[] = [
  ['交货单单号', 'no', 'copy'],
  ['单据日期', 'orderDate', showDate],
  ['客户', 'customerName'],
  ['期望交货日期', 'expectedDeliveryDate', showDate],
  ['实际交货日期', 'actualDeliveryDate', showDate],
  stateField('oms', '审核状态', 'approvalStatus'),
  stateField('oms', '出库状态', 'outboundStatus'),
  stateField('oms', '交货状态', 'deliveryStatus'),
  stateField('oms', '签收状态', 'receiveStatus'),
  ['快递单号', 'trackingNumber'],
  ['交货仓库', 'warehouseName'],
  ['配送方式', 'deliveryMethodText'],
  ['开单方式', 'billingMethodText'],
  ['内部销售订单号', 'saleOrderNo'],
  ['申请人', 'applyUserName'],
  ['申请部门', 'applyDepName'],
  ['创建人', 'billingPersionName'],
  ['创建时间', 'creationTime', showDateTime],
  ['是否现款后货', ({ paymentBeforeDelivery }) => (paymentBeforeDelivery === 0 ? '否' : '是')],
  ['关联订单', 'stockSaleOrderNo'],
  ['关联项目', 'projectNo'],
  ['备注', 'remark'],
];

const products: ListDefinition<Numbered<DeliveryOrderProductItem>, Args> = {
  title: '产品信息',
  load: numberedRows(
    pagedRows(
      '/api/oms/deliveryOrderProduct',
      DeliveryOrderProductItem,
      ({ deliveryOrderId }: Args) => ({ deliveryOrderId }),
      { method: 'GET' },
    ),
  ),
  Card: recordCard<Numbered<DeliveryOrderProductItem>>({
    title: ({ place, rowCount }) => `产品分录${place}/${rowCount}`,
    fields: [
      ['产品编码', 'code'],
      ['产品名称', 'name'],
      ['规格型号', 'specification'],
      ['辅助属性', 'skuName'],
      ['SKU编码', 'skuCode'],
      ['销售单位', 'saleUnitName'],
      ['销售单位数量', 'saleUnitQuantity', formatReal],
      ['基本单位', 'unitName'],
      ['基本单位数量', 'unitQuantityText'],
      ['是否赠品', ({ isGift }) => (isGift ? '是' : '否')],
      ['备注', 'remark'],
    ],
  }),
};

function actions(delivery: DeliveryItem, { deliveryOrderId }: Args): Action[] {
  const step = nextDeliveryStep(delivery);
  const ids = [deliveryOrderId];
  const sending = (url: string) => () =>
    sendForCode(options => XHttp.put(url, ids, options), { success: 'not-one', empty: 'unknown' });
  return [
    {
      label: '审核',
      isMain: true,
      isOffered: step === 'review',
      question: '此操作将发起单据的审批，是否继续？',
      send: sending('/api/oms/deliveryOrder/toExamine'),
      done: '操作成功',
    },
    {
      label: '删除',
      Icon: TrashIcon,
      isDangerous: true,
      isOffered: step === 'review',
      question: '此操作将删除单据，是否继续?',
      send: () => XHttp.delete('/api/oms/deliveryOrder/', ids),
      done: '删除成功',
      removes: true,
    },
    {
      label: '反审',
      Icon: SwitchIcon,
      isOffered: step === 'unreview',
      question: '此操作将发起单据的反审，是否继续？',
      send: sending('/api/oms/deliveryOrder/counterReview'),
      done: '操作成功',
    },
    {
      label: '签收',
      isMain: true,
      isOffered: step === 'sign',
      run: () =>
        push(DeliveryOrderSignPage, {
          id: delivery.saleOrderId,
          deliveryOrderId: delivery.id,
          deliveryOrderNo: delivery.no,
        }),
    },
  ];
}

export default detailPage<DeliveryItem, Args>({
  title: '交货单详情',
  load: ({ deliveryOrderId }, signal) =>
    XHttp.get(path`/api/oms/deliveryOrder/${deliveryOrderId}`, { as: required(DeliveryItem), signal }),
  tabs: args => [
    { title: '基本信息', draw: delivery => <Fields of={delivery} fields={fields} /> },
    listTab(products, args),
    { title: '签收信息', draw: delivery => <ReceiptTab delivery={delivery} /> },
  ],
  actions,
});
