import { type RecordOf, record, untyped } from '#/records/codec';

/** Both amounts go back with a new order as they came. */
export const CustomerCredit = record('CustomerCredit', {
  creditAmount: untyped,
  localCurrencyDebtAmount: untyped,
});
export type CustomerCredit = RecordOf<typeof CustomerCredit>;
