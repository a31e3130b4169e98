import { plus, times } from '#/core/decimal';

// The server may count a saved order as placed. What it says is still open can then be less than a line holds already.

/** A line of a saved order remembers what it was saved with. That is not sent. */
export interface SavedReceipt {
  saved?: { quantity: number; basicUnits: number; serials: number };
}

interface Receipt {
  warehousingQuantity: number | null;
  basicUnitQuantity: number | null;
  sequenceNos: readonly unknown[];
}

export const savedReceiptOf = (line: Receipt): SavedReceipt => ({
  saved: {
    quantity: line.warehousingQuantity ?? 0,
    basicUnits: line.basicUnitQuantity ?? 0,
    serials: line.sequenceNos.length,
  },
});

/** A limit that is never below what was saved. Null is no limit. */
export const notBelowSaved = (limit: number | null | undefined, saved: number | undefined) =>
  limit == null ? null : Math.max(limit, saved ?? limit);

/** An open quantity has four decimal places, so it may be too low by this much: 0.3333 boxes of 3 are one piece. */
const ROUNDING_ERROR = 0.00005;

/** How many serial numbers a line can take. `open` is in the unit of the line, and each serial number is one basic unit. */
export function mostSerialsOf(open: number | null | undefined, rate: number | null, { saved }: SavedReceipt) {
  if (open == null) return null;
  return Math.max(Math.floor(Number(times(plus(open, ROUNDING_ERROR), rate || 1))), saved?.serials ?? 0);
}
