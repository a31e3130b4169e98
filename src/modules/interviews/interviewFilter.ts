import { lookUp } from '../../kit/fields/lookUp';
import { enumOptions } from '../../kit/filter/enumOptions';
import type { FilterDefinition } from '../../kit/filter/useFilter';
import type { FilterFields } from '../../kit/list/filters';
import { listOf, required } from '../../records/codec';
import { PostListResponseModel } from './records/PostListResponseModel';

const fields = {
  postId: {
    kind: 'one',
    label: '应聘岗位',
    ask: '请选择岗位',
    async options(scope) {
      const as = required(listOf(PostListResponseModel));
      const posts = await lookUp('/api/postsetting/post-list', { scope, as });
      return posts.map(({ id, postName }) => ({ value: id ?? '', label: postName ?? '' }));
    },
  },
  candidateName: { kind: 'text', label: '候选人', hint: '请输入候选人名称' },
  interviewDate: { kind: 'period', label: '面试日期' },
  interviewType: {
    kind: 'one',
    label: '面试方式',
    options: enumOptions('Ruzazuz.VOZ.HR.Interview.InterviewTypeEnum'),
  },
  status: {
    kind: 'one',
    label: '面试状态',
    options: enumOptions('Ruzazuz.VOZ.HR.Interview.InterviewStatusEnum'),
  },
} satisfies FilterFields;

export const interviewFilter = { name: 'interview-filter', fields } satisfies FilterDefinition<typeof fields>;
