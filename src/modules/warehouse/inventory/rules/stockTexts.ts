import { formatDate, showDate, showDateTime } from '#/core/format/dates';
import { formatDouble, formatReal } from '#/core/format/formats';
import type { StockItem, StockReportItem } from '#/modules/stock';

/** One value of a detail page that is also copied as a text. */
export type StockValue<Row> = readonly [
  label: string,
  value: (row: Row) => string | null | undefined,
  copy?: 'copy',
];

/** The statistics put "所属" before the names of places. */
const sharedValues = (before: '' | '所属'): StockValue<StockItem | StockReportItem>[] => [
  ['产品编码', row => row.productCode, 'copy'],
  ['产品名称', row => row.productName, 'copy'],
  ['规格型号', row => row.specification, 'copy'],
  ['辅助属性', row => row.auxiliaryAttributeName, 'copy'],
  ['SKU编码', row => row.skuCode, 'copy'],
  ['条形码', row => row.barcode, 'copy'],
  [`${before}仓库`, row => row.warehouseName],
  [`${before}库区`, row => row.warehouseAreaName],
  [`${before}库位`, row => row.warehouseLocationName],
  ['批次号', row => row.batchNo, 'copy'],
  ['序列号数量', row => String(row.serialNumbers ?? 0)],
  ['基本单位', row => row.basicUnitName],
  ['可用库存', row => formatReal(row.availableStockCount ?? 0)],
];

export const stockItemValues: readonly StockValue<StockItem>[] = [
  ...sharedValues(''),
  ['入库日期', row => showDate(row.warehousingDate)],
];

export const stockReportValues: readonly StockValue<StockReportItem>[] = [
  ...sharedValues('所属'),
  ['生产日期', row => showDate(row.produceDate)],
  ['到期日', row => showDate(row.expirationDate)],
];

/** What "复制全部" puts on the clipboard. */
export const stockAsText = <Row>(row: Row, values: readonly StockValue<Row>[]) =>
  values.map(([label, value]) => `${label}: ${value(row) ?? '--'}\n`).join('');

/** A cost in the movement log. Shows the server's text if there is one, or else the number. */
export const loggedCost = (text: string | null | undefined, cost: number | null | undefined) =>
  text || formatDouble(cost);

/** The time of a movement comes as a text or as milliseconds. */
export function loggedTime(time: unknown): string | undefined {
  if (typeof time === 'number') return formatDate(new Date(time), 'yyyy-MM-dd HH:mm:ss');
  return typeof time === 'string' ? showDateTime(time) : undefined;
}
