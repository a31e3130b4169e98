import { showDate } from '#/core/dates';
import { type Amount, minus, plus } from '#/core/decimal';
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

const stockKey = ({ skuId, taken: { place, batch, dates } }: Draw) =>
  JSON.stringify(
    [skuId, place?.id, batch?.no && batch.id, showDate(dates?.produceDate)].map(part => part || ''),
  );

/**
 * The message for the first line that takes more than there is, alone or together with other lines of the same stock.
 * `held` are the lines of the saved document: what they hold is theirs already.
 */
export function overdrawn(draws: readonly Draw[], held: readonly Draw[] = []): string | undefined {
  const heldByStock = byStock(held);
  for (const [key, lines] of byStock(draws)) {
    const own = sumOf(heldByStock.get(key) ?? []);
    const exceeds = (wanted: Amount, { rate, available }: Draw) =>
      available !== null && stockInUnit(minus(wanted, own), rate) > Math.max(available, 0);
    const name = (line: Draw) => `"产品分录${draws.indexOf(line) + 1}"`;
    const limit = ({ available }: Draw) => `不得大于可用库存${formatDouble(available)}`;

    const alone = lines.find(line => exceeds(line.basicUnits, line));
    if (alone) return `${name(alone)}${limit(alone)}`;
    // The lines have heard their figures at different times. If one of them allows the sum, the server decides.
    const sum = sumOf(lines);
    if (lines.every(line => exceeds(sum, line)))
      return `${lines.map(name).join('、')}取自同一库存，合计${limit(lines[0]!)}`;
  }
  return serialTakenTwice(draws);
}

const sumOf = (draws: readonly Draw[]) => plus(...draws.map(({ basicUnits }) => basicUnits));

function byStock(draws: readonly Draw[]) {
  const groups = new Map<string, Draw[]>();
  for (const draw of draws) groups.set(stockKey(draw), [...(groups.get(stockKey(draw)) ?? []), draw]);
  return groups;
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
