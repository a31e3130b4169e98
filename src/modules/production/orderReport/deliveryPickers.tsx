import type { ComponentProps } from 'react';
import { amountOf } from '#/core/format/decimal';
import { formatReal } from '#/core/format/formats';
import { localRows } from '#/kit/list/localRows';
import { manyPicker } from '#/kit/list/PickerPage';
import { recordCard } from '#/kit/list/recordCard';
import type * as pages from '#/modules/production/pages';
import type { OrderOutput, OutputSerial } from './records/orderReportForm';
import { type Deliverable, deliverableKey, deliverablesOf, qualityLabel } from './rules/qualities';

type Products = { products: readonly OrderOutput[] };

export const DeliveryProductPicker = manyPicker<Deliverable, Products>({
  title: '选择交货信息',
  search: { hint: '请输入产品名称或产品编码', live: true },
  load: localRows(
    ({ products }: Products) => deliverablesOf(products),
    ({ productCode, productName }) => [productCode, productName],
    { countsHidden: true },
  ),
  keyOf: deliverableKey,
  Card: recordCard<Deliverable>({
    title: ({ productCode }) => productCode,
    fields: [
      ['合格特性', qualityLabel],
      ['产品名称', 'productName'],
      ['规格型号', 'specification'],
      ['辅助属性', 'skuName'],
      ['SKU编码', 'skuCode'],
      ['入库数量', ({ deliveryQuantity }) => formatReal(amountOf(deliveryQuantity))],
    ],
  }),
  emptyText: '无可交货的产品',
});

type Serials = Omit<ComponentProps<typeof pages.SelectReportWorkDeliverySequenceNoPage>, 'current'>;

/** Why a serial number can't be chosen. */
function obstacleOf({ sequenceNo }: OutputSerial, { abnormalSeqNos, occupiedSeqNos }: Serials) {
  if (abnormalSeqNos.has(sequenceNo ?? '')) return { text: '异常序列号', look: 'text-danger' };
  if (occupiedSeqNos.has(sequenceNo ?? '')) return { text: '已被占用', look: 'text-soft' };
}

export const DeliverySerialPicker = manyPicker<OutputSerial, Serials>(
  {
    title: '选择序列号',
    load: localRows(
      ({ candidateSeqNos }: Serials) => candidateSeqNos,
      () => [],
    ),
    keyOf: ({ sequenceNo }) => sequenceNo,
    Card({ row, args }) {
      const obstacle = obstacleOf(row, args);
      return (
        <div className={`flex items-center justify-between gap-10 ${obstacle?.look ?? ''}`}>
          <span className="min-w-0">{row.sequenceNo}</span>
          {obstacle && <span className="shrink-0 text-12">{obstacle.text}</span>}
        </div>
      );
    },
    emptyText: '无可选择的序列号',
  },
  { canChoose: (row, args) => !obstacleOf(row, args) },
);
