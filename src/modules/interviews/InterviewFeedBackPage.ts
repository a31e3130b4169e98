import { XHttp } from '#/core/http/XHttp';
import { formPage } from '#/kit/form/formPage';
import { answeredTrue } from '#/records/answeredTrue';
import { chooseAction } from '#/ui/overlays/overlays';
import type { InterviewUser } from './InterviewUser';

interface Feedback {
  interviewManageId?: string | null;
  interviewerId?: string | null;
  interviewerName?: string | null;
  /** Passed or failed. Missing until it is chosen. */
  result?: boolean;
  feedback: string;
}

export interface InterviewFeedbackArgs extends InterviewUser {
  /** The round that the feedback is about. */
  interviewManageId?: string | null;
}

const resultText = (hasPassed: boolean) => (hasPassed ? '通过' : '不通过');
const resultChoices = [true, false].map(result => ({ label: resultText(result), run: () => ({ result }) }));

export default formPage<Feedback, InterviewFeedbackArgs, 'refresh'>({
  title: '面试反馈',
  start: ({ interviewManageId, userId, userName }) => ({
    interviewManageId,
    interviewerId: userId,
    interviewerName: userName,
    feedback: '',
  }),
  fields: [
    {
      kind: 'picked',
      label: '面试结果',
      text: ({ result }) => (result === undefined ? '' : resultText(result)),
      must: '请选择面试结果',
      pick: () => chooseAction('', resultChoices),
    },
    {
      kind: 'text',
      label: '面试反馈',
      key: 'feedback',
      must: '请填写面试反馈',
      hint: '请填写面试反馈',
      limit: 200,
    },
  ],
  noticeKind: 'toast',
  sends: ['interviewManageId', 'interviewerId', 'interviewerName', 'result'],

  isRepeatable: true,
  async send({ body }, { scope }) {
    await XHttp.put('/api/interview/app-update-feedback', body, { scope, as: answeredTrue });
    return 'refresh';
  },
  done: '提交成功',
});
