import { showDate } from '#/core/format/dates';
import { Fields } from '#/kit/detail/Fields';
import type { FilterFields } from '#/kit/list/filters';
import { listPage } from '#/kit/list/ListPage';
import { recordCard } from '#/kit/list/recordCard';
import { StatusPill } from '#/kit/status/StatusPill';
import { push } from '#/stack';
import { SAMPLE_STATES, type SampleDocument, sampleDocuments } from './documents';
import {
  SampleDocumentAddPage,
  SampleDocumentEditPage,
  SampleProductPickerPage,
} from './SampleDocumentAddPage';
import { sampleWork } from './samples';

const filters = {
  status: {
    kind: 'many',
    label: '审核状态',
    options: async () => SAMPLE_STATES.map((label, value) => ({ label, value })),
  },
  wanted: {
    kind: 'picked',
    label: '产品',
    pick: current => push(SampleProductPickerPage, { current }),
    nameOf: ({ name }) => name,
  },
} satisfies FilterFields;

/** A list of documents with their states, which begins filtered. */
export const SampleDocumentListPage = listPage<SampleDocument, {}, typeof filters>({
  title: '其他入库单',
  search: { hint: '请输入入库单号搜索' },
  filters,
  startFilter: { status: [0, 1] },
  keyOf: ({ no }) => no,
  Head: () => <Fields title="本月" of={sampleDocuments} fields={[['单据数量', ({ length }) => length]]} />,

  async load({ skip, size, search, filter: { status, wanted } }) {
    await sampleWork(400);
    const found = sampleDocuments.filter(
      ({ no, toExamineStatus, products }) =>
        no.includes(search) &&
        (!status || status.includes(toExamineStatus)) &&
        (!wanted || products.some(({ code }) => wanted.some(product => product.code === code))),
    );
    return { items: found.slice(skip, skip + size), totalCount: found.length };
  },

  Card: recordCard({
    title: ({ no }) => no,
    states: document => <StatusPill module="wms" name="toExamineStatus" of={document} />,
    fields: [
      ['入库日期', 'warehousingDate', showDate],
      ['指定仓库', 'warehouseName'],
      ['入库数量', ({ products }) => products.reduce((sum, { quantity }) => sum + Number(quantity), 0)],
      ['来源单据', () => null],
    ],
    tags: ({ tags }) => tags,
  }),

  open: ({ no }) => push(SampleDocumentEditPage, { no }),
  create: { label: '新增', open: () => push(SampleDocumentAddPage, {}) },
  rowActions: document => [
    {
      label: '审核',
      isOffered: document.toExamineStatus === 0,
      question: '确定审核该单据吗？',
      send: async () =>
        Object.assign(document, { toExamineStatus: 2, toExamineStatusText: SAMPLE_STATES[2] }),
      done: '操作成功',
    },
    {
      label: '删除',
      isDangerous: true,
      removes: true,
      isOffered: document.toExamineStatus === 0,
      send: async () => sampleDocuments.splice(sampleDocuments.indexOf(document), 1),
    },
  ],
});
