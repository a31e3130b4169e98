import { pageCall } from '#/kit/form/definition';
import { formPage } from '#/kit/form/formPage';
import { homePage } from '#/kit/list/homePage';
import { recordCard } from '#/kit/list/recordCard';
import { push } from '#/stack';
import { SampleDetailPage } from './SampleDetailPage';
import { sampleWork } from './samples';

interface Report {
  id: string;
  process: string;
  isMine: boolean;
  /** 0 until it is confirmed, then 1. */
  state: number;
}

/** Stands in for the server's data. */
const reports: Report[] = Array.from({ length: 24 }, (_, index) => ({
  id: `BG-${124 - index}`,
  process: ['车削', '磨削', '装配', '喷涂'][index % 4]!,
  isMine: index % 3 === 0,
  state: index % 2,
}));

const ReportAddPage = formPage<{ process: string }, {}, 'refresh'>({
  title: '新建报工',
  start: () => ({ process: '' }),
  fields: [{ kind: 'text', label: '工序', key: 'process', must: '请输入工序' }],
  async send({ values: { process } }) {
    await sampleWork();
    reports.unshift({ id: `BG-${101 + reports.length}`, process, isMine: true, state: 0 });
    return 'refresh';
  },
  done: '提交成功',
  next: () => pageCall(SampleDetailPage, {}),
});

/** One list in two views and two states. Its form leads on to another page. */
export const SampleHomePage = homePage<Report, { onlyMine: boolean; state?: number }>({
  title: '工序报工',
  list: {
    title: '报工单',
    async load({ skip, size }, { onlyMine, state }) {
      await sampleWork(400);
      const found = reports.filter(report => report.state === state && (report.isMine || !onlyMine));
      return { items: found.slice(skip, skip + size), totalCount: found.length };
    },
    Card: recordCard({ title: ({ id }) => id, fields: [['工序', 'process']] }),
  },
  views: [
    { title: '全部报工单', args: () => ({ onlyMine: false }) },
    { title: '我的报工单', args: () => ({ onlyMine: true }) },
  ],
  states: { enumeration: 'Ruzazuz.VOZ.MES.Enums.ConfirmStatusEnum', counted: [0] },
  create: { label: '新建', open: () => push(ReportAddPage, {}) },
});
