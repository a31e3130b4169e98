/*
 * Creates deliveries from orders and keeps the states of the two in step. `makeDelivery` copies
 * what it needs from the order and flags the order as having a delivery, and `removeDelivery`
 * clears that flag again. Changes to outbound, delivery and receipt states go through
 * `markDelivery`, which writes them to both rows. `seedDeliveries` works on the deliveries that
 * exist already, so the orders must be seeded first.
 */
import { daysAgo } from '../../moments';
import type { Crm } from './Crm';
import { emptyTexts, none, textsOf } from './common';
import type { Order } from './orders';

/**
 * Proof that the goods arrived. A delivery starts without one, and the seed adds it together with
 * `receiveStatus` 2.
 */
interface Receipt {
  signInTime: string;
  deliveryPersonId: string | null;
  deliveryPersonName: string | null;
  customerSignature: string | null;
  images: { imageUrl: string }[];
  remark: string | null;
}

/** Here `approvalStatus` is 3 when it is reviewed, and 2 when it is rejected. */
function newDelivery(order: Order, number: number, creationTime: string) {
  const id = `delivery-${number}`;
  // The order's contact becomes the receiver, and the remaining address keys are copied as they
  // are.
  const { contactName, contactPhone, ...address } = order.orderAddress;
  // Names, address and lines are copies, so later changes to the order don't reach the delivery.
  // The units swap names on the way: `unitId` here is the basic unit, while an order line's
  // `unitId` is the sales unit. Five units at a factor of 20 give `saleUnitQuantity` 5 and
  // `unitQuantity` 100.
  return {
    id,
    no: `JHD-${number}`,
    saleOrderId: order.id,
    saleOrderNo: order.no,
    stockSaleOrderNo: order.no,
    projectNo: order.projectNo,
    customerId: order.customerId,
    customerName: order.customerName,
    deliveryMethod: order.deliveryMethod,
    paymentBeforeDelivery: order.contractPaymentRule,
    receiverName: contactName,
    receiverPhone: contactPhone,
    ...address,
    applyUserId: order.masterUserId,
    applyUserName: order.masterUserName,
    applyDepId: order.ouId,
    applyDepName: order.ouName,
    billingPersionName: order.createUserName,
    billingMethod: 0,
    billingMethodText: '销售订单开单',
    creationTime,
    orderDate: creationTime,
    expectedDeliveryDate: order.expectedDeliveryDate,
    ...emptyTexts('actualDeliveryDate', 'trackingNumber', 'warehouseId', 'warehouseName', 'remark'),
    approvalStatus: 0,
    outboundStatus: 0,
    deliveryStatus: 0,
    receiveStatus: 0,
    products: order.orderProductInfos.map((line, index) => ({
      id: `${id}-line-${index + 1}`,
      deliveryOrderId: id,
      crmSaleOrderNo: order.no,
      productId: line.productId,
      code: line.productCode,
      name: line.productName,
      specification: line.specification,
      skuId: line.skuId,
      skuCode: line.skuCode,
      skuName: line.skuName,
      unitId: line.basicUnitId,
      unitName: line.basicUnitName,
      unitQuantity: line.basicUnitQuantity,
      unitQuantityText: String(line.basicUnitQuantity),
      saleUnitId: line.unitId,
      saleUnitName: line.unitName,
      saleUnitQuantity: line.quantity,
      saleUnitQuantityText: String(line.quantity),
      convertionFactor: line.salesUnitConvertionFactor,
      isGift: line.isGift,
      remark: line.remark,
    })),
    receipt: none<Receipt>(),
    /** Why its review is refused. */
    obstacle: none(),
  };
}
export type Delivery = ReturnType<typeof newDelivery>;

/** A seeded order gives its number to its delivery. Later ones count on from 2001. */
export function makeDelivery(crm: Crm, order: Order, time = daysAgo(0)) {
  // `sale-1007` gives `delivery-1007`. `nextNumber` is called only when the pattern doesn't match,
  // so seeded orders use up no number.
  const number = Number(/^sale-(1\d{3})$/.exec(order.id)?.[1] ?? crm.nextNumber());
  const delivery = newDelivery(order, number, time);
  crm.deliveries.unshift(delivery);
  // Must change together with the list of deliveries. `removeDelivery` sets it back to 0.
  order.deliveryOrderStatus = 2;
  return delivery;
}

export function removeDelivery(crm: Crm, delivery: Delivery) {
  // Puts a new array in place, so an array read from the store earlier still holds the delivery.
  // The order must still exist, or the next line throws.
  crm.deliveries = crm.deliveries.filter(one => one !== delivery);
  crm.orders.find(({ id }) => id === delivery.saleOrderId)!.deliveryOrderStatus = 0;
}

/** Changes the state of a delivery and of its order. */
export function markDelivery(
  crm: Crm,
  delivery: Delivery,
  states: Partial<Pick<Delivery, 'outboundStatus' | 'deliveryStatus' | 'receiveStatus'>>,
) {
  // The three states have the same keys on a delivery and on its order, so one object serves both.
  Object.assign(delivery, states);
  Object.assign(crm.orders.find(({ id }) => id === delivery.saleOrderId)!, states);
}

/**
 * Lines, receipt and obstacle are left out of this reply, so a caller that needs them has to read
 * them from the row.
 */
export const deliveryReply = ({ products, receipt, obstacle, ...delivery }: Delivery) => ({
  ...delivery,
  ...textsOf(delivery, {
    deliveryMethod: 'OMS.Enums.SaleOrders.DeliveryMethodEnum',
    approvalStatus: 'OMS.Enums.SaleOrders.ApprovalStatusEnum',
    outboundStatus: 'CRM.Orders.OutboundStatus',
    deliveryStatus: 'OMS.Enums.DeliveryOrders.DeliveryStatusEnum',
    receiveStatus: 'OMS.Enums.DeliveryOrders.ReceiveStatusEnum',
    paymentBeforeDelivery: 'CRM.Contracts.ContractPaymentRuleEnum',
  }),
});

/** Brings the deliveries of the seeded orders into their states. */
export function seedDeliveries(crm: Crm) {
  // Deliveries that haven't left yet, by number. An empty object counts as an entry too: 1001
  // keeps `approvalStatus` 0 and is not shipped.
  const waiting: Record<number, Partial<Delivery>> = {
    1001: {},
    1002: { approvalStatus: 3 },
    1003: { obstacle: '可用库存不足，不能审核' },
    1006: { approvalStatus: 1 },
    1007: { approvalStatus: 2 },
    1045: {},
    1046: {},
  };
  for (const delivery of crm.deliveries) {
    // Reads the last four digits of `JHD-1001`, so it depends on numbers of that length.
    const number = Number(delivery.no.slice(-4));
    Object.assign(
      delivery,
      waiting[number] ?? { approvalStatus: 3, actualDeliveryDate: delivery.creationTime },
    );
    // What follows is for shipped deliveries only.
    if (waiting[number]) continue;
    markDelivery(crm, delivery, { outboundStatus: 2, deliveryStatus: 2 });
    if (delivery.deliveryMethod === 0) delivery.trackingNumber = `7731${number}00428816`;
    // Method 3 also gets a signed receipt. Number 1004 uses that method as well but stops here, so
    // it is shipped and not yet received.
    if (delivery.deliveryMethod !== 3 || number === 1004) continue;
    markDelivery(crm, delivery, { receiveStatus: 2 });
    delivery.receipt = {
      signInTime: delivery.creationTime,
      deliveryPersonId: delivery.applyUserId,
      deliveryPersonName: delivery.applyUserName,
      customerSignature: 'sample-客户签字.svg',
      images: [{ imageUrl: 'sample-签收照片.svg' }],
      remark: '外包装完好',
    };
  }
}
