import { amountOf, roundAmountToZero } from '#/core/format/decimal';

/** The price of a product for a new line. Null if it has none, and 0 if it is negative or not a number. */
export const referencePrice = ({ salesPrice }: { salesPrice: unknown }, places: number) =>
  String(salesPrice ?? '').trim() === '' ? null : roundAmountToZero(amountOf(salesPrice), places);
