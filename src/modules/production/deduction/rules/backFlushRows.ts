import { words } from '#/core/words';
import type { DeductionHead, DeductionKind } from '#/modules/production/deduction/Deduction';
import type {
  BackFlushRow,
  MaterialLine,
  ProposedPlace,
} from '#/modules/production/deduction/records/deductionLines';
import {
  basicQuantity,
  batchOfEntry,
  hasSerials,
  quantityOfSerials,
  type StockMapping,
  shelfDatesOf,
  stockInUnit,
  type Taken,
} from '#/modules/stock';
import { outboundOf } from './usage';

/** The server knows the quantity under two spellings, and the basic quantity under two names. */
export const quantitiesOf = (
  row: MaterialLine | BackFlushRow,
  quantity: number,
  basic = basicQuantity(quantity, row.conversionRate || 1),
) => ({
  outBoundQuantity: quantity,
  outboundQuantity: quantity,
  basicUnitQuantity: basic,
  auxiliaryUnitQuantity: basic,
});

/** Limits a quantity to the stock, which is in basic units. A stock of 0 means no limit. */
const cappedBy = (stock: number, quantity: number, rate: number | null | undefined) =>
  stock > 0 ? Math.min(quantity, stockInUnit(stock, rate)) : quantity;

/** A row that takes the computed usage of a material from the proposed place. */
export function newBackFlushRow(
  kind: DeductionKind,
  material: MaterialLine,
  { projectNo = null, orderNo = null }: DeductionHead,
  places: readonly ProposedPlace[],
): BackFlushRow {
  const { id = null, productId = null, skuId = null, conversionRate } = material;
  const proposed = places.find(place => place.skuId === skuId);
  const place = proposed?.warehouseLocationId ? proposed : undefined;
  const stock = place?.availableStockCount ?? 0;
  const usage = hasSerials(material) ? 0 : (material.cacheRealityMaterialQuantity ?? 0);
  return {
    ...material,
    ...quantitiesOf(material, cappedBy(stock, usage, conversionRate)),
    id,
    productId,
    skuId,
    warehouseLocationId: place?.warehouseLocationId ?? null,
    warehouseLocationName: place?.warehouseLocationName ?? '',
    ...(place && { availableInventory: stock }),
    batchNo: '',
    batchId: null,
    ...datesOf({}, kind.noDate),
    [kind.rowSerials]: [],
    sequenceNo: [],
    projectNo,
    orderNo,
    auxiliaryUnitId: material.basicUnitId,
    auxiliaryUnitName: material.basicUnitName,
  };
}

const datesOf = ({ dates }: Partial<Taken>, none: '' | null) => ({
  produceDate: dates?.produceDate ?? none,
  expirationDate: dates?.expirationDate ?? none,
  qualityGuaranteePeriod: dates?.qualityGuaranteePeriod ?? none,
  qualityGuaranteePeriodUnit: dates?.qualityGuaranteePeriodUnit ?? none,
});

/** A saved row may hold its batch as a list of entries. */
export const batchNoOf = ({ batchNo }: BackFlushRow) =>
  Array.isArray(batchNo) ? batchNo.map(entry => batchOfEntry(entry).no).join('') : (batchNo ?? '');

/** A saved row may name its place in a list. */
const placeNameOf = ({ warehouseLocations, warehouseLocationName }: BackFlushRow) =>
  warehouseLocations?.map(place => place.warehouseLocationName ?? '').join('') || warehouseLocationName || '';

export function backFlushMapping({ rowSerials }: DeductionKind): StockMapping<BackFlushRow> {
  const read = (row: BackFlushRow): Taken => ({
    place: row.warehouseLocationId ? { id: row.warehouseLocationId, name: placeNameOf(row) } : undefined,
    batch: batchNoOf(row) ? { id: row.batchId ?? '', no: batchNoOf(row) } : undefined,
    dates: row.produceDate ? shelfDatesOf(row) : undefined,
    serials: (row[rowSerials] ?? []).map(serial => ({
      sequenceNo: serial.sequenceNo ?? '',
      id: serial.warehouseStockSerialNumberId,
    })),
  });

  function write(row: BackFlushRow, taken: Taken): Partial<BackFlushRow> {
    const { place, batch, serials, stock = 0 } = taken;
    const quantities = hasSerials(row)
      ? quantitiesOf(row, quantityOfSerials(serials.length, row.conversionRate), serials.length)
      : quantitiesOf(row, cappedBy(stock, outboundOf(row), row.conversionRate));
    return {
      ...quantities,
      ...(stock > 0 && { availableInventory: stock }),
      warehouseLocationId: place?.id ?? null,
      warehouseLocationName: place?.name ?? '',
      ...(row.warehouseLocations && place?.id !== row.warehouseLocationId && { warehouseLocations: [] }),
      batchNo: batch?.no ?? '',
      batchId: (batch?.no && batch.id) || null,
      ...datesOf(taken, ''),
      [rowSerials]: serials.map(({ sequenceNo, id }) => ({
        sequenceNo,
        warehouseStockSerialNumberId: id ?? null,
      })),
      sequenceNo: serials.map(({ sequenceNo }) => sequenceNo),
    };
  }
  return { read, write };
}

/** A process report sends all keys of its rows. */
export const processBackFlushBody = (rows: readonly BackFlushRow[]) =>
  rows.map((row, index) => ({ ...row, sort: index + 1 }));

const ORDER_ROW_KEYS = [
  ...words('workOrderReportWorkMaterialRelationId productId productCode skuId skuCode skuName'),
  ...words('warehouseLocationId warehouseLocationName batchNo availableInventory projectNo orderNo remark'),
  ...words('produceDate expirationDate qualityGuaranteePeriodUnit qualityGuaranteePeriod'),
  ...words('outBoundQuantity basicUnitId basicUnitName basicUnitQuantity conversionRate'),
  ...words('auxiliaryUnitId auxiliaryUnitName auxiliaryUnitQuantity'),
];

/** A work-order report sends only some keys of its rows. */
export const orderBackFlushBody = (rows: readonly BackFlushRow[]) =>
  rows.map((row, index) => ({
    sort: index + 1,
    ...Object.fromEntries(ORDER_ROW_KEYS.map(key => [key, row[key] ?? null])),
    workOrderReportWorkBackFlushMaterialSeqNos: row.workOrderReportWorkBackFlushMaterialSeqNos ?? [],
    ...(row.workOrderReportWorkId && { workOrderReportWorkId: row.workOrderReportWorkId }),
  }));
