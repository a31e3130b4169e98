import { formPage } from '#/kit/form/formPage';
import { sampleWork } from './samples';

interface Line {
  name: string;
  code: string;
  quantity: number | null;
  boxes: number | null;
  place: string | null;
  batchNo: string | null;
  producedOn: string | null;
}

interface Values {
  unit: string;
  hasDeadline: boolean;
  deadline: string | null;
  lines: readonly Line[];
  remark: string;
}

const lineOf = (number: number): Line => ({
  name: `深沟球轴承 ${6000 + number}`,
  code: `CP-${number}`,
  quantity: 12,
  boxes: null,
  place: null,
  batchNo: null,
  producedOn: null,
});

/** A document with 200 lines, to try how quickly it opens, jumps and takes typing. The last line has no quantity. */
export const SampleLongDocumentPage = formPage<Values, {}, 'refresh'>({
  title: '新增盘点单',
  start: () => ({
    unit: '件',
    hasDeadline: false,
    deadline: null,
    lines: [
      ...Array.from({ length: 199 }, (_, index) => lineOf(index + 1)),
      { ...lineOf(200), quantity: null },
    ],
    remark: '',
  }),
  sections: [
    {
      title: '基本信息',
      fields: [
        {
          kind: 'choice',
          label: '单位',
          key: 'unit',
          options: ['件', '千克'].map(value => ({ value, label: value })),
        },
        { kind: 'switch', label: '限时完成', key: 'hasDeadline' },
        {
          kind: 'date',
          label: '截止时间',
          key: 'deadline',
          withTime: true,
          must: '请选择截止时间',
          isShown: ({ hasDeadline }) => hasDeadline,
        },
      ],
    },
    {
      title: '产品信息',
      lines: 'lines',
      info: [
        ['产品名称', 'name'],
        ['产品编码', 'code', 'copy'],
      ],
      fields: ({ unit }) => [
        { kind: 'quantity', label: '数量', key: 'quantity', unit, must: '请输入{line}数量' },
        { kind: 'quantity', label: '箱数', key: 'boxes', places: 0 },
        {
          kind: 'picked',
          label: '库位',
          key: 'place',
          pick: async () => ({ place: 'A区-03-12' }),
          cleared: { place: null },
        },
        { kind: 'text', label: '批次号', key: 'batchNo' },
        { kind: 'date', label: '生产日期', key: 'producedOn' },
      ],
      add: async ({ lines }) => [lineOf(lines.length + 1)],
    },
    { title: '其他', fields: [{ kind: 'text', label: '备注', key: 'remark', limit: 500 }] },
  ],
  async send() {
    await sampleWork();
    return 'refresh';
  },
  done: '提交成功',
});
