import { integer, listOf, type RecordOf, record, text } from '#/records/codec';
import { asNumber } from '#/records/lenient';

/** A unit of a product. One such unit is `convertionFactor` basic units. */
export const ProductUnit = record('ProductUnit', {
  id: text,
  name: text,
  decimalPlaces: integer,
  convertionFactor: asNumber,
});
export type ProductUnit = RecordOf<typeof ProductUnit>;

/** The units that one product can be counted in. */
export const ProductUnits = record('ProductUnits', { productId: text, units: listOf(ProductUnit) });
export type ProductUnits = RecordOf<typeof ProductUnits>;
