import { hasBatches, hasShelfLife, type ManagedLine } from './managed';

/**
 * What a line takes out of the stock. Each kind of line stores this under its own keys.
 *
 * The user chooses the place first, then the batch, the dates and the serial numbers. Each depends on what comes
 * before it, so a new choice removes all that comes after it. The same choice again removes nothing.
 */
export interface Taken {
  place?: TakenPlace;
  batch?: TakenBatch;
  dates?: ShelfDates;
  serials: readonly TakenSerial[];
  /** The chosen stock in basic units. Only set when the server has just sent it. */
  stock?: number;
}

export interface TakenPlace {
  id: string;
  name: string;
}

/** `id` is that of the stock row. */
interface TakenBatch {
  id: string;
  no: string;
}

/** When the goods were made and came in, and how long they last. */
interface ShelfDates {
  produceDate: string | null;
  expirationDate: string | null;
  qualityGuaranteePeriod: string | null;
  qualityGuaranteePeriodUnit: string | null;
  warehousingDate: string | null;
}

export interface TakenSerial {
  sequenceNo: string;
  /** Only set for serial numbers that the user has just picked. */
  id?: string | null;
}

export const NO_SHELF_DATES: ShelfDates = {
  produceDate: null,
  expirationDate: null,
  qualityGuaranteePeriod: null,
  qualityGuaranteePeriodUnit: null,
  warehousingDate: null,
};

/** Only the dates of a line or of a stock row. */
export const shelfDatesOf = (row: Partial<ShelfDates>): ShelfDates => ({
  produceDate: row.produceDate ?? null,
  expirationDate: row.expirationDate ?? null,
  qualityGuaranteePeriod: row.qualityGuaranteePeriod ?? null,
  qualityGuaranteePeriodUnit: row.qualityGuaranteePeriodUnit ?? null,
  warehousingDate: row.warehousingDate ?? null,
});

export function withPlace(taken: Taken, place: TakenPlace | undefined, stock: number | undefined): Taken {
  if (place?.id !== taken.place?.id) return { place, serials: [], stock: stock ?? 0 };
  // A chosen batch or date has its own stock. Don't replace it with the stock of the whole place.
  return taken.batch || taken.dates?.produceDate ? taken : { ...taken, stock };
}

export function withBatch(taken: Taken, batch: TakenBatch | undefined, stock: number | undefined): Taken {
  if (batch?.id === taken.batch?.id) return { ...taken, stock };
  return { place: taken.place, batch, serials: [], stock: stock ?? 0 };
}

/** Dates belong to one stock row. It becomes the batch of the line, also for a product without batches. */
export const withDates = (taken: Taken, row: TakenBatch, dates: ShelfDates, stock: number): Taken => ({
  ...withBatch(taken, row, stock),
  dates,
});

export const withoutDates = ({ dates: _, ...taken }: Taken): Taken => taken;

export type TakingStep = 'batch' | 'dates' | 'serials';

/** What the user must choose before this step. Undefined if nothing is missing. */
export function missingBefore(
  step: TakingStep,
  line: ManagedLine,
  { place, batch, dates }: Taken,
  needsPlace = true,
) {
  if (needsPlace && !place) return 'place';
  if (step !== 'batch' && hasBatches(line) && !batch) return 'batch';
  if (step === 'serials' && hasShelfLife(line) && !dates?.produceDate) return 'dates';
  return undefined;
}

/** Documents store a batch as one text: the id of the stock row, "&" and the batch number. */
export const batchEntry = ({ id, no }: TakenBatch) => (id === no ? no : `${id}&${no}`);

/** An entry without "&" is both the id and the number. `batchEntry` writes it back as it was. */
export function batchOfEntry(entry: string): TakenBatch {
  const at = entry.indexOf('&');
  return at < 0 ? { id: entry, no: entry } : { id: entry.slice(0, at), no: entry.slice(at + 1) };
}

/**
 * The batch entries of a line, once the user has chosen `batch`. A line that was made elsewhere can have several.
 * They stay as long as the first one does.
 */
export function chosenBatches(entries: string[], batch: TakenBatch | undefined) {
  if (!batch) return [];
  const [first] = entries;
  return first !== undefined && batchOfEntry(first).id === batch.id ? entries : [batchEntry(batch)];
}

/** The numbers of some batch entries, as they are shown. */
export const batchNumbers = (entries: readonly string[]) =>
  entries.map(entry => batchOfEntry(entry).no).join('、');

/** How the serial numbers of a line with several batches are asked for. */
export const inSeveralBatches = (entries: readonly string[]) =>
  entries.length > 1 ? { batchNos: entries.map(entry => batchOfEntry(entry).no), stockId: null } : {};
