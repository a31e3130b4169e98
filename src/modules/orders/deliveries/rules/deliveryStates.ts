import type { DeliveryItem } from '#/modules/orders/deliveries/records/deliveryOrders';

/** The delivery method 送货上门. Only such deliveries are signed for. */
export const TO_THE_DOOR = 3;

const REVIEWED = 3;
const ALL_OUT = 2;

type States = Pick<DeliveryItem, 'approvalStatus' | 'outboundStatus' | 'receiveStatus' | 'deliveryMethod'>;

/** What can be done with a delivery now. A missing state counts as 0. */
export function nextDeliveryStep({ approvalStatus, outboundStatus, receiveStatus, deliveryMethod }: States) {
  if (!approvalStatus) return 'review';
  if (approvalStatus !== REVIEWED) return undefined;
  if (!outboundStatus) return 'unreview';
  return deliveryMethod === TO_THE_DOOR && outboundStatus === ALL_OUT && !receiveStatus ? 'sign' : undefined;
}

/** The tabs of the deliveries: 送货上门, the other methods, then 全部. Empty if there are no methods. */
export function deliveryTabs<Method extends { value: number; label: string }>(methods: readonly Method[]) {
  if (!methods.length) return [];
  const first = methods.find(({ value }) => value === TO_THE_DOOR);
  return [
    ...(first ? [first] : []),
    ...methods.filter(method => method !== first),
    { value: null, label: '全部' },
  ];
}
