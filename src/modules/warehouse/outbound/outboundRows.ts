import { showDate } from '#/core/format/dates';
import { formatReal } from '#/core/format/formats';
import type { Field } from '#/kit/detail/Field';
import type { FormField } from '#/kit/form/fields';
import {
  batchNumbers,
  hasSerials,
  inSeveralBatches,
  lineMeasure,
  loadOnlyPlaceOf,
  type StockOptions,
  stockRows,
  withPlace,
  withUnit,
} from '#/modules/stock';
import { productFields } from '#/modules/warehouse/documents/documentFields';
import {
  mostToTake,
  type OutboundLine,
  outboundStock,
  serialsInUnit,
  withOutboundQuantity,
} from './rules/outboundLine';

// Fields and rows that all outbound orders use.

type Row = FormField<OutboundLine>;
type QuantityRow = Extract<Row, { kind: 'quantity' }>;

/** The quantity row. For a product with serial numbers, their count sets the quantity. */
export const outboundQuantityRow: QuantityRow = {
  kind: 'quantity',
  label: '出库数量',
  key: 'outboundQuantity',
  must: '请输入{line}出库数量',
  refusesZero: true,
  shownPlaces: 4,
  unit: ({ auxiliaryUnitName }) => auxiliaryUnitName,
  isFor: line => !hasSerials(line),
  follow: withOutboundQuantity,
};

export const outboundWarehouseRow = {
  kind: 'shown',
  label: '指定仓库',
  key: 'warehouseName',
  hint: '本次出库指定的仓库',
  hasStar: true,
} as const;

/** The rows 指定库位, 批次, 生产日期, 过期日 and 序列号. */
export function outboundStockRows(options: StockOptions<OutboundLine>, mapping = outboundStock): Row[] {
  const { place, batch, ...others } = stockRows(mapping, {
    placeIds: line => line.warehouseLocations.map(({ id }) => id),
    serialsQuery: ({ batchNo }) => inSeveralBatches(batchNo),
    serialRules: line => ({
      refuse: count => serialsInUnit(count, line) > mostToTake(line) && '不得大于待下单数量或者可用库存',
    }),
    ...options,
  });
  return [
    { ...place, text: placeNames },
    { ...batch, text: ({ batchNo }) => batchNumbers(batchNo) },
    ...Object.values(others),
  ];
}

const placeNames = ({ warehouseLocations: places }: OutboundLine) =>
  places.map(({ warehouseLocationName: name }) => name).join('、');

/** Where a new line is taken from, if its goods lie in one place only. */
export async function onlyPlaceForLine(line: OutboundLine, mapping = outboundStock) {
  const found = await loadOnlyPlaceOf(line, line.warehouseId ?? null);
  if (!found) return undefined;
  const place = { id: found.warehouseLocationId ?? '', name: found.warehouseLocationName ?? '' };
  return mapping.write(line, withPlace({ serials: [] }, place, found.availableStockCount ?? 0));
}

/** The fields that a form can show above the rows of a line. Each kind chooses some with `outboundInfo`. */
const info = {
  '是否增品/备品': ({ isGift }) => (isGift ? '是' : '否'),
  待下单数量: line => withUnit(line.waitOrderQuantity, line.auxiliaryUnitName),
  待出库数量: line => withUnit(line.waitOutQuantity, line.auxiliaryUnitName),
  已出库数量: line => withUnit(line.alreadyOutQuantity, line.auxiliaryUnitName),
  可用库存: line => withUnit(line.availableStockCount, line.auxiliaryUnitName),
  产品编码: line => line.productCode,
  产品名称: line => line.productName,
  条形码: line => line.barcode,
  规格型号: line => line.specification,
  产品类别: line => line.productCategory,
  品牌: line => line.brandName,
  辅助属性: line => (line.productFeature?.isAuxiliaryAttributeEnabled ? line.auxiliaryAttributeName : null),
  SKU编码: line => line.skuCode,
  保质期: line => line.qualityGuaranteePeriod,
  保质期单位: line => line.qualityGuaranteePeriodUnit,
  辅助单位: line => line.auxiliaryUnitName,
  辅助单位数量: line => withUnit(line.outboundQuantity, line.auxiliaryUnitName),
  基本单位: line => line.basicUnitName,
  基本单位数量: line => withUnit(line.basicUnitQuantity, line.basicUnitName),
  换算率: line => quantity(line.conversionRate),
  出库产品体积: line => quantity(lineMeasure(line.basicUnitQuantity, line.volume)),
  出库产品重量: line => quantity(lineMeasure(line.basicUnitQuantity, line.weight)),
  出库产品成本: line => line.stockCostText,
  关联订单: line => line.crmSaleOrderNo ?? line.stockSaleOrderNo,
  关联项目: line => line.projectNo,
} satisfies Record<string, (line: OutboundLine) => string | null | undefined>;

const quantity = (value: number | null | undefined) => (value == null ? null : formatReal(value));

export const outboundInfo = (...labels: (keyof typeof info)[]): Field<OutboundLine>[] =>
  labels.map(label => [label, info[label]]);

/** The first fields on a card in the picker of an apply's lines. The card's title is the product code. */
export const offeredProductFields = [
  ['产品名称', 'productName'],
  ['规格型号', 'specification'],
  ['辅助属性', 'auxiliaryAttributeName'],
  ['SKU编码', 'skuCode'],
] as const;

/** A line on the detail page of an order. */
export const outboundLineDetail: readonly Field<OutboundLine>[] = [
  ...productFields('auxiliaryAttributeName'),
  ...outboundInfo('辅助单位数量', '基本单位', '基本单位数量'),
  ['指定库位', line => line.warehouseAreaName ?? (placeNames(line) || null)],
  ['批次号', ({ batchNo }) => batchNumbers(batchNo) || null],
  ['序列号', ({ sequenceNo }) => sequenceNo.length || null],
  ['生产日期', ({ produceDate }) => showDate(produceDate)],
  ['到期日', ({ expirationDate }) => showDate(expirationDate)],
];
