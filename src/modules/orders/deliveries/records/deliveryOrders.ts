import { dateTime, flag, integer, listOf, type RecordOf, real, record, text } from '#/records/codec';

/** A delivery order, in the list and on its own page. The server spells "Persion" so. */
export const DeliveryItem = record('DeliveryItem', {
  id: text,
  saleOrderId: text,
  saleOrderNo: text,
  no: text,
  trackingNumber: text,
  customerName: text,
  deliveryMethod: integer,
  deliveryMethodText: text,
  warehouseName: text,
  orderDate: dateTime,
  expectedDeliveryDate: dateTime,
  actualDeliveryDate: dateTime,
  remark: text,
  approvalStatus: integer,
  approvalStatusText: text,
  outboundStatus: integer,
  outboundStatusText: text,
  deliveryStatus: integer,
  deliveryStatusText: text,
  receiveStatus: integer,
  receiveStatusText: text,
  billingMethodText: text,
  applyUserName: text,
  applyDepName: text,
  billingPersionName: text,
  creationTime: dateTime,
  area: text,
  detailAddress: text,
  paymentBeforeDelivery: integer,
  stockSaleOrderNo: text,
  projectNo: text,
});
export type DeliveryItem = RecordOf<typeof DeliveryItem>;

export const DeliveryOrderProductItem = record('DeliveryOrderProductItem', {
  id: text,
  number: integer,
  code: text,
  name: text,
  specification: text,
  skuCode: text,
  skuName: text,
  unitName: text,
  deliveryOrderId: text,
  unitQuantityText: text,
  saleUnitName: text,
  saleUnitQuantity: real,
  isGift: flag,
  remark: text,
});
export type DeliveryOrderProductItem = RecordOf<typeof DeliveryOrderProductItem>;

/** The receipt of a delivery that was signed. */
export const DeliveryOrderConfirmReceiptDetailResponseModel = record(
  'DeliveryOrderConfirmReceiptDetailResponseModel',
  {
    deliveryOrderId: text,
    deliveryOrderNo: text,
    deliveryPersonId: text,
    deliveryPersonName: text,
    signInTime: dateTime,
    saleOrderId: text,
    saleOrderNo: text,
    saleOrderSourceNo: text,
    contactName: text,
    contactPhone: text,
    areaAddress: text,
    detailAddress: text,
    customerSignature: text,
    remark: text,
    images: listOf(record('DeliveryOrderImage', { imageUrl: text })),
    id: text,
    creationTime: dateTime,
  },
);
export type DeliveryOrderConfirmReceiptDetailResponseModel = RecordOf<
  typeof DeliveryOrderConfirmReceiptDetailResponseModel
>;

/** The sales order of a delivery order: who gets the goods, and where. */
export const DeliveryOrderPublicDetailsResponseModel = record('DeliveryOrderPublicDetailsResponseModel', {
  id: text,
  no: text,
  sourceNo: text,
  customerName: text,
  contactName: text,
  contactPhone: text,
  area: text,
  areaText: text,
  detailAddress: text,
  remark: text,
});
export type DeliveryOrderPublicDetailsResponseModel = RecordOf<
  typeof DeliveryOrderPublicDetailsResponseModel
>;
