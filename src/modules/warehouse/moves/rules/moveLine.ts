import { type Amount, fixed, plus, rounded, times } from '#/core/format/decimal';
import { only, words } from '#/core/words';
import {
  basicQuantity,
  batchOfEntry,
  chosenBatches,
  hasSerials,
  NO_SHELF_DATES,
  quantityOfSerials,
  type StockMapping,
  type StockRow,
  shelfDatesOf,
  type TakenPlace,
} from '#/modules/stock';
import type { LineUnit } from '#/modules/warehouse/documents/rules/requestLine';
import type { MoveOrderLine } from '#/modules/warehouse/moves/records/moves';

/** How many decimal places the totals have. */
const TOTAL_PLACES = 4;

/** A serial number of a line. Those of a saved order also name their batch. */
interface MovedSerial {
  sequenceNo: string | null;
  batchNo?: string | null;
}

type AlwaysThere = 'id' | 'productId' | 'skuId' | 'conversionRate' | 'batchNos' | 'moveQuantity';

/** A line of a move in its form. `availableStockCount` is in basic units, whatever the unit of the line. */
export type MoveLine = Pick<MoveOrderLine, AlwaysThere> &
  Partial<Omit<MoveOrderLine, AlwaysThere | 'sequenceNos' | 'productFeature'>> & {
    sequenceNos: readonly MovedSerial[];
    productFeature?: Partial<NonNullable<MoveOrderLine['productFeature']>> | null;
  };

/** A line for a product that the warehouse holds. It is counted in the basic unit at first. */
export const newMoveLine = (stock: StockRow): MoveLine => ({
  ...stock,
  inWarehouseLocationId: '',
  inWarehouseLocationName: '',
  outWarehouseLocationId: '',
  outWarehouseLocationName: '',
  auxiliaryUnitId: stock.basicUnitId,
  auxiliaryUnitName: stock.basicUnitName,
  // The rate of the stock may be that of another unit.
  conversionRate: 1,
  monetaryCost: stock.referenceCostPrice ?? 0,
  moveQuantity: null,
  basicUnitQuantity: 0,
  batchNos: [],
  sequenceNos: [],
  ...NO_SHELF_DATES,
});

/** The changes that give a line another product. No value of the old product stays. */
export const withOtherProduct = (line: MoveLine, stock: StockRow): Partial<MoveLine> => ({
  ...Object.fromEntries(Object.keys(line).map(key => [key, undefined])),
  ...newMoveLine(stock),
});

export const withMoveQuantity = (
  { conversionRate }: Pick<MoveLine, 'conversionRate'>,
  quantity: number | null,
) => ({
  moveQuantity: quantity,
  basicUnitQuantity: basicQuantity(quantity, conversionRate),
});

/** The quantities of a line with `count` basic units. */
const counted = (count: number, rate: number | null) => ({
  moveQuantity: count ? quantityOfSerials(count, rate) : null,
  basicUnitQuantity: count,
});

/** Changes the unit. A typed quantity keeps its number. A line with serial numbers keeps its basic quantity. */
export function withMoveUnit(line: MoveLine, unit: LineUnit): Partial<MoveLine> {
  const conversionRate = unit.convertionFactor || 1;
  return {
    auxiliaryUnitId: unit.fromUnitId,
    auxiliaryUnitName: unit.fromUnitName,
    conversionRate,
    ...(hasSerials(line)
      ? counted(line.sequenceNos.length, conversionRate)
      : withMoveQuantity({ conversionRate }, line.moveQuantity)),
  };
}

/** Sets the place that the goods go to. A new place clears the area of a saved line. */
export function withTargetPlace(line: MoveLine, place: TakenPlace | undefined): Partial<MoveLine> {
  const hasLeftArea = line.inWarehouseAreasId && place?.id !== line.inWarehouseLocationId;
  return {
    inWarehouseLocationId: place?.id ?? '',
    inWarehouseLocationName: place?.name ?? '',
    ...(hasLeftArea && { inWarehouseAreasId: null, inWarehouseAreasName: null }),
  };
}

/** Where the goods come from. */
export const moveStock: StockMapping<MoveLine> = {
  read(line) {
    const { outWarehouseLocationId: id, outWarehouseLocationName: name } = line;
    const [batch] = line.batchNos;
    return {
      place: id ? { id, name: name ?? '' } : undefined,
      batch: batch === undefined ? undefined : batchOfEntry(batch),
      dates: shelfDatesOf(line),
      serials: line.sequenceNos.map(({ sequenceNo }) => ({ sequenceNo: sequenceNo ?? '' })),
    };
  },
  write(line, { place, batch, dates, serials, stock }) {
    const hasLeftArea = line.outWarehouseAreasId && place?.id !== line.outWarehouseLocationId;
    const isFirstPlace = !!place && !line.outWarehouseLocationId;
    const known = new Map(line.sequenceNos.map(one => [one.sequenceNo, one]));
    // Serial numbers may be chosen before the place. They are cleared only when a chosen place changes.
    const sequenceNos = isFirstPlace
      ? line.sequenceNos
      : serials.map(({ sequenceNo }) => known.get(sequenceNo) ?? { sequenceNo });
    return {
      outWarehouseLocationId: place?.id ?? '',
      outWarehouseLocationName: place?.name ?? '',
      ...(hasLeftArea && { outWarehouseAreasId: null, outWarehouseAreasName: null }),
      batchNos: chosenBatches(line.batchNos, batch),
      ...(dates ?? NO_SHELF_DATES),
      sequenceNos,
      ...(stock !== undefined && { availableStockCount: stock }),
      ...(hasSerials(line)
        ? counted(sequenceNos.length, line.conversionRate)
        : batch && line.moveQuantity === null && counted(1, line.conversionRate)),
    };
  },
};

/**
 * Resets a line for another warehouse.
 * Product and quantity stay; places, batch, dates and serial numbers are cleared.
 */
export const inOtherWarehouse = (line: MoveLine): MoveLine => ({
  ...line,
  ...moveStock.write(line, { serials: [] }),
  ...withTargetPlace(line, undefined),
  availableStockCount: null,
});

export const serialsOfLines = (lines: readonly MoveLine[]) =>
  lines.flatMap(line => line.sequenceNos.map(({ sequenceNo }) => sequenceNo ?? ''));

/** The message for the first line that repeats a serial number. */
export function repeatedMoveSerial(lines: readonly MoveLine[]) {
  const seen = new Set<string>();
  for (const [index, line] of lines.entries()) {
    for (const serial of serialsOfLines([line])) {
      if (seen.has(serial)) return { message: `第${index + 1}条分录：序列号在分录行中重复`, index };
      seen.add(serial);
    }
  }
  return undefined;
}

/** The volume or the weight of a whole line. */
export const moveMeasure = (line: MoveLine, key: 'volume' | 'weight') =>
  times(line[key], line.basicUnitQuantity);

/** The sum is rounded after each line. */
const runningTotal = (amountOf: (line: MoveLine) => Amount) => (lines: readonly MoveLine[]) =>
  fixed(
    lines.reduce((total, line) => rounded(plus(total, amountOf(line)), TOTAL_PLACES), 0),
    TOTAL_PLACES,
  );

export const moveTotals = [
  [
    '合计基本数量',
    (lines: readonly MoveLine[]) => fixed(plus(...lines.map(line => line.basicUnitQuantity)), TOTAL_PLACES),
  ],
  ['合计体积', runningTotal(line => moveMeasure(line, 'volume'))],
  ['合计重量', runningTotal(line => moveMeasure(line, 'weight'))],
  ['合计移动成本', runningTotal(line => line.monetaryCost)],
] as const;

const SENT_KEYS = [
  ...words('productId skuId auxiliaryUnitId basicUnitId basicUnitQuantity conversionRate volume weight'),
  ...words(
    'monetaryCost monetaryCostText unitMonetaryCost unitMonetaryCostText laborCosts otherCosts remark',
  ),
  ...words('inWarehouseAreasId inWarehouseAreasName inWarehouseLocationId inWarehouseLocationName'),
  ...words('outWarehouseAreasId outWarehouseAreasName outWarehouseLocationId outWarehouseLocationName'),
  ...words(
    'batchNos moveQuantity produceDate qualityGuaranteePeriodUnit qualityGuaranteePeriod expirationDate',
  ),
  ...words('productCategoryId productCategory brandId brandName'),
];

/** A move sends only these keys of a line, and only those that the line has. */
export const sentMoveLine = (line: MoveLine, number: number) => ({
  number,
  ...only(line, SENT_KEYS),
  sequenceNos: line.sequenceNos.map(({ sequenceNo, batchNo }) => ({ sequenceNo, batchNo })),
});
