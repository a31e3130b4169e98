import { figureOrZero } from '#/modules/cockpit/figures/kinds';
import { orElse, type RecordOf, record, text } from '#/records/codec';
import { lenient, rowsOf, wholePart } from '#/records/lenient';

const textOrEmpty = lenient(orElse(text, ''));
const countOrZero = lenient(orElse(wholePart, 0));

/** The stock of one age group. The oldest group may have no `end`. */
export const WarehouseAge = record('WarehouseAge', {
  title: textOrEmpty,
  cost: figureOrZero,
  costText: textOrEmpty,
  quantity: figureOrZero,
  quantityText: textOrEmpty,
  start: countOrZero,
  end: lenient(wholePart),
  timeType: lenient(wholePart),
});
export type WarehouseAge = RecordOf<typeof WarehouseAge>;

export const WarehouseOverview = record('WarehouseOverview', {
  inventoryTotalValue: figureOrZero,
  todayInboundTotalValue: figureOrZero,
  todayOutboundTotalValue: figureOrZero,
  warehouseAges: rowsOf(WarehouseAge),
  inventoryTotalValueText: textOrEmpty,
  todayInboundTotalValueText: textOrEmpty,
  todayOutboundTotalValueText: textOrEmpty,
});
export type WarehouseOverview = RecordOf<typeof WarehouseOverview>;

export const WarehouseProductDetail = record('WarehouseProductDetail', {
  productCode: textOrEmpty,
  productName: textOrEmpty,
  skuName: textOrEmpty,
  skuCode: textOrEmpty,
  specification: textOrEmpty,
  basicUnitName: textOrEmpty,
  quantity: figureOrZero,
  cost: figureOrZero,
});
export type WarehouseProductDetail = RecordOf<typeof WarehouseProductDetail>;

export const WarehouseProductRows = record('PagedResult', {
  items: rowsOf(WarehouseProductDetail),
  totalCount: countOrZero,
});
