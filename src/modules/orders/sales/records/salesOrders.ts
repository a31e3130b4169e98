import { OrderItem } from '#/modules/customers';
import { flag, listOf, type RecordOf, real, record, text } from '#/records/codec';
import { asNumber } from '#/records/lenient';

const OrderAddress = record('OrderAddress', {
  contactName: text,
  contactPhone: text,
  detailAddress: text,
});

/** A line of an order. */
export const OrderProductInfo = record('OrderProductInfo', {
  productName: text,
  unitName: text,
  quantity: asNumber,
  isGift: flag,
  transactionPrice: real,
  subtotal: asNumber,
  localCurrencyTransactionPrice: real,
  localCurrencySubtotal: real,
});
export type OrderProductInfo = RecordOf<typeof OrderProductInfo>;

export const OrderDetailResponseModel = record('OrderDetailResponseModel', {
  ...OrderItem.fields,
  orderAddress: OrderAddress,
  orderProductInfos: listOf(OrderProductInfo),
  currencyName: text,
  currencyExchangeRate: real,
  localCurrencyAmount: real,
  contractPaymentRuleText: text,
  baseCurrencyAmount: real,
  totTaxAmount: real,
  contactName: text,
  contactPhone: text,
  unInvoiceTaxInclusiveAmount: real,
  invoicedTaxInclusiveAmount: real,
  localCurrencyUnInvoiceTaxInclusiveAmount: real,
  localCurrencyInvoicedTaxInclusiveAmount: real,
  projectName: text,
  reconciliationStatus: asNumber,
  reconciliationStatusText: text,
  reconciledAmount: real,
  unReconciledAmount: real,
  localCurrencyReconciledAmount: real,
  localCurrencyUnReconciledAmount: real,
  customerOrderNo: text,
  instanceId: text,
});
export type OrderDetailResponseModel = RecordOf<typeof OrderDetailResponseModel>;

/** A line in the list by product. `id` is the id of its order, so several rows share it. */
export const OrderProductItem = record('OrderProductItem', {
  id: text,
  no: text,
  customerName: text,
  productCode: text,
  productName: text,
  specification: text,
  auxiliaryAttributeName: text,
  unitName: text,
  quantity: real,
});
export type OrderProductItem = RecordOf<typeof OrderProductItem>;
