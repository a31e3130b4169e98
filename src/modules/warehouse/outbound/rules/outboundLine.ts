import { showDate } from '#/core/format/dates';
import { plus, rounded, times } from '#/core/format/decimal';
import {
  basicQuantity,
  batchEntry,
  batchOfEntry,
  hasSerials,
  NO_SHELF_DATES,
  quantityOfSerials,
  roundedStockInUnit,
  type StockMapping,
  shelfDatesOf,
  stockInUnit,
} from '#/modules/stock';
import type {
  OtherOutboundOrderLine,
  OutboundLineCore,
  OutsourcedMaterialOrderLine,
  ProductionMaterialOrderLine,
  SaleOutboundOrderLine,
} from '#/modules/warehouse/outbound/records/lines';
import type { AllocationOutboundLine } from '#/modules/warehouse/transfers/records/allocations';

/** How many decimal places the cost of a line has. */
const COST_PLACES = 10;

type SavedLine = SaleOutboundOrderLine &
  OtherOutboundOrderLine &
  ProductionMaterialOrderLine &
  OutsourcedMaterialOrderLine &
  AllocationOutboundLine;

/**
 * A line of an outbound order in its form. It also keeps all other keys of the line that it was made from.
 * Add a new key to the record of the order's lines, not here. Editing drops a key that the record lacks.
 */
export type OutboundLine = OutboundLineCore &
  Partial<SavedLine> &
  Pick<SavedLine, 'warehouseLocations' | 'batchNo' | 'sequenceNo' | 'basicUnitQuantity'> & {
    warehouseId?: string | null;
  };

/** The warehouse of a new order, and the key of the apply line's id in each of its lines. */
export interface LineOrigin {
  warehouseId: string | null;
  applyLineKey: string;
}

export const withOutboundQuantity = ({ conversionRate }: OutboundLineCore, quantity: number | null) => ({
  outboundQuantity: quantity,
  basicUnitQuantity: basicQuantity(quantity, conversionRate),
});

/** Makes an order line from a line of the apply. With serial numbers its quantity starts at 0. */
export const newOutboundLine = (
  applied: OutboundLineCore,
  { warehouseId, applyLineKey }: LineOrigin,
  quantity = applied.waitOrderQuantity,
): OutboundLine => ({
  ...applied,
  [applyLineKey]: applied.id,
  ...withOutboundQuantity(applied, hasSerials(applied) ? 0 : quantity),
  warehouseId,
  warehouseLocations: [],
  batchNo: [],
  sequenceNo: [],
  ...NO_SHELF_DATES,
});

export const isStillToOrder = ({ waitOrderQuantity }: OutboundLineCore) => (waitOrderQuantity ?? 0) > 0;

/** The largest quantity of a line: the open quantity, but no more than the available stock. */
export const mostToTake = ({ availableStockCount, waitOrderQuantity }: OutboundLineCore) =>
  Math.max(0, Math.min(availableStockCount ?? Infinity, waitOrderQuantity ?? 0));

/** A line of a saved order, ready to be edited. */
export const editedOutboundLine = (line: OutboundLine, warehouseId: string | null): OutboundLine => {
  const costOfOne = plus(line.laborCosts, line.otherCosts, line.unitMonetaryCost);
  return {
    ...line,
    warehouseId,
    monetaryCost: rounded(times(line.basicUnitQuantity, costOfOne), COST_PLACES),
  };
};

/** Place and batch are lists with one entry or none. */
export const outboundStock: StockMapping<OutboundLine> = {
  read(line) {
    const {
      warehouseLocations: [place],
      batchNo: [batch],
      sequenceNo,
    } = line;
    return {
      place: place && { id: place.id ?? '', name: place.warehouseLocationName ?? '' },
      batch: batch === undefined ? undefined : batchOfEntry(batch),
      dates: shelfDatesOf(line),
      serials: sequenceNo.map(sequenceNo => ({ sequenceNo })),
    };
  },
  write(line, { place, batch, dates, serials, stock }) {
    const hasLeftArea = line.warehouseAreaId && place?.id !== line.warehouseLocations[0]?.id;
    return {
      warehouseLocations: place ? [{ warehouseLocationName: place.name, id: place.id }] : [],
      batchNo: batch ? [batchEntry(batch)] : [],
      sequenceNo: serials.map(({ sequenceNo }) => sequenceNo),
      ...(dates ?? NO_SHELF_DATES),
      ...(hasLeftArea && { warehouseAreaId: null, warehouseAreaName: null }),
      ...(stock !== undefined && { availableStockCount: stockInUnit(stock, line.conversionRate) }),
      ...(hasSerials(line) && {
        outboundQuantity: quantityOfSerials(serials.length, line.conversionRate),
        basicUnitQuantity: serials.length,
      }),
    };
  },
};

/** Keeps the stock rounded, like the quantities that the server proposes. */
export const roundedOutboundStock: StockMapping<OutboundLine> = {
  read: outboundStock.read,
  write: (line, taken) => ({
    ...outboundStock.write(line, taken),
    ...(taken.stock !== undefined && {
      availableStockCount: roundedStockInUnit(taken.stock, line.conversionRate),
    }),
  }),
};

/** An allocation also stores the production and expiry dates, without a time: "2024-03-05". */
export const allocatedStock: StockMapping<OutboundLine> = {
  read: outboundStock.read,
  write: (line, taken) => ({
    ...roundedOutboundStock.write(line, taken),
    produceDate: showDate(taken.dates?.produceDate) ?? null,
    expirationDate: showDate(taken.dates?.expirationDate) ?? null,
  }),
};

/**
 * `count` serial numbers in the unit of a line.
 * Takes the lower of two roundings, so that the whole stock can be taken.
 */
export const serialsInUnit = (count: number, { conversionRate }: OutboundLineCore) =>
  Math.min(stockInUnit(count, conversionRate), roundedStockInUnit(count, conversionRate));

/** The message for the first line with a serial number that is taken already. */
export function repeatedOutboundSerial(lines: readonly Pick<OutboundLine, 'skuId' | 'sequenceNo'>[]) {
  const seen = new Set<string>();
  for (const [index, { skuId, sequenceNo: serials }] of lines.entries()) {
    for (const serial of serials) {
      const key = JSON.stringify([skuId, serial]);
      if (seen.has(key)) return `"产品分录${index + 1}"序列号在分录行中重复：${serial}`;
      seen.add(key);
    }
  }
  return undefined;
}
