import { plus, rounded, times } from '#/core/decimal';
import {
  basicQuantity,
  batchEntry,
  batchOfEntry,
  type Draw,
  hasSerials,
  NO_SHELF_DATES,
  quantityOfSerials,
  type StockMapping,
  shelfDatesOf,
  stockInUnit,
} from '#/modules/stock';
import type { OutboundLineCore, OutboundOrderLine } from '#/modules/warehouse/records/outboundLines';

/** How many decimal places the cost of a line has. */
const COST_PLACES = 10;

/** A line of an outbound order in its form. It also keeps all other keys of the line that it was made from. */
export type OutboundLine = OutboundLineCore &
  Partial<OutboundOrderLine> &
  Pick<OutboundOrderLine, 'warehouseLocations' | 'batchNo' | 'sequenceNo' | 'basicUnitQuantity'> & {
    warehouseId?: string | null;
    crmSaleOrderNo?: string | null;
    stockSaleOrderNo?: string | null;
    projectNo?: string | null;
    stockCostText?: string | null;
  };

/** Where the lines of a new order are taken from, and the key under which each names its line of the apply. */
export interface LineOrigin {
  warehouseId: string | null;
  applyLineKey: string;
}

export const withOutboundQuantity = ({ conversionRate }: OutboundLineCore, quantity: number | null) => ({
  outboundQuantity: quantity,
  basicUnitQuantity: basicQuantity(quantity, conversionRate),
});

/** A line of an apply as a line of its order. Nothing of the stock is chosen yet, so serial numbers count 0. */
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

/** The most that a line can take: what is still to order, but no more than there is. */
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

export const outboundDraw = (line: OutboundLine): Draw => ({
  skuId: line.skuId,
  taken: outboundStock.read(line),
  basicUnits: hasSerials(line)
    ? line.sequenceNo.length
    : Number(times(line.outboundQuantity, line.conversionRate || 1)),
  rate: line.conversionRate,
  available: line.availableStockCount ?? null,
});
