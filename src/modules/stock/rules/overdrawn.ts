import { type Exact, minus, plus } from '#/core/decimal';
import { formatDouble } from '#/core/formats';
import type { Taken } from './taking';
import { stockInUnit } from './units';

/** What one line draws from the stock. */
export interface Draw {
  skuId: string | null;
  taken: Taken;
  basicUnits: number;
  rate: number | null;
  /** What there is of the chosen stock, in the unit of the line. Null if the server has not said it. */
  available: number | null;
}

const stockKey = ({ skuId, taken }: Draw) => JSON.stringify([skuId, taken.place?.id, taken.batch]);

/**
 * The message for the first line that takes more than there is, alone or together with other lines of the same stock.
 * `held` are the lines of the saved document: what they hold is theirs already.
 */
export function overdrawn(draws: readonly Draw[], held: readonly Draw[] = []): string | undefined {
  const wanted = sumsOf(draws);
  const own = sumsOf(held);
  for (const draw of draws) {
    const key = stockKey(draw);
    const more = minus(wanted.get(key)!, own.get(key) ?? 0);
    if (draw.available === null || stockInUnit(more, draw.rate) <= Math.max(draw.available, 0)) continue;
    const names = draws.flatMap((other, index) => (stockKey(other) === key ? `"产品分录${index + 1}"` : []));
    const what = names.length > 1 ? '取自同一库存，合计' : '';
    return `${names.join('、')}${what}不得大于可用库存${formatDouble(draw.available)}`;
  }
  return serialTakenTwice(draws);
}

function sumsOf(draws: readonly Draw[]) {
  const sums = new Map<string, Exact>();
  for (const draw of draws) sums.set(stockKey(draw), plus(sums.get(stockKey(draw)) ?? 0, draw.basicUnits));
  return sums;
}

function serialTakenTwice(draws: readonly Draw[]) {
  const seen = new Set<string>();
  for (const [index, { skuId, taken }] of draws.entries()) {
    for (const { sequenceNo } of taken.serials) {
      const key = JSON.stringify([skuId, sequenceNo]);
      if (seen.has(key)) return `"产品分录${index + 1}"序列号在分录行中重复：${sequenceNo}`;
      seen.add(key);
    }
  }
  return undefined;
}
