import { fixed } from '#/core/format/decimal';
import { formatReal } from '#/core/format/formats';
import { pickOne } from '#/kit/choices/pickOne';
import type { Field } from '#/kit/detail/Field';
import type { FormField } from '#/kit/form/fields';
import { type ProductAndSkuItem, SelectManyProductsPage, scanRawCode } from '#/modules/stock';
import { push } from '#/stack';
import {
  type CatalogueLine,
  countedIn,
  exactBasicQuantity,
  type MeasuredLine,
  type RequestLine,
  sumsOfLines,
  unitsOfLine,
} from './rules/requestLine';

// The lines of an apply that is made in this app.

/** `add` and `scan` of lines that are chosen from the catalogue. `lineOfProduct` gives most values of a line. */
export function fromCatalogue<Line>(lineOf: (product: ProductAndSkuItem) => Line) {
  const choose = async (initialSearchText?: string) =>
    (await push(SelectManyProductsPage, { initialSearchText }))?.map(lineOf);
  return {
    add: () => choose(),
    async scan() {
      const code = await scanRawCode();
      return code ? choose(code) : undefined;
    },
  };
}

/** The `info` of a line from the catalogue. */
export const catalogueInfo: readonly Field<CatalogueLine>[] = [
  ['产品编码', 'productCode'],
  ['产品名称', 'productName'],
  ['规格型号', 'specification'],
  ['辅助属性', 'auxiliaryAttributeName'],
  ['SKU编码', 'skuCode'],
  ['基本单位', 'basicUnitName'],
  ['基本单位数量', 'basicUnitQuantity', formatReal],
];

interface RequestedQuantity<Key, Line> {
  /** The label of the quantity, such as "出库数量". `key` is its key in the line. */
  label: string;
  key: Key;
  /** How many decimal places can be typed. */
  places: number;
  /** The row refuses a larger quantity. */
  max?: number;
  /** The quantity in basic units. Not rounded by default. */
  basic?(quantity: number, rate: number | null): number | null;
  /** What else follows from a new quantity or unit. It gets the changed line. */
  follow?(line: Line, changed: 'quantity' | 'unit'): Partial<Line>;
}

/** The quantity row and the row 辅助单位. When the unit changes, the typed number stays. */
export function requestRows<Key extends string, Line extends RequestLine & Record<Key, number | null>>(
  options: RequestedQuantity<Key, Line>,
): FormField<Line>[] {
  const { label, key, places, max, basic = exactBasicQuantity, follow } = options;

  function recounted(line: Line, changed: 'quantity' | 'unit'): Partial<Line> {
    const quantity = line[key];
    const basicUnitQuantity = quantity === null ? null : basic(quantity, line.conversionRate);
    return { basicUnitQuantity, ...follow?.({ ...line, basicUnitQuantity }, changed) } as Partial<Line>;
  }

  const quantityRow = {
    kind: 'quantity',
    label,
    key,
    must: `请输入{line}有效的${label}`,
    places,
    shownPlaces: 4,
    unit: (line: Line) => line.auxiliaryUnitName,
    limit: () => ({ max, keepsOld: true }),
    follow: (line: Line, typed: number | null) => recounted({ ...line, [key]: typed }, 'quantity'),
  };
  const unitRow = {
    kind: 'picked',
    label: '辅助单位',
    key: 'auxiliaryUnitName',
    hint: '点击选择',
    async pick(line: Line) {
      const unit = await pickOne(
        '选择辅助单位',
        unitsOfLine(line),
        ({ fromUnitName }) => fromUnitName ?? '',
        ({ fromUnitId }) => fromUnitId === line.auxiliaryUnitId,
      );
      const counted = unit && countedIn(line, unit);
      return counted && { ...counted, ...recounted({ ...line, ...counted }, 'unit') };
    },
  };
  // The compiler can't check these keys, because `Line` is generic.
  return [quantityRow, unitRow] as unknown as FormField<Line>[];
}

/** The `totals` of lines. The labels begin with `purpose`, such as "调拨". */
export function requestTotals(purpose: string) {
  const total = (label: string, sum: keyof ReturnType<typeof sumsOfLines>) =>
    [label, (lines: readonly MeasuredLine[]) => fixed(sumsOfLines(lines)[sum], 4)] as const;
  return [
    total('基本单位数量', 'quantity'),
    total(`${purpose}产品体积`, 'volume'),
    total(`${purpose}产品重量`, 'weight'),
    total(`${purpose}参考成本`, 'cost'),
  ];
}
