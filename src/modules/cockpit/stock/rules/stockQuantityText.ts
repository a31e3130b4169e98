import { fixed } from '#/core/format/decimal';

/** A whole number is shown without decimals, others with all places: 2.5 is "2.5000" with four places. */
export const stockQuantityText = (quantity: number, places: number) =>
  fixed(quantity, Number.isInteger(quantity) ? 0 : places);
