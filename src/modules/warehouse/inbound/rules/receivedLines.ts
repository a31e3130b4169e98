import { plus, rounded, times } from '#/core/format/decimal';
import { formatDouble } from '#/core/format/formats';
import { type EnteringLine, expiryDate, hasSerials, quantityOfSerials } from '#/modules/stock';
import type { CostedLine } from '#/modules/warehouse/documents/rules/lineCost';
import type {
  InboundLineCore,
  OtherInboundApplyLine,
  OtherInboundOrderLine,
  OutsourcedProductionApplyLine,
  OutsourcedProductionOrderLine,
  OutsourcedReturnApplyLine,
  OutsourcedReturnOrderLine,
} from '#/modules/warehouse/inbound/records/lines';
import { mostSerialsOf, notBelowSaved, type SavedReceipt } from './receivingLimits';
import type { ReceivingValues } from './receivingValues';

type SavedLine = OtherInboundOrderLine &
  OutsourcedReturnOrderLine &
  Omit<OutsourcedProductionOrderLine, 'qualityGuaranteePeriod'>;

/** A line in the forms of other and of outsourced goods. It keeps all keys of its kind, and they are sent. */
export type ReceivedLine = InboundLineCore &
  EnteringLine &
  SavedReceipt &
  Pick<CostedLine, 'costIsFor'> &
  Partial<Omit<SavedLine, keyof EnteringLine | 'qualityGuaranteePeriod'>> &
  Pick<SavedLine, 'laborCosts' | 'otherCosts' | 'qualityGuaranteePeriodUnit'> & {
    /** Only outsourced production has it as a number. */
    qualityGuaranteePeriod: string | number | null;
  };

const COMPUTED_PLACES = 10;

type Converted = Pick<ReceivedLine, 'conversionRate'>;

/** A new quantity, also in basic units. A missing rate counts as 1. */
export const withReceivedQuantity = ({ conversionRate }: Converted, quantity: number | null) => ({
  warehousingQuantity: quantity,
  basicUnitQuantity: rounded(times(quantity, conversionRate || 1), COMPUTED_PLACES),
});

/** Each serial number is one basic unit. */
export const withReceivedSerials = ({ conversionRate }: Converted, count: number) => ({
  warehousingQuantity: quantityOfSerials(count, conversionRate),
  basicUnitQuantity: count,
});

/** A new line starts with the open quantity. With serial numbers it starts at 0, because their count sets it. */
export function newOtherLine(line: OtherInboundApplyLine, receiving: ReceivingValues) {
  const quantity = hasSerials(line) ? 0 : line.waitOrderQuantity;
  return {
    ...line,
    ...receiving,
    otherWarehousingApplyProductId: line.id,
    waitWarehousingQuantity: line.waitToExamineOrderQuantity,
    alreadlyWarehousingQuantity: line.alreadlyToExamineOrderQuantity,
    costIsFor: line.basicUnitQuantity,
    ...withReceivedQuantity(line, quantity),
  };
}

function newOutsourcedLine<Line extends OutsourcedProductionApplyLine | OutsourcedReturnApplyLine>(
  line: Line,
  receiving: ReceivingValues,
  open: number | null,
) {
  const quantity = hasSerials(line) ? 0 : (open ?? 0);
  return {
    ...(line as Omit<Line, keyof ReceivingValues>),
    ...receiving,
    number: line.number ?? 0,
    volume: line.volume ?? 0,
    weight: line.weight ?? 0,
    unitMonetaryCost: line.unitMonetaryCost ?? 0,
    laborCosts: line.laborCosts ?? 0,
    otherCosts: line.otherCosts ?? 0,
    conversionRate: line.conversionRate ?? 1,
    monetaryCost: line.monetaryCost ?? 0,
    costIsFor: line.basicUnitQuantity,
    ...withReceivedQuantity(line, quantity),
  };
}

export const newProducedLine = (line: OutsourcedProductionApplyLine, receiving: ReceivingValues) => ({
  ...newOutsourcedLine(line, receiving, line.waitOrderQuantity),
  outsourcedProductionWarehousingApplyProductId: line.id,
  qualityGuaranteePeriod: line.productShelfLife?.shelfLifePeriod ?? null,
});

/** The server's open quantity does not include this line. Add the line's quantity back for editing. */
export const savedProducedLine = (line: OutsourcedProductionOrderLine) => ({
  ...line,
  waitOrderQuantity: rounded(plus(line.waitOrderQuantity, line.warehousingQuantity), 4),
});

export const newReturnedLine = (line: OutsourcedReturnApplyLine, receiving: ReceivingValues) => ({
  ...newOutsourcedLine(line, receiving, line.residuePlaceOrderQuantity),
  outsourcedMaterialReturnApplayProductListId: line.id,
  batchNo: line.batchNo ?? '',
  qualityGuaranteePeriod: formatDouble(line.productShelfLife?.shelfLifePeriod) ?? null,
  expirationDate: outsourcedExpiry(line.produceDate, line.productShelfLife),
});

/** Outsourced goods get an expiry date only if their shelf life is in days, months or years. */
export const outsourcedExpiry: typeof expiryDate = (made, rule) =>
  [1, 2, 3].includes(rule?.timeUnit ?? 0) ? expiryDate(made, rule) : null;

type OpenLine = Pick<ReceivedLine, 'residuePlaceOrderQuantity' | 'waitOrderQuantity' | 'saved'>;

/** The open quantity. If it is 0 or missing, there is no limit: null. */
function openOutsourced(line: OpenLine) {
  const open = line.residuePlaceOrderQuantity ?? line.waitOrderQuantity ?? 0;
  return open > 0 ? open : null;
}

/** The largest quantity of an outsourced line. */
export const mostOutsourced = (line: OpenLine) => notBelowSaved(openOutsourced(line), line.saved?.quantity);

export const mostOutsourcedSerials = (line: ReceivedLine) =>
  mostSerialsOf(openOutsourced(line), line.conversionRate, line);

/** The largest quantity of a line of other goods. */
export const mostOther = (line: OpenLine) => notBelowSaved(line.waitOrderQuantity, line.saved?.quantity);

export const mostOtherSerials = (line: ReceivedLine) =>
  mostSerialsOf(line.waitOrderQuantity, line.conversionRate, line);
