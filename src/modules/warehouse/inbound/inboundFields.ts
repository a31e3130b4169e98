import { compare } from '#/core/decimal';
import { formatReal } from '#/core/formats';
import type { Field } from '#/kit/detail/Field';
import type { DocumentRoutes } from '#/kit/document/definition';
import type { FormField } from '#/kit/form/fields';
import { hasSerials, lineMeasure, withUnit } from '#/modules/stock';
import type { InboundPartner, ShownInboundLine } from './InboundWay';
import type { InboundHead } from './records/documents';
import type { InboundLineCore } from './records/lines';
import type { ReceivedLine } from './rules/receivedLines';

// Parts from which an `InboundWay` is put together.

export const fromSupplier: InboundPartner = {
  shown: [['供应商', 'supplierName']],
  rows: [{ kind: 'shown', label: '供应商', key: 'supplierName', hint: '供应商', must: '请选择供应商' }],
  keys: ['supplierId', 'supplierName'],
};

/** The user can't fill in such a row, so an apply without a value there does not stop the order. */
const unitRow = (label: string, key: 'checkUnitTypeText' | 'checkUnitName'): FormField<InboundHead> => ({
  kind: 'shown',
  label,
  key,
  hint: label,
  must: head => (!head.sourceNo || head[key]) && `请选择${label}`,
});

export const fromAccountingUnit: InboundPartner = {
  shown: [
    ['核算类型', 'checkUnitTypeText'],
    ['核算单位', 'checkUnitName'],
  ],
  rows: [unitRow('核算类型', 'checkUnitTypeText'), unitRow('核算单位', 'checkUnitName')],
  keys: ['checkUnitType', 'checkUnitId', 'checkUnitName'],
};

export const usualOrderRoutes = (orders: `/${string}/`): DocumentRoutes => ({
  list: `${orders}paged`,
  load: `GET ${orders}detail/{id}`,
  create: `POST ${orders}`,
  update: `PUT ${orders}{id}`,
  review: `PUT ${orders}toExamine`,
  unreview: `PUT ${orders}counterReview`,
  remove: `DELETE ${orders}{id}`,
});

/** Whether less has been ordered than was applied for. */
export const hasRest = (apply: InboundHead, ordered: number | null) =>
  compare(ordered, apply.applyWarehousingQuantity) < 0;

/** 辅助属性. Each kind of line has it under one of two keys. */
export const attributesOfLine = (line: ShownInboundLine) =>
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

/** The records of other and of outsourced goods know no gifts. */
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

/** All that the form shows of a line whose units have a fixed rate. `own` stands after the product. */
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

/** The quantity row of such a line. Each kind adds its limit and what follows. */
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
