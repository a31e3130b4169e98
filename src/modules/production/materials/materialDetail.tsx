/*
 * Builds the detail page of any material document from its `MaterialKind`. The kind supplies the
 * path, the fields of the first tab, the quantities and the batch values, so the code has few
 * branches per document. The loaded document passes through `tab`, which handles a missing one,
 * and each of its lines passes through `rowOf`, which prepares it for `ProductRows`.
 */
import type { ReactNode } from 'react';
import { showDate } from '#/core/format/dates';
import { formatDouble } from '#/core/format/formats';
import { toast } from '#/core/notices';
import { detailPage } from '#/kit/detail/detailPage';
import { Fields } from '#/kit/detail/Fields';
import { callRoute, type Route } from '#/kit/document/callRoute';
import { BusinessAttachmentSection } from '#/kit/files/BusinessAttachmentSection';
import { SequenceNoInfoPage } from '#/modules/production/pages';
import { mesFiles } from '#/modules/production/shared/mesFiles';
import { ProductRows } from '#/modules/production/shared/ProductRow';
import { unreadableAs } from '#/modules/production/shared/unreadableAs';
import { push } from '#/stack';
import { Empty } from '#/ui/page/Empty';
import type { MaterialKind } from './MaterialKind';
import {
  MesStorageDetailResponseModel as Document,
  type MesStorageDetailProduct as Line,
} from './records/materialDocuments';

/** "10/4". A tap says what the figures mean. */
function Quantities({ line, kind }: { line: Line; kind: MaterialKind }) {
  // A missing quantity keeps its place as '--', so the order of the figures still matches their
  // labels: 10 and nothing give "10/--".
  const figures = kind.quantities.map(([label, key]) => [label, formatDouble(line[key]) ?? '--']);
  // With an apply's two quantities this reads "申请入库数量：10，已入库数量：--，辅助单位：--". It is also the
  // button's spoken label, since the bare figures explain nothing.
  const meaning = [...figures, ['辅助单位', line.auxiliaryUnitName || '--']]
    .map(pair => pair.join('：'))
    .join('，');
  return (
    <button aria-label={meaning} className="roomy pressable text-right" onClick={() => toast(meaning)}>
      {figures.map(([, figure]) => figure).join('/')}
    </button>
  );
}

/**
 * Blank text gives a falsy value in place of a label. Other text is kept as it came, untrimmed.
 */
const named = (name: string, text: string | null | undefined) => text?.trim() && { name, text };

/**
 * The server's text comes first, then the word at the number's index: `qualifiedType` 1 without a
 * text gives '返工品'. A missing number becomes -1, which no array holds, so no label is made. `lot`
 * 'batch' adds just the batch number, 'all' adds the production date and serial numbers too, and
 * without `lot` none of them appear.
 */
const rowOf = (line: Line, kind: MaterialKind) => ({
  name: line.productName || '--',
  productId: line.productId,
  code: line.productCode,
  labels: [
    line.productId ? line.productCode : named('产品编码', line.productCode),
    named('规格型号', line.specification),
    named('辅助属性', line.auxiliaryAttributeName),
    named('辅助单位', line.auxiliaryUnitName),
  ],
  moreLabels: [
    named('合格特性', line.qualifiedTypeText || ['合格品', '返工品', '报废品'][line.qualifiedType ?? -1]),
    named('库存类型', line.stockTypeText || ['物料', '产出品'][line.stockType ?? -1]),
    kind.lot === 'all' && named('生产日期', showDate(line.produceDate)),
    kind.lot && named('批次号', line.batchNo),
    kind.lot === 'all' &&
      line.sequenceNo.length > 0 && {
        text: `序列号（${line.sequenceNo.length}）`,
        open: () => push(SequenceNoInfoPage, { sequenceNos: line.sequenceNo }),
      },
  ],
  figure: <Quantities line={line} kind={kind} />,
});

/**
 * Lets each tab's `draw` rely on a document, since an empty answer is caught here.
 */
const tab = (title: string, draw: (document: Document) => ReactNode) => ({
  title,
  draw: (document: Document | null) => (document ? draw(document) : <Empty text="暂无单据详情" />),
});

export const materialDetail = (kind: MaterialKind) =>
  detailPage<Document | null, { id: string }>({
    title: `${kind.title}详情`,
    // The joined path is a plain string to TypeScript, hence the cast. `callRoute` gets the id
    // separately because the path still contains "{id}".
    load: ({ id }, signal) =>
      callRoute(`GET ${kind.service}${kind.paths.load}` as Route, { id, as: Document, signal }).catch(
        unreadableAs('详情加载失败，请重试'),
      ),
    tabs: () => [
      tab(kind.isApply ? '申请信息' : '单据信息', document => <Fields of={document} fields={kind.fields} />),
      tab('物料信息', ({ products }) =>
        products.length ? (
          <ProductRows rows={products}>{line => rowOf(line, kind)}</ProductRows>
        ) : (
          <Empty text="暂无物料" />
        ),
      ),
      tab('附件信息', ({ attachments }) => (
        <BusinessAttachmentSection value={attachments} blobFileType={kind.fileType} blobConfig={mesFiles} />
      )),
    ],
  });
