import { enumOptions, optionsOf } from '#/kit/filter/enumOptions';
import { filterPage } from '#/kit/filter/filterPage';
import type { FilterDefinition } from '#/kit/filter/useFilter';
import { loadPosts } from './requests';

const empty = {
  status: '',
  interviewType: '',
  postId: '',
  startTime: '',
  endTime: '',
  candidateName: '',
  postName: '',
  statusName: '',
  typeName: '',
};

export type InterviewFilterKey = keyof typeof empty;

export const interviewFilter: FilterDefinition<InterviewFilterKey> = {
  name: 'interview-filter',
  empty,
  fields: [
    {
      kind: 'one',
      label: '应聘岗位',
      keys: ['postId', 'postName'],
      ask: '请选择岗位',
      options: optionsOf(loadPosts, 'id', 'postName'),
    },
    { kind: 'text', label: '候选人', keys: ['candidateName'], hint: '请输入候选人名称' },
    { kind: 'period', label: '面试日期', keys: ['startTime', 'endTime'] },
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

export const InterviewFilterPage = filterPage(interviewFilter);
