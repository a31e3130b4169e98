import { lookUp } from '#/kit/choices/lookUp';
import { enumOptions } from '#/kit/filter/enumOptions';
import type { FilterDefinition } from '#/kit/filter/useFilter';
import { listOf, required } from '#/records/codec';
import { PostListResponseModel } from './records/PostListResponseModel';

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
      async options({ scope }) {
        const as = required(listOf(PostListResponseModel));
        const posts = await lookUp('/api/postsetting/post-list', { scope, as });
        return posts.map(({ id, postName }) => ({ value: id ?? '', label: postName ?? '' }));
      },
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
