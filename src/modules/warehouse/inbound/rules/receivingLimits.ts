import { plus, times } from '#/core/format/decimal';
import { MISSING_PART_OF_PIECE } from '#/modules/stock';

// The server may subtract a saved order from the open quantity. A saved line may then have more than is open.

/** The quantities that a line had when its order was loaded. They are not sent. */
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

/** How many serial numbers a line can take. `open` is in the unit of the line, and each serial number is one basic unit. */
export function mostSerialsOf(open: number | null | undefined, rate: number | null, { saved }: SavedReceipt) {
  if (open == null) return null;
  return Math.max(
    Math.floor(Number(plus(times(open, rate || 1), MISSING_PART_OF_PIECE))),
    saved?.serials ?? 0,
  );
}
