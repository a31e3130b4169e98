import { showDate } from '#/core/format/dates';
import { formatReal } from '#/core/format/formats';
import { notice } from '#/core/notices';
import type { FormField } from '#/kit/form/fields';
import { lineKey } from '#/kit/form/lines';
import type { FormSection } from '#/kit/form/sections';
import { busyHere } from '#/kit/load/busyHere';
import { loadProposedPlaces } from '#/modules/production/deduction/requests';
import {
  SelectReportWorkDeliveryProductsPage,
  SelectReportWorkDeliverySequenceNoPage,
} from '#/modules/production/pages';
import { hasBatches, hasSerials, SelectWarehouseLocationsPublicPage, serialCount } from '#/modules/stock';
import { push } from '#/stack';
import { atMost, type Clean } from '#/ui/inputs/typing';
import { deliversAtConfirmation, type OrderConfirmation } from './rules/confirmation';
import {
  type DeliveryLine,
  deliverableSerials,
  delivering,
  deliveringSerials,
  newDelivery,
} from './rules/deliveries';
import { type Deliverable, deliverableKey, deliverablesOf, qualityLabel } from './rules/qualities';

const MAX_BATCH_LENGTH = 30;
const batchNumber: Clean = (text, caret) => atMost(MAX_BATCH_LENGTH)(text, caret).replace(/[^\w.-]/g, '');

/** Makes a line for each of the goods, at the place that the server proposes. */
export async function loadDeliveries(
  goods: readonly Deliverable[],
  warehouseId: string | null,
  signal?: AbortSignal,
) {
  const skuIds = goods.flatMap(({ skuId }) => skuId ?? []);
  const places = warehouseId && skuIds.length ? await loadProposedPlaces(warehouseId, skuIds, signal) : [];
  const placeOf = ({ skuId }: Deliverable) => places.find(place => place.skuId === skuId);
  return goods.map(one => newDelivery(one, placeOf(one)));
}

async function addDeliveries({
  workOrderReportWorkProducts: products,
  deliveryWarehouseId,
}: OrderConfirmation) {
  const chosen = (await push(SelectReportWorkDeliveryProductsPage, { products }))?.map(deliverableKey);
  if (!chosen?.length) return;
  const goods = deliverablesOf(products).filter(one => chosen.includes(deliverableKey(one)));
  return busyHere(loadDeliveries(goods, deliveryWarehouseId));
}

/** Any place of the warehouse: a new product lies in none of them yet. */
async function pickPlace(line: DeliveryLine, warehouseId: string | null) {
  const { skuId } = line;
  const place = await push(SelectWarehouseLocationsPublicPage, { warehouseId, skuId, isLocationLog: true });
  if (!place) return;
  return {
    warehouseLocationId: place.id,
    warehouseLocationName: place.name,
    ...(hasSerials(line) && deliveringSerials(line, [])),
  };
}

async function pickSerials(line: DeliveryLine, all: readonly DeliveryLine[], report: OrderConfirmation) {
  if (!line.warehouseLocationId) return void notice.info('请先选择库位');
  const candidates = deliverableSerials(report.workOrderReportWorkProducts, line);
  const taken = all
    .filter(other => other.skuId === line.skuId && lineKey(other) !== lineKey(line))
    .flatMap(other => other.reportWorkDeliverySequenceNos);
  const chosen = await push(SelectReportWorkDeliverySequenceNoPage, {
    candidateSeqNos: candidates,
    occupiedSeqNos: new Set(taken.map(({ sequenceNo }) => sequenceNo ?? '')),
    abnormalSeqNos: report.rejectedSerials,
    current: line.reportWorkDeliverySequenceNos,
  });
  if (!chosen) return;
  const numbers = new Set(chosen.map(({ sequenceNo }) => sequenceNo));
  const serials = candidates.filter(({ sequenceNo }) => numbers.has(sequenceNo));
  return deliveringSerials(line, serials);
}

const rows = (
  report: OrderConfirmation,
  allLines: () => readonly DeliveryLine[],
): FormField<DeliveryLine>[] => [
  {
    kind: 'quantity',
    label: '入库数量',
    key: 'deliveryQuantity',
    hint: '请输入',
    hasStar: true,
    isFor: line => !hasSerials(line),
    unit: line => line.unitName,
    follow: delivering,
  },
  {
    kind: 'picked',
    label: '指定库位',
    key: 'warehouseLocationName',
    hint: '点击选择',
    hasStar: true,
    pick: line => pickPlace(line, report.deliveryWarehouseId),
  },
  {
    kind: 'text',
    label: '批次',
    key: 'batchNo',
    hint: '请输入批次',
    hasStar: true,
    isFor: hasBatches,
    clean: batchNumber,
  },
  { kind: 'shown', label: '生产日期', hint: '--', text: line => showDate(line.produceDate) },
  { kind: 'shown', label: '到期日', hint: '--', key: 'expirationDate' },
  {
    kind: 'picked',
    label: '序列号',
    hint: '点击选择',
    hasStar: true,
    isFor: hasSerials,
    text: line => serialCount(line.reportWorkDeliverySequenceNos),
    pick: line => pickSerials(line, allLines(), report),
  },
  { kind: 'text', label: '备注', key: 'remark', hint: '请输入', limit: 500 },
];

export const deliverySection: FormSection<OrderConfirmation, {}> = {
  title: '交货信息',
  isShown: deliversAtConfirmation,
  lines: 'reportWorkDeliveryDetails',
  name: '交货分录',
  subject: line => `（${qualityLabel(line)}）${line.productName ?? ''}`,
  add: addDeliveries,
  addText: '选择交货信息',
  emptyText: '暂无数据',
  info: [
    ['产品编码', 'productCode'],
    ['产品名称', 'productName'],
    ['条形码', 'barcode'],
    ['规格型号', 'specification'],
    ['产品类别', line => line.productCategory ?? line.categoryName],
    ['品牌', 'brandName'],
    ['辅助属性', 'skuName'],
    ['SKU编码', 'skuCode'],
    ['是否赠品/备品', line => (line.isGift ? '是' : '否')],
    ['保质期', 'qualityGuaranteePeriod'],
    ['保质期单位', 'qualityGuaranteePeriodUnit'],
    ['辅助单位数量', 'basicUnitQuantity', formatReal],
    ['辅助单位', 'basicUnitName'],
    ['基本单位数量', 'basicUnitQuantity', formatReal],
    ['基本单位', 'basicUnitName'],
    ['换算率', 'conversionRate', formatReal],
    ['合格特性', qualityLabel],
  ],
  fields: rows,
};
