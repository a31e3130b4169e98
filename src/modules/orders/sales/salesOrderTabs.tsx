import { showDate, showDateTime } from '#/core/format/dates';
import { formatDouble, formatTwoDecimals } from '#/core/format/formats';
import { type Field, Fields } from '#/kit/detail/Fields';
import { recordCard } from '#/kit/list/recordCard';
import { stateField } from '#/kit/status/states';
import { Card } from '#/ui/page/Card';
import { Empty } from '#/ui/page/Empty';
import type { OrderDetailResponseModel as Order, OrderProductInfo } from './records/salesOrders';

const sections: Record<string, readonly Field<Order>[]> = {
  基本信息: [
    ['订单编号', 'no', 'copy'],
    ['关联客户', 'customerName'],
    ['使用产品客户', 'productCustomerName'],
    ['关联合同', 'contractName'],
    ['订单总金额', 'totalPrice', formatTwoDecimals],
    ['币别', 'currencyName'],
    ['汇率', 'currencyExchangeRate', formatTwoDecimals],
    ['本位币总金额', 'localCurrencyAmount', formatTwoDecimals],
    ['业绩金额', 'performanceAmount', formatTwoDecimals],
    ['是否先款后货', 'contractPaymentRuleText'],
    ['客户联系人', 'contactName'],
    ['联系电话', 'contactPhone'],
    ['客户订单号', 'customerOrderNo'],
    ['关联项目', 'projectName'],
    ['备注', 'remark'],
  ],
  发货信息: [
    ['期望交货日期', 'expectedDeliveryDate', showDate],
    ['配送方式', 'deliveryMethodText'],
    ['收货或提货地址', ({ orderAddress }) => orderAddress?.detailAddress],
    ['收货联系人', ({ orderAddress }) => orderAddress?.contactName],
    ['联系电话', ({ orderAddress }) => orderAddress?.contactPhone],
    // The server does not send these two.
    ['物流公司', () => null],
    ['物流单号', () => null],
  ],
  状态信息: [
    stateField('crm', '订单状态', 'orderStatus'),
    stateField('crm', '审核状态', 'approvalStatus'),
    stateField('crm', '开单交货状态', 'deliveryOrderStatus'),
    stateField('crm', '出库状态', 'outboundStatus'),
    stateField('crm', '交货状态', 'deliveryStatus'),
    stateField('crm', '签收状态', 'receiveStatus'),
    stateField('crm', '对账状态', 'reconciliationStatus'),
    stateField('crm', '回款状态', 'paymentStatus'),
    stateField('crm', '开票状态', 'invoiceStatus'),
  ],
  财务信息: [
    ['未回款金额', 'unreceivedAmount', formatTwoDecimals],
    ['已回款金额', 'receivedAmount', formatTwoDecimals],
    ['未对账金额', 'unReconciledAmount', formatTwoDecimals],
    ['已对账金额', 'reconciledAmount', formatTwoDecimals],
    ['本位币未回款金额', 'unreceivedBaseCurrencyAmount', formatTwoDecimals],
    ['本位币已回款金额', 'baseCurrencyAmount', formatTwoDecimals],
    ['未开票价税合计', 'unInvoiceTaxInclusiveAmount', formatTwoDecimals],
    ['已开票价税合计', 'invoicedTaxInclusiveAmount', formatTwoDecimals],
    ['本位币未对账金额', 'localCurrencyUnReconciledAmount', formatTwoDecimals],
    ['本位币已对账金额', 'localCurrencyReconciledAmount', formatTwoDecimals],
    ['本位币未开票价税合计', 'localCurrencyUnInvoiceTaxInclusiveAmount', formatTwoDecimals],
    ['本位币已开票价税合计', 'localCurrencyInvoicedTaxInclusiveAmount', formatTwoDecimals],
    ['税额', 'totTaxAmount', formatTwoDecimals],
  ],
  系统信息: [
    ['所属负责人', 'managerName'],
    ['所属部门', 'managerDepartmentName'],
    ['创建人', 'creatorName'],
    ['创建时间', 'creationTime', showDateTime],
    ['创建方式', 'creationMethodText'],
  ],
};

export const SalesOrderInfoTab = ({ order }: { order: Order }) =>
  Object.entries(sections).map(([title, fields]) => (
    <Fields key={title} title={title} of={order} fields={fields} />
  ));

const LineCard = recordCard<OrderProductInfo>({
  title: ({ productName }) => productName,
  fields: [
    ['成交单价', 'transactionPrice', formatTwoDecimals],
    ['销售单位', 'unitName'],
    ['销售数量', ({ quantity }) => formatDouble(quantity)],
    ['小计', 'subtotal', formatTwoDecimals],
    ['是否赠品', ({ isGift }) => (isGift ? '是' : '否')],
    ['本位币成交单价', 'localCurrencyTransactionPrice', formatTwoDecimals],
    ['本位币小计', 'localCurrencySubtotal', formatTwoDecimals],
  ],
});

export function SalesOrderLinesTab({ order: { orderProductInfos: lines } }: { order: Order }) {
  if (!lines?.length) return <Empty />;
  return (
    <div className="pt-10">
      {lines.map((line, index) => (
        <Card key={index}>
          <LineCard row={line} />
        </Card>
      ))}
    </div>
  );
}
