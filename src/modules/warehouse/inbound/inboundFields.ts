import { showDate } from '#/core/format/dates';
import { formatReal } from '#/core/format/formats';
import type { Field } from '#/kit/detail/Field';
import { handledBy } from '#/kit/document/handledBy';
import { type EnteringLine, hasSerials, lineMeasure, withUnit } from '#/modules/stock';
import { handlerDepKeys } from '#/modules/warehouse/documents/warehouseDocuments';
import type { InboundHead } from './records/documents';
import type { InboundLineCore } from './records/lines';
import type { ReceivedLine } from './rules/receivedLines';

// Fields and rows that several inbound kinds use.

export type InboundHeadFields = readonly Field<InboundHead>[];

export type InboundHandlerKey = `handler${string}` & keyof InboundHead;
export type InboundHandler = ReturnType<typeof handledBy<InboundHandlerKey>>;

export const inboundHandler = handledBy<InboundHandlerKey>(handlerDepKeys);

/** The rows 入库日期, 入库单号, 经办人 and 经办部门. */
export const inboundHeadRows = (handler: InboundHandler) =>
  [
    {
      kind: 'date',
      label: '入库日期',
      key: 'warehousingDate',
      hint: '请选择入库日期',
      must: '请选择入库日期',
    },
    {
      kind: 'text',
      label: '入库单号',
      key: 'no',
      must: '请输入入库单号',
      isFor: ({ isNew }: { isNew: boolean }) => isNew,
    },
    handler.userRow,
    handler.departmentRow,
  ] as const;

export const inboundSupplierRow = {
  kind: 'shown',
  label: '供应商',
  key: 'supplierName',
  hint: '供应商',
  must: '请选择供应商',
} as const;

export const inboundWarehouseRow = {
  kind: 'shown',
  label: '指定仓库',
  key: 'warehouseName',
  hint: '本次入库指定的仓库',
  must: '请选择指定仓库',
} as const;

export const basicUnitFields = [
  ['基本单位', 'basicUnitName'],
  ['基本单位数量', 'basicUnitQuantity', formatReal],
] as const;

/** The place, the batch and the dates of a line on the detail page of an order. */
export const receivedFields = [
  ['指定库位', 'warehouseLocationName'],
  ['批次号', 'batchNo'],
  ['序列号', ({ sequenceNos }: Pick<EnteringLine, 'sequenceNos'>) => sequenceNos.length || undefined],
  ['生产日期', 'produceDate', showDate],
  ['到期日', 'expirationDate', showDate],
] as const;

/** The lines of an apply and of its order can have different keys for 辅助属性. A form shows both kinds of line. */
const attributesOfLine = (line: Partial<Record<'auxiliaryAttributeName' | 'skuName', string | null>>) =>
  line.auxiliaryAttributeName || line.skuName || null;

/** The first values of a line in the form. */
export const productInfo = [
  ['产品编码', 'productCode'],
  ['产品名称', 'productName'],
  ['规格型号', 'specification'],
  ['产品类别', 'productCategory'],
  ['品牌', 'brandName'],
  ['辅助属性', attributesOfLine],
  ['SKU编码', 'skuCode'],
] as const;

export const giftInfo = [
  '是否增品/备品',
  ({ isGift }: { isGift?: boolean | null }) => (isGift ? '是' : '否'),
] as const;

/** Other and outsourced goods have no `isGift`, so they always show 否. */
export const noGiftInfo = [giftInfo[0], () => '否'] as const;

/** Only outsourced production has the period as a number. */
const shelfLifePeriod = ({ qualityGuaranteePeriod: period }: Pick<ReceivedLine, 'qualityGuaranteePeriod'>) =>
  typeof period === 'number' ? formatReal(period) : period;

export const shelfLifeInfo = [
  ['保质期单位', 'qualityGuaranteePeriodUnit'],
  ['保质期', shelfLifePeriod],
] as const;

/** The last values of a line in the form. */
export const measuresInfo = [
  ['入库产品体积', (line: InboundLineCore) => formatReal(lineMeasure(line.basicUnitQuantity, line.volume))],
  ['入库产品重量', (line: InboundLineCore) => formatReal(lineMeasure(line.basicUnitQuantity, line.weight))],
] as const;

/** The `info` of a line whose units have a fixed rate. The fields in `own` come after the product. */
export const receivedInfo = (...own: Field<ReceivedLine>[]): Field<ReceivedLine>[] => [
  ...productInfo,
  ...own,
  ...shelfLifeInfo,
  ['辅助单位', 'auxiliaryUnitName'],
  ['辅助单位数量', line => withUnit(line.warehousingQuantity, line.auxiliaryUnitName)],
  ['基本单位', 'basicUnitName'],
  ['基本单位数量', line => withUnit(line.basicUnitQuantity, line.basicUnitName)],
  ['换算率', 'conversionRate', formatReal],
  ...measuresInfo,
];

/** The quantity row of a line with a fixed rate. Each kind adds `limit` and `follow`. */
export const receivedQuantityRow = {
  kind: 'quantity',
  label: '入库数量',
  key: 'warehousingQuantity',
  must: '请输入{line}入库数量',
  unit: (line: ReceivedLine) => line.auxiliaryUnitName,
  places: 2,
  shownPlaces: 4,
  isFor: (line: ReceivedLine) => !hasSerials(line),
} as const;
