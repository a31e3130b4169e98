import { showDateTime } from '#/core/format/dates';
import { Fields } from '#/kit/detail/Fields';
import { dial } from '#/phone/links';
import { PhoneIcon } from '#/ui/icons';
import type { DeliveryOrderPublicDetailsResponseModel } from './records/deliveryOrders';

/** The keys of a receipt that come from the sales order. */
export const receiverOf = (order: DeliveryOrderPublicDetailsResponseModel) => ({
  saleOrderId: order.id,
  saleOrderNo: order.no,
  saleOrderSourceNo: order.sourceNo,
  contactName: order.contactName,
  contactPhone: order.contactPhone,
  areaAddress: order.areaText,
  detailAddress: order.detailAddress,
});

export interface ReceiptHeadValues extends ReturnType<typeof receiverOf> {
  deliveryOrderNo: string | null;
  deliveryPersonName: string | null;
  signInTime: string | null;
}

/** Who delivers what to whom. */
export const ReceiptHead = ({
  of,
  numberLabel = '交货单单号',
}: {
  of: ReceiptHeadValues;
  numberLabel?: string;
}) => (
  <Fields
    of={of}
    fields={[
      [numberLabel, 'deliveryOrderNo'],
      ['送货人', 'deliveryPersonName'],
      ['签收时间', 'signInTime', showDateTime],
      ['销售订单单号', 'saleOrderSourceNo'],
      ['收货联系人', 'contactName'],
      ['联系电话', 'contactPhone', phoneLink],
      ['地址所在地区', 'areaAddress'],
      ['详细地址', 'detailAddress'],
    ]}
  />
);

const phoneLink = (number: string) => (
  <button
    className="roomy pressable flex items-center gap-6 text-brand underline"
    onClick={() => dial(number)}
  >
    {number}
    <PhoneIcon className="size-16" />
  </button>
);
