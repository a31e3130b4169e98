import { XHttp } from '#/core/http/XHttp';
import { pictureFolder } from '#/kit/files/pictureStores';
import { required } from '#/records/codec';
import {
  DeliveryOrderConfirmReceiptDetailResponseModel,
  DeliveryOrderPublicDetailsResponseModel,
} from './records/deliveryOrders';

/** Where the photos and the signature of a receipt are kept. */
export const receiptPictures = pictureFolder('oms-blob', 6, { picType: '6' });

export const loadSaleOrderOfDelivery = (id: string | null, signal: AbortSignal) =>
  XHttp.get('/api/oms/saleorder/public-details', {
    params: { id },
    as: required(DeliveryOrderPublicDetailsResponseModel),
    signal,
  });

export const loadDeliveryReceipt = (deliveryOrderId: string | null, signal: AbortSignal) =>
  XHttp.postJson(
    '/api/oms/deliveryOrder/confirm-receipt-detail',
    { deliveryOrderId },
    { as: required(DeliveryOrderConfirmReceiptDetailResponseModel), signal },
  );
