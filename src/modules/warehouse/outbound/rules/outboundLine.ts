import { showDate } from '#/core/format/dates';
import { type Amount, minus, over, plus } from '#/core/format/decimal';
import {
  basicQuantity,
  batchOfEntry,
  chosenBatches,
  hasSerials,
  MISSING_PART_OF_PIECE,
  NO_SHELF_DATES,
  quantityOfSerials,
  roundedStockInUnit,
  type StockMapping,
  shelfDatesOf,
  stockInUnit,
} from '#/modules/stock';
import type { CostedLine } from '#/modules/warehouse/documents/rules/lineCost';
import type {
  OtherOutboundOrderLine,
  OutboundLineCore,
  OutsourcedMaterialOrderLine,
  ProductionMaterialOrderLine,
  SaleOutboundOrderLine,
} from '#/modules/warehouse/outbound/records/lines';
import type { AllocationOutboundLine } from '#/modules/warehouse/transfers/records/allocations';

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
  Pick<CostedLine, 'costIsFor'> &
  Pick<SavedLine, 'warehouseLocations' | 'batchNo' | 'sequenceNo' | 'basicUnitQuantity'> & {
    warehouseId?: string | null;
    /** What the line was saved with. It is only for the limits, and is not sent. */
    saved?: SavedIssue;
  };

interface SavedIssue {
  quantity: number;
  /** What the whole order held of the same line of the apply. */
  ofApplyLine: number;
  /** The available stock that came with the order. */
  stock: number | null;
}

/**
 * Notes what a saved order holds. The server may count that as ordered and as taken from the stock, so the figures
 * that it sends can be lower than what the order may keep.
 */
export function withSavedQuantities(lines: readonly OutboundLine[], applyLineKey: string): OutboundLine[] {
  const applyLineOf = (line: OutboundLine) => (line as Record<string, unknown>)[applyLineKey] ?? line.id;
  const held = new Map<unknown, Amount>();
  for (const line of lines)
    held.set(applyLineOf(line), plus(held.get(applyLineOf(line)), line.outboundQuantity));
  return lines.map(line => ({
    ...line,
    costIsFor: line.basicUnitQuantity,
    saved: {
      quantity: line.outboundQuantity ?? 0,
      ofApplyLine: Number(held.get(applyLineOf(line))),
      stock: line.availableStockCount,
    },
  }));
}

export type LimitedLine = OutboundLineCore & Pick<OutboundLine, 'saved'>;

/** What a line may still take of its apply, never less than was saved. */
export const openQuantity = (line: Pick<LimitedLine, 'waitOrderQuantity' | 'saved'>) =>
  Math.max(line.waitOrderQuantity ?? 0, line.saved?.ofApplyLine ?? 0);

/** The stock of a line, never less than was saved until the user chooses other stock. Undefined if it is not known. */
export function stockOfLine({ availableStockCount: stock, saved }: LimitedLine) {
  if (stock === null) return undefined;
  return saved && saved.stock === stock ? Math.max(stock, saved.quantity) : stock;
}

/** The warehouse of a new order, and the key of the apply line's id in each of its lines. */
export interface LineOrigin {
  warehouseId: string | null;
  applyLineKey: string;
}

export const withOutboundQuantity = ({ conversionRate }: OutboundLineCore, quantity: number | null) => ({
  outboundQuantity: quantity,
  basicUnitQuantity: basicQuantity(quantity, conversionRate),
});

type AppliedLine = OutboundLineCore & Partial<Pick<SavedLine, 'basicUnitQuantity' | 'unitMonetaryCost'>>;

/** Makes an order line from a line of the apply. With serial numbers its quantity starts at 0. */
export const newOutboundLine = (
  applied: AppliedLine,
  { warehouseId, applyLineKey }: LineOrigin,
  quantity = applied.waitOrderQuantity,
): OutboundLine => ({
  ...applied,
  // An 其他出库申请 that was made in this app may name only the cost of one unit.
  costIsFor: applied.monetaryCost === applied.unitMonetaryCost ? 1 : applied.basicUnitQuantity,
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
export const mostToTake = (line: LimitedLine) =>
  Math.max(0, Math.min(stockOfLine(line) ?? Infinity, openQuantity(line)));

/** The app makes lines with one place and one batch. An order that was made elsewhere can have several. */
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
    const isSamePlace = place?.id === outboundStock.read(line).place?.id;
    const places = place ? [{ warehouseLocationName: place.name, id: place.id }] : [];
    return {
      warehouseLocations: isSamePlace ? line.warehouseLocations : places,
      batchNo: chosenBatches(line.batchNo, batch),
      sequenceNo: serials.map(({ sequenceNo }) => sequenceNo),
      ...(dates ?? NO_SHELF_DATES),
      ...(line.warehouseAreaId && !isSamePlace && { warehouseAreaId: null, warehouseAreaName: null }),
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

/** The least quantity that `count` serial numbers need, in the unit of a line. It is only for comparing with a limit. */
export const serialsInUnit = (count: number, { conversionRate }: Pick<OutboundLineCore, 'conversionRate'>) =>
  Number(over(minus(count, MISSING_PART_OF_PIECE), conversionRate || 1));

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
