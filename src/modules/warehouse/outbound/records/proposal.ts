import { type Kind, listOf, type RecordOf, real, record, required, text, untyped } from '#/records/codec';
import { asText } from '#/records/lenient';

/** Only shown, and sent back as it came: as a text or as a number. */
const asSent = untyped as Kind<string>;

/** Stock that the server proposes for a line of a new order. `number` is the position of that line, from 1. */
export const ProposedStock = record('ProposedStock', {
  number: asText,
  skuId: text,
  outboundQuantity: untyped,
  conversionRate: real,
  auxiliaryUnitId: text,
  basicUnitId: text,
  basicUnitQuantity: real,
  warehouseId: text,
  warehouseAreaId: text,
  warehouseAreaName: text,
  warehouseLocationId: text,
  warehouseLocationName: text,
  stockId: text,
  batchNo: text,
  produceDate: asText,
  expirationDate: asText,
  qualityGuaranteePeriod: asSent,
  qualityGuaranteePeriodUnit: asSent,
  availableStockCount: real,
});
export type ProposedStock = RecordOf<typeof ProposedStock>;

export const ProposedStockGroup = record('ProposedStockGroup', { items: required(listOf(ProposedStock)) });
