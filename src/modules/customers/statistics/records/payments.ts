/*
 * Describes the rows of the payment lists: money received, and the periods of a payment plan.
 * Several plan lists share one record, and two cards each pick the fields they need from it. Plan
 * times are read through looseDateTime, which tolerates extra spaces, while the times of received
 * payments use the ordinary reader.
 */
import { dateTime, type RecordOf, real, record, text } from '#/records/codec';
import { asNumber, asText } from '#/records/lenient';
import { looseDateTime } from './looseDateTime';

/** A payment that was received. */
export const ReturnMoneyModerItem = record('ReturnMoneyModerItem', {
  id: text,
  returnedNo: text,
  customerId: text,
  customerName: text,
  orderNo: text,
  periodText: text,
  returnedTime: dateTime,
  returnedAmount: asNumber,
  planMethodId: text,
  planMethodName: text,
  creationMethodText: text,
  approvalStatus: asNumber,
  approvalStatusText: text,
  remark: asText,
  masterUserId: text,
  masterUserName: text,
  departmentId: text,
  departmentName: text,
  createUserName: text,
  creationTime: dateTime,
  currencyTypeName: text,
  exchangeRate: real,
  baseCurrencyAmount: real,
});
/**
 * The payment card shows returnedAmount, the amount in the payment's own currency fields;
 * baseCurrencyAmount and exchangeRate are read as well but not shown there.
 */
export type ReturnMoneyModerItem = RecordOf<typeof ReturnMoneyModerItem>;

/** One period of a payment plan, in any list. Each list sends some of these keys. */
export const ReturnedPlanMoneyItem = record('ReturnedPlanMoneyItem', {
  id: text,
  customerName: text,
  orderNo: text,
  period: asNumber,
  periodText: text,
  planMoney: asNumber,
  collectionAmounted: asNumber,
  collectionAmounting: asNumber,
  planTime: looseDateTime,
  planMethodName: asText,
  remark: text,
  completionStatusText: text,
  masterUserName: text,
  departmentName: text,
  createUserName: text,
  creationTime: looseDateTime,
  approvalStatus: asNumber,
  approvalStatusText: text,
  ratio: real,
  baseCurrencyPlanMoney: real,
  receivedAmount: asNumber,
  unpaidAmount: asNumber,
  baseCurrencyReceivedAmount: asNumber,
  baseCurrencyUnpaidAmount: asNumber,
});
/**
 * Because no list sends every key, a card should name just the fields that its own list fills.
 */
export type ReturnedPlanMoneyItem = RecordOf<typeof ReturnedPlanMoneyItem>;
