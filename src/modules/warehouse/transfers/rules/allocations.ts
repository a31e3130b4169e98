import { compare, plus } from '#/core/format/decimal';
import { formatReal } from '#/core/format/formats';
import { isReviewed } from '#/kit/document/reviewActions';
import { batchNumbers, type PlacedLine, type ProductLine, type StockRow } from '#/modules/stock';
import type { RequestLine } from '#/modules/warehouse/documents/rules/requestLine';
import type { OutboundHead } from '#/modules/warehouse/outbound/records/documents';
import type { OutboundLineCore } from '#/modules/warehouse/outbound/records/lines';
import {
  type OutboundLine,
  openQuantity,
  serialsInUnit,
} from '#/modules/warehouse/outbound/rules/outboundLine';
import type {
  AllocationApplyHead,
  AllocationApplyLine,
  AllocationInboundLine,
  AllocationSentLine,
} from '#/modules/warehouse/transfers/records/allocations';

// An allocation goes this way: apply, outbound orders, and one inbound order for each of them.

const COMPLETE = 2;
const NOT_ENDED = 0;
const SENDING_ENDED = 1;

/** What can be done next with an apply. Missing quantities count as 0. */
export function allocationSteps(apply: AllocationApplyHead) {
  const hasRestAfter = (ordered: number | null) =>
    isReviewed(apply) && compare(ordered, apply.applyAllocationQuantity) < 0;
  const hasSent = (apply.alreadyOutboundOrderToExamineQuantity ?? 0) > 0;
  const endStatus = apply.endStatus ?? NOT_ENDED;
  return {
    canSend: hasRestAfter(apply.alreadyOutboundOrderQuantity),
    canReceive: hasSent && hasRestAfter(apply.alreadyWarehousingOrderQuantity),
    canEndSending: endStatus === NOT_ENDED && apply.outboundStatus === COMPLETE,
    canEndReceiving: endStatus === SENDING_ENDED && apply.warehousingStatus === COMPLETE,
  };
}

/** Lines in the order of their numbers. */
export const inNumberOrder = <Line extends { number?: number | null }>(lines: readonly Line[]) =>
  [...lines].sort((one, other) => (one.number ?? 0) - (other.number ?? 0));

/** A line of an allocation apply in its form. It also keeps all other keys of the stock row or saved line. */
export type AllocatedLine = ProductLine &
  Partial<Omit<AllocationApplyLine, keyof RequestLine>> &
  RequestLine & {
    auxiliaryAttributeName: string | null;
    allocationQuantity: number | null;
    warehouseId: string | null;
    availableStockCount?: number | null;
    monetaryCostText?: string | null;
  };

/** The line for some stock of the first warehouse. It is counted in the basic unit and has no quantity yet. */
export function allocatedLine(stock: StockRow, warehouseId: string): AllocatedLine {
  const { basicUnitId, basicUnitName, productUnitConversions: units } = stock;
  const basicUnit = { fromUnitId: basicUnitId, fromUnitName: basicUnitName, convertionFactor: 1 };
  return {
    ...stock,
    allocationQuantity: null,
    auxiliaryUnitId: basicUnitId,
    auxiliaryUnitName: basicUnitName,
    conversionRate: 1,
    monetaryCost: stock.referenceCostPrice ?? 0,
    basicUnitQuantity: 0,
    availableStockCount: stock.availableStockCount ?? stock.canUseStockQuantity,
    warehouseId,
    productUnitConversions: units.some(unit => unit.fromUnitId === basicUnitId)
      ? units
      : [basicUnit, ...units],
    remark: '',
  };
}

/** Updates the lines when the user chooses the sending warehouse. The stock of another warehouse is unknown. */
export const allocatedFrom = (lines: readonly AllocatedLine[], warehouseId: string | null) =>
  lines.map(line =>
    line.warehouseId === warehouseId ? line : { ...line, warehouseId, availableStockCount: null },
  );

/** A line of an allocation apply with its figures under the keys of outbound lines. */
export const allocatedForOutbound = (line: AllocationApplyLine): OutboundLineCore => ({
  ...line,
  // The long form of `productFeature` has the same switches as the short one, and is sent back as it is.
  productFeature: line.productFeature as OutboundLineCore['productFeature'],
  conversionRate: line.conversionRate || 1,
  outboundQuantity: null,
  availableStockCount: line.canUseStockQuantity,
  waitOrderQuantity: line.waitOutboundOrderQuantity,
  waitOutQuantity: line.waitOutboundOrderToExamineQuantity,
  alreadyOutQuantity: line.alreadyOutboundOrderToExamineQuantity,
});

type Sending = Pick<
  OutboundLine,
  | 'id'
  | 'productName'
  | 'outboundQuantity'
  | 'conversionRate'
  | 'sequenceNo'
  | 'waitOrderQuantity'
  | 'allocationOutboundApplyProductId'
  | 'saved'
>;

/** The message for the first line of the apply whose open quantity is less than the order sends. */
export function sentBeyondApply(lines: readonly Sending[]): string | undefined {
  const byApplyLine = new Map<string, Sending[]>();
  for (const line of lines) {
    const key = line.allocationOutboundApplyProductId ?? line.id;
    if (key) byApplyLine.set(key, [...(byApplyLine.get(key) ?? []), line]);
  }
  for (const same of byApplyLine.values()) {
    const total = plus(...same.map(line => line.outboundQuantity));
    const serials = same.flatMap(line => line.sequenceNo).length;
    const { productName, waitOrderQuantity, conversionRate } = same.at(-1)!;
    const open = openQuantity({ waitOrderQuantity, saved: same.find(line => line.saved)?.saved });
    if (compare(serials ? serialsInUnit(serials, { conversionRate }) : total, open) > 0)
      return `${productName ?? ''}产品的总出库数量${formatReal(Number(total))}大于申请数量${formatReal(open)}`;
  }
  return undefined;
}

type SentOrder = Pick<OutboundHead, 'outboundDate' | 'creationTime' | 'outboundQuantity'>;

const timeOf = (date: string | null) => (date ? Date.parse(date) : Number.MAX_SAFE_INTEGER);

/** Sorts orders by date, the oldest first. An order without a date comes last. */
export const inOrderOfSending = <Order extends SentOrder>(orders: readonly Order[]) =>
  [...orders].sort(
    (one, other) =>
      timeOf(one.outboundDate) - timeOf(other.outboundDate) ||
      timeOf(one.creationTime) - timeOf(other.creationTime) ||
      compare(one.outboundQuantity, other.outboundQuantity),
  );

/** A line of an allocation inbound order in its form. It also keeps all other keys of the line that it was made from. */
export type ArrivingLine = Omit<AllocationSentLine, `last${string}` | 'outboundQuantity' | 'sequenceNo'> &
  Partial<Omit<AllocationInboundLine, keyof AllocationSentLine>> &
  PlacedLine & { warehousingQuantity: number | null; remark: string | null };

/** An inbound line gets the whole sent quantity, and the place where the product was put last time. */
export const arrivingLine = (sent: AllocationSentLine): ArrivingLine => ({
  ...sent,
  skuId: sent.skuId ?? null,
  allocationOutboundOrderProductId: sent.allocationOutboundOrderProductId ?? sent.id ?? null,
  warehouseAreasId: sent.lastWarehouseAreaId ?? null,
  warehouseAreasName: sent.lastWarehouseAreaName ?? null,
  warehouseLocationId: sent.lastWarehouseLocationId ?? null,
  warehouseLocationName: sent.lastWarehouseLocationName ?? null,
  warehousingQuantity: sent.outboundQuantity ?? null,
  sequenceNos: sent.sequenceNo ?? sent.sequenceNos ?? [],
  remark: sent.remark ?? '',
});

/** The batch numbers to show. Each entry of a list begins with a stock id, which is left out. */
export const arrivingBatches = ({ batchNo }: Pick<ArrivingLine, 'batchNo'>) =>
  Array.isArray(batchNo) ? batchNumbers(batchNo.map(String)) : String(batchNo ?? '');
