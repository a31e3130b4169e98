import { showDate } from '#/core/format/dates';
import { onePicker } from '#/kit/list/PickerPage';
import { recordCard } from '#/kit/list/recordCard';
import { pagedRows } from '#/kit/list/serverRows';
import { PdcProjectItem } from './records/PdcProjectItem';

const loadProjects = pagedRows('/api/project/list-no-auth', PdcProjectItem, { isEnable: true });

export default onePicker<PdcProjectItem>({
  title: '关联项目',
  search: { hint: '搜索', live: true },
  // A search goes through all pages, so load few large ones.
  pageSize: 100,
  // The server takes no search text, so filter each page here.
  async load(query, args) {
    const page = await loadProjects(query, args);
    const wanted = query.search.trim().toLowerCase();
    const isFound = ({ projectName, projectNo }: PdcProjectItem) =>
      [projectName, projectNo].some(text => (text ?? '').toLowerCase().includes(wanted));
    return { ...page, items: page.items.filter(isFound) };
  },
  Card: recordCard<PdcProjectItem>({
    title: ({ projectName }) => projectName,
    fields: [
      ['项目编码', 'projectNo'],
      ['所属分类', ({ projectCategory }) => projectCategory?.categoryName],
      ['负责人', 'masterUserName'],
      ['计划开始时间', 'planStartDate', showDate],
      ['计划结束时间', 'planEndDate', showDate],
    ],
  }),
});
