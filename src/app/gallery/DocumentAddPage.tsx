import { showDate } from '../../core/dates';
import { notice } from '../../core/notices';
import { DocumentNumber } from '../../kit/fields/DocumentNumber';
import type { FormDefinition } from '../../kit/form/definition';
import type { Form } from '../../kit/form/Form';
import { formPage } from '../../kit/form/formPage';
import { LineRows } from '../../kit/form/LineRows';
import { linesOf } from '../../kit/form/lines';
import { manyPicker } from '../../kit/list/PickerPage';
import { recordCard } from '../../kit/list/recordCard';
import { push } from '../../stack';
import { Empty } from '../../ui/basics';
import { ClickItem } from '../../ui/form/ClickItem';
import { FormTextField } from '../../ui/form/FormTextField';
import { FormTextFromFieldOne } from '../../ui/form/FormTextFromFieldOne';
import { pickDate } from '../../ui/overlays';
import { decimal } from '../../ui/typing';
import { type Document, documents, type Product, products } from './documents';
import { wait } from './samples';

interface Values {
  /** Only a new document asks for one. */
  number?: DocumentNumber;
  no: string;
  date: string;
  remark: string;
  products: readonly Product[];
}

interface Args {
  no?: string;
  document?: Document;
}

export const ProductPickerPage = manyPicker<Product, {}, {}>({
  title: '选择产品',
  search: { hint: '请输入产品名称', live: true },
  endsBy: 'one-page',
  keyOf: ({ code }) => code,
  load: async ({ search }) => ({ rows: products.filter(({ name }) => name.includes(search)) }),
  Card: recordCard({ title: ({ name }) => name, fields: [['产品编码', ({ code }) => code]] }),
});

async function renewNumber(form: Form<Values>) {
  const WarehousingDate = form.values.date.replaceAll('-', '');
  const no = await form.values.number?.propose({ WarehousingDate });
  if (no !== undefined) form.fill({ no });
}

const form: FormDefinition<Values, Args, 'refresh'> = {
  title: '新增其他入库单',
  start: ({ document }) => ({
    number: document ? undefined : new DocumentNumber('WMS-QTRK'),
    no: document?.no ?? '',
    date: showDate(document?.warehousingDate) ?? '2026-05-01',
    remark: '',
    products: document?.products ?? [],
  }),
  opened: form => void renewNumber(form),

  sections({ form, values }) {
    const lines = linesOf(
      () => form.values.products,
      products => form.change({ products }),
    );
    return [
      {
        title: '基本信息',
        content: (
          <>
            <ClickItem
              title="入库日期"
              required
              value={values.date}
              onClick={async () => {
                const date = await pickDate('请选择入库日期', values.date);
                if (!date) return;
                form.change({ date });
                void renewNumber(form);
              }}
            />
            <FormTextFromFieldOne title="入库单号" required disabled={!values.number} {...form.field('no')} />
            <FormTextField title="备注" lines={5} limit={500} {...form.field('remark')} />
          </>
        ),
      },
      {
        title: '产品信息',
        tab: '入库产品',
        onAdd: async () => lines.add(...((await push(ProductPickerPage, {})) ?? [])),
        content: values.products.length ? (
          <LineRows title="产品分录" of={lines}>
            {(line, change) => <ProductRows line={line} onChange={change} />}
          </LineRows>
        ) : (
          <Empty compact text="请添加产品" />
        ),
      },
    ];
  },

  checks: [
    ({ no }) => !no.trim() && '请输入入库单号',
    ({ products }) => !products.length && '需至少添加一个产品',
    ({ products }) => {
      const index = products.findIndex(({ quantity }) => !Number(quantity));
      return index >= 0 && `请输入"产品分录${index + 1}"入库数量`;
    },
  ],
  async send({ number, no }) {
    await wait();
    await number?.consume(no);
    notice.success('提交成功');
    return 'refresh';
  },
};

function ProductRows({ line, onChange }: { line: Product; onChange(changes: Partial<Product>): void }) {
  return (
    <>
      <ClickItem title="产品名称" value={line.name} />
      <FormTextFromFieldOne
        title="入库数量"
        required
        keyboard="decimal"
        clean={decimal}
        value={line.quantity}
        onChange={quantity => onChange({ quantity })}
      />
      <ClickItem
        title="批次号"
        value={line.batchNo}
        onClick={async () => {
          await wait(1500); // meanwhile the line may change, move or go
          onChange({ batchNo: 'PC-20260501' });
        }}
      />
    </>
  );
}

export const DocumentAddPage = formPage(form);

export const DocumentEditPage = formPage({
  ...form,
  title: '编辑其他入库单',
  async load({ no }) {
    await wait(600);
    return { document: documents.find(document => document.no === no) };
  },
});
