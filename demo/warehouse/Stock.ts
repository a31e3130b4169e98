import type { Place } from './places';
import type { Sku } from './products';

/** Drops the noise that sums of decimal fractions get. */
export const exact = (value: number) => Number(value.toFixed(8));
export const sum = <Row>(rows: readonly Row[], amountOf: (row: Row) => number) =>
  exact(rows.reduce((total, row) => total + amountOf(row), 0));

/** What tells goods of one SKU apart. Days are written "2026-05-01". */
export interface Marks {
  batchNo?: string;
  produceDay?: string;
  expiryDay?: string;
}

/** Goods of one SKU, with the same marks, in one place. All counts are in the basic unit. */
export interface Lot extends Marks {
  id: string;
  sku: Sku;
  place: Place;
  count: number;
  serials: string[];
  /** What saved orders will take when they are reviewed. */
  locks: Share[];
  receivedDay: string;
  receivedBy: string;
}

/** The part of a lot that one line of an order takes or brings. */
export interface Share {
  lot: Lot;
  count: number;
  serials: string[];
  orderId: string;
  isMove: boolean;
}

/** The order that is being edited may have again what it has locked. */
const othersLocks = (lot: Lot, orderId?: string) => lot.locks.filter(lock => lock.orderId !== orderId);

export const available = (lot: Lot, orderId?: string) =>
  exact(lot.count - sum(othersLocks(lot, orderId), lock => lock.count));

export function freeSerials(lot: Lot, orderId?: string) {
  const locked = othersLocks(lot, orderId).flatMap(lock => lock.serials);
  return lot.serials.filter(serial => !locked.includes(serial));
}

export const lock = (share: Share) => void share.lot.locks.push(share);

export function unlock(share: Share) {
  share.lot.locks = share.lot.locks.filter(one => one !== share);
}

export function putIn({ lot, count, serials }: Share) {
  lot.count = exact(lot.count + count);
  lot.serials.push(...serials);
}

export function takeOut({ lot, count, serials }: Share) {
  lot.count = exact(lot.count - count);
  lot.serials = lot.serials.filter(serial => !serials.includes(serial));
}

/** All goods of one organisation. */
export class Stock {
  private readonly all: Lot[] = [];

  /** The lots that are not empty, product by product. Those that expire first come first. */
  lots(isMeant: (lot: Lot) => unknown = () => true) {
    return this.all
      .filter(lot => lot.count !== 0 && isMeant(lot))
      .sort((a, b) => a.sku.rank - b.sku.rank || (a.expiryDay ?? '').localeCompare(b.expiryDay ?? ''));
  }

  has = (serial: string) => this.all.some(lot => lot.serials.includes(serial));

  /** The lot that such goods join. It is made if there is none yet. */
  lotFor(
    sku: Sku,
    place: Place,
    { batchNo, produceDay, expiryDay }: Marks,
    receipt: { day: string; no: string },
  ) {
    const found = this.all.find(
      lot =>
        lot.sku === sku &&
        lot.place === place &&
        lot.batchNo === batchNo &&
        lot.produceDay === produceDay &&
        lot.expiryDay === expiryDay,
    );
    if (found) return found;
    const lot: Lot = {
      id: `stock-${this.all.length + 1}`,
      sku,
      place,
      batchNo,
      produceDay,
      expiryDay,
      count: 0,
      serials: [],
      locks: [],
      receivedDay: receipt.day,
      receivedBy: receipt.no,
    };
    this.all.push(lot);
    return lot;
  }
}
