import { withoutBlanks } from '#/kit/list/filters';
import type { TakeAddress } from '#/modules/orders/entry/records/orderSettings';
import { isFetched, isShipped, type OrderDraft } from './OrderDraft';
import { currencyKeysOf, localOrderTotal, sentOrderLine } from './orderLines';
import { sentPaymentPlans } from './paymentPlans';

/** The server's codes for a sales order that was made in the app. */
const [ORDER_TYPE, ORDER_SOURCE] = [17, 1];

type ReceiveAddress = NonNullable<OrderDraft['receiveAddress']>;

export const wholeAddress = ({ joinAddress, detailAddress }: ReceiveAddress) =>
  (joinAddress ?? '') + (detailAddress ?? '');

/** In an order, `province`, `city` and `area` are names. In the address of a customer they are ids. */
function shippingAddress(address: ReceiveAddress) {
  const {
    provinceName = null,
    cityName = null,
    areaName = null,
    contactPersonName = null,
    ...kept
  } = address;
  return {
    ...kept,
    provinceId: address.province ?? null,
    cityId: address.city ?? null,
    areaId: address.area ?? null,
    province: provinceName,
    city: cityName,
    area: areaName,
    contactName: contactPersonName,
    detailAddress: wholeAddress(address),
  };
}

const fetchingAddress = ({ contactPersonName = null, ...kept }: TakeAddress) => ({
  ...kept,
  contactName: contactPersonName,
  detailAddress: (kept.joinAddress ?? '') + (kept.addressName ?? ''),
});

/** The body that creates the order. It has every key of the currency, also its `id`, `name` and `code`. */
export function orderBody(draft: OrderDraft) {
  const { currency, contract, project, receiveAddress, takeAddress, lines } = draft;
  return {
    ...currency,
    ...currencyKeysOf(currency),
    currencyCode: currency.code ?? null,
    currencySymbol: currency.symbol ?? null,
    unitPriceDecimalPlaces: currency.unitPriceDecimalPlaces ?? null,
    amountPriceDecimalPlaces: currency.amountPriceDecimalPlaces ?? null,
    ...draft.credit,
    no: draft.no.trim(),
    orderType: ORDER_TYPE,
    orderSource: ORDER_SOURCE,
    customerId: draft.customer?.id,
    productCustomerId: draft.productCustomer?.id,
    ...withoutBlanks({
      contractId: contract?.id,
      projectId: project?.id,
      projectNo: project?.projectNo,
      projectName: project?.projectName,
      performanceAmount: draft.performanceAmount.trim() || draft.proposedPerformance,
    }),
    contactName: draft.contactName.trim(),
    contactPhone: draft.contactPhone.trim(),
    customerOrderNo: draft.customerOrderNo.trim(),
    remark: draft.remark.trim(),
    expectedDeliveryDate: draft.expectedDeliveryDate,
    deliveryMethod: draft.deliveryMethod,
    ...(isShipped(draft) && receiveAddress && { orderAddress: shippingAddress(receiveAddress) }),
    ...(isFetched(draft) && takeAddress && { orderAddress: fetchingAddress(takeAddress) }),
    localCurrencyAmount: localOrderTotal(lines, currency),
    orderProductInfos: lines.map(line => sentOrderLine(line, currency)),
    returnedMoneyPlans: sentPaymentPlans(draft.plans, currency),
  };
}
