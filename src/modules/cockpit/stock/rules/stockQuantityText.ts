import { fixed } from '#/core/format/decimal';

/** A whole number has no decimals. Any other has all its places: 2.5 reads "2.5000" with four. */
export const stockQuantityText = (quantity: number, places: number) =>
  fixed(quantity, Number.isInteger(quantity) ? 0 : places);
