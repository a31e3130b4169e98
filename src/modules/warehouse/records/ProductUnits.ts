import { integer, listOf, type RecordOf, record, text } from '#/records/codec';

/** The units of one product, and how many decimal places each has. */
export const ProductUnits = record('ProductUnits', {
  productId: text,
  units: listOf(record('ProductUnit', { id: text, decimalPlaces: integer })),
});
export type ProductUnits = RecordOf<typeof ProductUnits>;
