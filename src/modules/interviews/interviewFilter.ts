import { enumOptions, optionsOf } from '#/kit/filter/enumOptions';
import { filterPage } from '#/kit/filter/filterPage';
import { type FilterDefinition, filterQuery, type SavedFilter } from '#/kit/filter/useFilter';
import { loadPosts } from './requests';
import type { InterviewRole } from './rules/rounds';

export const interviewFilter: FilterDefinition = {
  name: 'interview-filter',
  fields: [
    {
      kind: 'one',
      label: '应聘岗位',
      keys: ['postId', 'postName'],
      ask: '请选择岗位',
      options: optionsOf(loadPosts, 'id', 'postName'),
    },
    { kind: 'text', label: '候选人', keys: ['candidateName'], hint: '请输入候选人名称' },
    {
      kind: 'period',
      label: '面试日期',
      keys: ['startTime', 'endTime'],
      sent: (from, to) => ({
        ...(from && { interviewDateStart: `${from}T00:00:00.000` }),
        ...(to && { interviewDateEnd: `${to}T23:59:59.000` }),
      }),
    },
    {
      kind: 'one',
      label: '面试方式',
      keys: ['interviewType', 'typeName'],
      options: enumOptions('Ruzazuz.VOZ.HR.Interview.InterviewTypeEnum'),
    },
    {
      kind: 'one',
      label: '面试状态',
      keys: ['status', 'statusName'],
      options: enumOptions('Ruzazuz.VOZ.HR.Interview.InterviewStatusEnum'),
    },
  ],
};

/** What the server is asked for. */
export const interviewQuery = (role: InterviewRole, filter?: SavedFilter) => ({
  type: role,
  ...filterQuery(interviewFilter, filter),
});

export const InterviewFilterPage = filterPage(interviewFilter);
