import { compare } from '#/core/decimal';
import { formatReal } from '#/core/formats';
import type { DocumentRoutes } from '#/kit/document/definition';
import { lineMeasure } from '#/modules/stock';
import type { InboundHead } from '#/modules/warehouse/records/inboundDocuments';
import type { InboundLineCore } from '#/modules/warehouse/records/inboundLines';
import type { InboundPartner } from './InboundWay';

// Parts from which an `InboundWay` is put together.

export const fromSupplier: InboundPartner = {
  shown: [['供应商', 'supplierName']],
  rows: [{ kind: 'shown', label: '供应商', key: 'supplierName', hint: '供应商', must: '请选择供应商' }],
  keys: ['supplierId', 'supplierName'],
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

/** The first values of a line in the form. */
export const productInfo = <Key extends 'auxiliaryAttributeName' | 'skuName'>(attributes: Key) =>
  [
    ['产品编码', 'productCode'],
    ['产品名称', 'productName'],
    ['规格型号', 'specification'],
    ['产品类别', 'productCategory'],
    ['品牌', 'brandName'],
    ['辅助属性', attributes],
    ['SKU编码', 'skuCode'],
  ] as const;

export const giftInfo = [
  '是否增品/备品',
  ({ isGift }: { isGift?: boolean | null }) => (isGift ? '是' : '否'),
] as const;

export const shelfLifeInfo = [
  ['保质期单位', 'qualityGuaranteePeriodUnit'],
  ['保质期', 'qualityGuaranteePeriod'],
] as const;

/** The last values of a line in the form. */
export const measuresInfo = [
  ['入库产品体积', (line: InboundLineCore) => formatReal(lineMeasure(line.basicUnitQuantity, line.volume))],
  ['入库产品重量', (line: InboundLineCore) => formatReal(lineMeasure(line.basicUnitQuantity, line.weight))],
] as const;
