import { showDate } from '#/core/format/dates';
import { notice } from '#/core/notices';
import type { FormField } from '#/kit/form/fields';
import { push } from '#/stack';
import {
  SelectBatchPage,
  SelectProduceDatePage,
  SelectSerialNumberPage,
  SelectWarehouseLocationsPage,
} from './pages';
import { hasBatches, hasSerials, hasShelfLife, type ManagedLine, serialCount } from './rules/managed';
import {
  batchEntry,
  missingBefore,
  shelfDatesOf,
  type Taken,
  type TakenSerial,
  type TakingStep,
  withBatch,
  withDates,
  withoutDates,
  withPlace,
} from './rules/taking';
import type { SerialChoice } from './SelectSerialNumberPage';
import type { DatesQuery } from './stockPickers';

/** A line whose goods are taken out of the stock. */
interface StockedLine extends ManagedLine {
  id: string | null;
  productId: string | null;
  skuId: string | null;
}

/** How a kind of line stores what it takes. */
export interface StockMapping<Line> {
  read(line: Line): Taken;
  /** Also sets the available stock if `taken` has one, and the quantity of a product with serial numbers. */
  write(line: Line, taken: Taken): Partial<Line>;
}

type PickedSerials = Promise<readonly TakenSerial[] | undefined>;

export interface StockOptions<Line> {
  warehouseId: string | null;
  /** The edited document, if any. The stock that it has locked counts as available. */
  orderId?: string | null;
  /** Send the line's id only when editing. */
  hidesNewLineId?: boolean;
  /** The notice when no place is chosen yet. "请先选择库位" unless said otherwise. */
  noPlace?: string;
  /** For lines that ask for their dates in another way. */
  datesQuery?(line: Line): Partial<DatesQuery>;
  /** False if this step needs no place. A missing place is then sent as null. */
  needsPlace?(line: Line, step: TakingStep): boolean;
  /** The ids of all places of a line, where it can have several. */
  placeIds?(line: Line): readonly (string | null)[];
  /** For lines that ask for their serial numbers in another way. */
  serialsQuery?(line: Line): Partial<Pick<SerialChoice, 'batchNos' | 'stockId' | 'warehouseLocationIds'>>;
  /** Offers other ways to get serial numbers besides the picker. */
  askSerials?(line: Line, pickFromStock: () => PickedSerials): PickedSerials;
  /** Which serial numbers the picker accepts. */
  serialRules?(line: Line): Pick<SerialChoice, 'occupiedSequenceNos' | 'requireSelection' | 'refuse'>;
}

type StockRowName = 'place' | 'batch' | 'produceDate' | 'expirationDate' | 'serials';
type PickedRow<Line> = Extract<FormField<Line>, { kind: 'picked' }>;

/**
 * The rows that say from where a line is taken. A kind of line puts them among its own, and may change their texts:
 *
 *     const { place, batch } = stockRows(mapping, { warehouseId });
 *     return [{ ...place, label: '移出库位' }, batch, quantity];
 */
export function stockRows<Line extends StockedLine>(
  { read, write }: StockMapping<Line>,
  options: StockOptions<NoInfer<Line>>,
): Record<StockRowName, PickedRow<Line>> {
  const { warehouseId, orderId, hidesNewLineId, noPlace = '请先选择库位' } = options;
  const isEdit = !!orderId;
  const askFirst = { place: noPlace, batch: '请先选择批次', dates: '请先选择生产日期' };

  const query = ({ id, productId, skuId }: Line, sendsId = isEdit || !hidesNewLineId) => ({
    warehouseId,
    productId: productId ?? '',
    skuId: skuId ?? '',
    saleOutboundOrderId: orderId,
    saleOutboundOrderProductId: sendsId ? id : null,
  });

  /** Opens a picker only if the earlier steps are done. */
  const step =
    (
      name: TakingStep,
      pick: (line: Line, taken: Taken, placeId: string | null) => Promise<Taken | undefined>,
    ) =>
    async (line: Line) => {
      const taken = read(line);
      const missing = missingBefore(name, line, taken, options.needsPlace?.(line, name));
      if (missing) return void notice.info(askFirst[missing]);
      const now = await pick(line, taken, taken.place?.id ?? null);
      return now && write(line, now);
    };

  async function pickPlace(line: Line) {
    const taken = read(line);
    const { place } = taken;
    const current = place && { warehouseLocationId: place.id, warehouseLocationName: place.name };
    const row = await push(SelectWarehouseLocationsPage, { ...query(line, isEdit), current });
    if (row === undefined) return undefined;
    const now = row
      ? { id: row.warehouseLocationId ?? '', name: row.warehouseLocationName ?? '' }
      : undefined;
    return write(line, withPlace(taken, now, row?.availableStockCount ?? undefined));
  }

  const pickBatch = step('batch', async (line, taken, placeId) => {
    const current = taken.batch && { id: taken.batch.id, batchNo: taken.batch.no };
    const placeIds = options.placeIds?.(line) ?? [placeId];
    const asked = { ...query(line), warehouseLocationIds: placeIds, isEdit };
    const row = await push(SelectBatchPage, { ...asked, current });
    if (row === undefined) return undefined;
    return withBatch(taken, row ? batchOf(row) : undefined, row?.availableStockCount ?? undefined);
  });

  const pickDates = step('dates', async (line, taken, placeId) => {
    const { batch } = taken;
    const row = await push(SelectProduceDatePage, {
      ...query(line),
      warehouseLocationId: placeId,
      // Send the batch only if the product has batches. Otherwise the server would list just the last picked row.
      batchNo: batch && hasBatches(line) ? batchEntry(batch) : '',
      ...options.datesQuery?.(line),
      current: batch && { id: batch.id },
    });
    // Null: no row is marked. Clear the dates only if a row was marked before.
    if (row === null) return batch && withoutDates(taken);
    // A row that was never loaded comes back with its id only.
    if (row?.produceDate === undefined) return undefined;
    return withDates(taken, batchOf(row), shelfDatesOf(row), row.availableStockCount ?? 0);
  });

  const pickSerials = step('serials', async (line, taken, placeId) => {
    const pickFromStock = (): PickedSerials =>
      push(SelectSerialNumberPage, {
        ...query(line),
        warehouseLocationIds: options.placeIds?.(line) ?? [placeId],
        batchNos: taken.batch && hasBatches(line) ? [taken.batch.no] : [],
        stockId: taken.batch?.id,
        sequenceNos: isEdit ? taken.serials.map(({ sequenceNo }) => sequenceNo) : null,
        isEdit,
        current: taken.serials,
        ...options.serialsQuery?.(line),
        ...options.serialRules?.(line),
      });
    const serials = await (options.askSerials?.(line, pickFromStock) ?? pickFromStock());
    return serials && { ...taken, serials };
  });

  const row = (label: string, what: string) =>
    ({ kind: 'picked', label, hint: '点击选择', must: `请选择{line}${what}` }) as const;
  const dates = { isFor: hasShelfLife, pick: pickDates };
  return {
    place: { ...row('指定库位', '库位'), text: line => read(line).place?.name, pick: pickPlace },
    batch: { ...row('批次', '批次'), text: line => read(line).batch?.no, isFor: hasBatches, pick: pickBatch },
    produceDate: {
      ...row('生产日期', '生产日期'),
      ...dates,
      text: line => showDate(read(line).dates?.produceDate),
    },
    expirationDate: {
      ...row('过期日', '过期日'),
      ...dates,
      text: line => showDate(read(line).dates?.expirationDate),
    },
    serials: {
      ...row('序列号', '序列号'),
      text: line => serialCount(read(line).serials),
      isFor: hasSerials,
      pick: pickSerials,
    },
  };
}

const batchOf = ({ id, batchNo }: { id?: string | null; batchNo?: string | null }) => ({
  id: id ?? '',
  no: batchNo ?? '',
});
