import { compare, minus, plus, times } from '#/core/format/decimal';
import type { ProductUnits } from '#/modules/stock';
import { hasSerials } from '#/modules/stock';
import type { PurchaseApplyLine, PurchaseOrderLine } from '#/modules/warehouse/inbound/records/lines';
import type { PurchaseFigures } from './purchaseCalculator';
import { notBelowSaved, type SavedReceipt } from './receivingLimits';
import type { ReceivingValues } from './receivingValues';

/** A line in the form of a purchase order: a new one made from a line of the apply, or a saved one. */
export type PurchaseLine = Pick<PurchaseApplyLine, keyof PurchaseApplyLine & keyof PurchaseOrderLine> &
  Partial<Omit<PurchaseOrderLine, keyof ReceivingValues>> &
  Omit<ReceivingValues, 'referenceCostPrice'> &
  SavedReceipt & {
    /** The production date in the apply. A batch number may be built from it. It is not sent. */
    appliedProduceDate?: string | null;
  };

const openQuantity = (line: PurchaseApplyLine) =>
  minus(line.warehousingQuantity, plus(line.orderedQuantity, line.rejectedOrderQuantity));

/** Goods can come in if some are left, and if they need no inspection or have passed it. */
export function isReceivable(line: PurchaseApplyLine): boolean {
  const hasPassed = line.inspectionCompleteStatusText === '已完成' && line.handlingSuggestion !== '拒收';
  const mayEnter = line.isExemptInspection === false ? hasPassed : line.isExemptInspection === true;
  return mayEnter && compare(openQuantity(line), 0) > 0;
}

/** A new line starts with the open quantity. With serial numbers it starts at 0, because their count sets it. */
export function newPurchaseLine(line: PurchaseApplyLine, receiving: ReceivingValues): PurchaseLine {
  const rate = line.conversionRate || 1;
  const quantity = hasSerials(line) ? 0 : openQuantity(line);
  return {
    ...line,
    ...receiving,
    purchaseWarehousingApplyProductId: line.id,
    appliedProduceDate: line.produceDate,
    waitOrderQuantity: line.waitOrderQuantity ?? line.residuePlaceOrderQuantity,
    basicUnitWaitOrderQuantity:
      line.basicUnitWaitOrderQuantity ?? Number(times(line.residuePlaceOrderQuantity, rate)),
    warehousingQuantity: Number(quantity),
    basicUnitQuantity: Number(times(quantity, rate)),
  };
}

type WithUnit = PurchaseFigures & { productId: string | null };

const lacksPlaces = (line: WithUnit) =>
  line.auxiliaryUnitDecimalPlaces === null && line.auxiliaryUnitId !== null && line.productId !== null;

/** The products whose decimal places must be loaded. */
export const productsWithoutPlaces = (lines: readonly WithUnit[]) => [
  ...new Set(lines.filter(lacksPlaces).map(({ productId }) => productId!)),
];

/** Gives a line the decimal places of its unit. If they are not known, the line stays as it is. */
export function withUnitPlaces<Line extends WithUnit>(
  line: Line,
  products: readonly ProductUnits[] | undefined,
) {
  if (!products || !lacksPlaces(line)) return line;
  const units = products.find(({ productId }) => productId === line.productId)?.units;
  const unit = units?.find(({ id }) => id === line.auxiliaryUnitId);
  return { ...line, auxiliaryUnitDecimalPlaces: unit?.decimalPlaces ?? null };
}

/** A missing or negative limit means no limit. */
const limitOf = (quantity: number | null) => (quantity !== null && quantity >= 0 ? quantity : null);

/** With a floating conversion only the basic quantity is limited. */
export const mostPurchased = (line: PurchaseLine) =>
  line.isFloatingConversion ? null : notBelowSaved(limitOf(line.waitOrderQuantity), line.saved?.quantity);

export const mostPurchasedBasic = (line: PurchaseLine) =>
  notBelowSaved(limitOf(line.basicUnitWaitOrderQuantity), line.saved?.basicUnits);

/** A negative deviation must not make the quantity negative. */
export const deviationProblem = ({ warehousingQuantity }: PurchaseFigures) =>
  (warehousingQuantity ?? 0) < 0 && '{line}入库数量不能小于0，请检查误差值';

/** The deviation of a whole order. Without the server's total it is the sum of the lines. */
export const totalDeviation = (
  total: number | null,
  lines: readonly { deviationQuantity: number | null }[],
) => total ?? Number(plus(...lines.map(({ deviationQuantity }) => deviationQuantity)));
