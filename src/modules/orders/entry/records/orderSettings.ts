// The organisation's settings for a new order. Records with `withSentKeys` are sent back with all their keys.

import { flag, integer, type RecordOf, record, text } from '#/records/codec';
import { asNumber, withSentKeys } from '#/records/lenient';

const currency = record('OrderCurrency', {
  id: text,
  name: text,
  code: text,
  symbol: text,
  exchangeRate: asNumber,
  exchangeRateConversionType: integer,
  unitPriceDecimalPlaces: integer,
  amountPriceDecimalPlaces: integer,
  isBaseCurrency: flag,
  isEnabled: flag,
});
export const OrderCurrency = withSentKeys(currency);
export type OrderCurrency = Partial<RecordOf<typeof currency>>;

/** In percent, for the three types of products. */
export const TaxRates = record('TaxRates', {
  physicalItemTaxRate: asNumber,
  virtualItemTaxRate: asNumber,
  serviceItemTaxRate: asNumber,
});
export type TaxRates = RecordOf<typeof TaxRates>;

const settleMethod = record('SettleMethod', { id: text, settleMethodName: text, isEnable: flag });
export const SettleMethod = withSentKeys(settleMethod);
export type SettleMethod = Partial<RecordOf<typeof settleMethod>>;

const takeAddress = record('TakeAddress', {
  isDefault: flag,
  addressName: text,
  joinAddress: text,
  contactPersonName: text,
});
/** A place where customers fetch their goods. */
export const TakeAddress = withSentKeys(takeAddress);
export type TakeAddress = Partial<RecordOf<typeof takeAddress>>;
