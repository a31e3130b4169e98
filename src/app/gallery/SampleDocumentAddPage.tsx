import type { FormDefinition } from '#/kit/form/definition';
import { formPage } from '#/kit/form/formPage';
import { manyPicker } from '#/kit/list/PickerPage';
import { recordCard } from '#/kit/list/recordCard';
import { push } from '#/stack';
import { type SampleDocument, type SampleProduct, sampleDocuments, sampleProducts } from './documents';
import { sampleWork } from './samples';

interface Values {
  isNew: boolean;
  no: string;
  warehousingDate: string;
  remark: string;
  products: readonly SampleProduct[];
}

interface Args {
  no?: string;
  document?: SampleDocument;
}

export const SampleProductPickerPage = manyPicker<SampleProduct>({
  title: '选择产品',
  search: { hint: '请输入产品名称', live: true },
  endsBy: 'one-page',
  keyOf: ({ code }) => code,
  load: async ({ search }) => ({ items: sampleProducts.filter(({ name }) => name.includes(search)) }),
  Card: recordCard({ title: ({ name }) => name, fields: [['产品编码', 'code']] }),
});

const form: FormDefinition<Values, Args, 'refresh'> = {
  title: '新增其他入库单',
  number: {
    business: 'WMS-QTRK',
    key: 'no',
    isNew: ({ document }) => !document,
    from: ({ warehousingDate }) => ({ WarehousingDate: warehousingDate.replaceAll('-', '') }),
  },
  start: ({ document }) => ({
    isNew: !document,
    no: document?.no ?? '',
    warehousingDate: document?.warehousingDate ?? '2026-05-01',
    remark: '',
    products: document?.products ?? [],
  }),

  sections: [
    {
      title: '基本信息',
      fields: [
        { kind: 'date', label: '入库日期', key: 'warehousingDate', must: '请选择入库日期' },
        { kind: 'text', label: '入库单号', key: 'no', must: '请输入入库单号', isFor: ({ isNew }) => isNew },
        { kind: 'text', label: '备注', key: 'remark', limit: 500 },
      ],
    },
    {
      title: '产品信息',
      tab: '入库产品',
      lines: 'products',
      must: '需至少添加一个产品',
      fields: [
        { kind: 'shown', label: '产品名称', key: 'name' },
        {
          kind: 'quantity',
          label: '入库数量',
          key: 'quantity',
          must: '请输入{line}入库数量',
          refusesZero: true,
        },
        {
          kind: 'picked',
          label: '批次号',
          key: 'batchNo',
          async pick() {
            await sampleWork(1500); // meanwhile the line may change, move or be deleted
            return { batchNo: 'PC-20260501' };
          },
        },
      ],
      add: () => push(SampleProductPickerPage, {}),
    },
  ],

  async send() {
    await sampleWork();
    return 'refresh';
  },
  done: '提交成功',
};

export const SampleDocumentAddPage = formPage(form);

export const SampleDocumentEditPage = formPage({
  ...form,
  title: '编辑其他入库单',
  async load({ no }) {
    await sampleWork(600);
    return { document: sampleDocuments.find(document => document.no === no) };
  },
});
