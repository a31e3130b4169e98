import { type Amount, compare, minus, plus, rounded, times } from '#/core/decimal';
import { isReviewed } from '#/kit/document/reviewActions';
import type { OutboundHead } from '#/modules/warehouse/records/outboundDocuments';
import type { OutboundLineCore } from '#/modules/warehouse/records/outboundLines';

const COMPLETE = 2;
const TOTAL_PLACES = 4;

/** Whether less has been ordered than was applied for. */
export const hasRestToIssue = (apply: OutboundHead) =>
  compare(apply.orderedQuantityTotal, apply.basicUnitQuantityTotal) < 0;

export const canIssueOther = (apply: OutboundHead) => hasRestToIssue(apply) && isReviewed(apply);

export const canIssueMaterial = (apply: OutboundHead) =>
  canIssueOther(apply) && apply.completeStatus !== COMPLETE && !apply.finishStatus;

/** A line of an outbound apply of any kind. */
export type OutboundApplyLine = OutboundLineCore & {
  basicUnitQuantity: number | null;
  orderedQuantity?: number | null;
  crmSaleOrderNo?: string | null;
  stockSaleOrderNo?: string | null;
  projectNo?: string | null;
};

/**
 * The totals of a loaded apply, in basic units. The server usually tells them only in the list, and those are old
 * once an order is saved. So they are added up from the lines, unless a line lacks its figure.
 */
export function outboundApplyTotals(
  apply: OutboundHead & { products: readonly OutboundApplyLine[] },
  row?: OutboundHead,
) {
  function total(key: `${string}Total` & keyof OutboundHead, ofLine: (line: OutboundApplyLine) => Amount) {
    const amounts = apply.products.map(ofLine);
    const isKnown = amounts.length > 0 && amounts.every(amount => amount != null);
    return apply[key] ?? (isKnown ? rounded(plus(...amounts), TOTAL_PLACES) : (row?.[key] ?? null));
  }
  return {
    basicUnitQuantityTotal: total('basicUnitQuantityTotal', line =>
      inBasicUnits(line, line.outboundQuantity),
    ),
    orderedQuantityTotal: total('orderedQuantityTotal', line => inBasicUnits(line, orderedOf(line))),
    alreadyOutQuantityTotal: total('alreadyOutQuantityTotal', line =>
      inBasicUnits(line, line.alreadyOutQuantity),
    ),
  };
}

/** A line of a sales apply tells only what is still to order. */
const orderedOf = ({ orderedQuantity, outboundQuantity, waitOrderQuantity }: OutboundApplyLine) =>
  orderedQuantity ??
  (outboundQuantity === null || waitOrderQuantity === null
    ? null
    : minus(outboundQuantity, waitOrderQuantity));

/** The line's own basic quantity is more exact than its rate, which may be rounded. */
function inBasicUnits(
  { outboundQuantity, basicUnitQuantity, conversionRate }: OutboundApplyLine,
  amount: Amount,
) {
  if (amount == null) return null;
  const isAll = basicUnitQuantity !== null && compare(amount, outboundQuantity) === 0;
  return isAll ? basicUnitQuantity : times(amount, conversionRate ?? 1);
}
