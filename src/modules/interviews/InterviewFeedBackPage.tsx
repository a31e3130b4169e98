import { notice } from '#/core/notices';
import { XHttp } from '#/core/XHttp';
import { formPage } from '#/kit/form/formPage';
import { ClickItem } from '#/ui/form/ClickItem';
import { FormTextField } from '#/ui/form/FormTextField';
import { chooseAction } from '#/ui/overlays';
import type { InterviewUser } from './InterviewUser';
import { yes } from './records/yes';

interface Feedback {
  /** Passed or failed; missing until it is chosen. */
  result?: boolean;
  feedback: string;
}

interface FeedbackArgs extends InterviewUser {
  /** The round that the feedback is about. */
  interviewManageId?: string | null;
}

const InterviewFeedBackPage = formPage<Feedback, FeedbackArgs, 'refresh'>({
  title: '面试反馈',
  start: () => ({ feedback: '' }),
  noticeKind: 'toast',
  checks: [
    ({ result }) => result === undefined && '请选择面试结果',
    ({ feedback }) => !feedback.trim() && '请填写面试反馈',
  ],

  Rows({ form, values: { result } }) {
    const choose = (passed: boolean) => ({
      label: words(passed),
      run: () => form.change({ result: passed }),
    });
    return (
      <>
        <ClickItem
          title="面试结果"
          lines={1}
          value={result === undefined ? '' : words(result)}
          onClick={() => chooseAction('', [choose(true), choose(false)])}
        />
        <FormTextField
          title="面试反馈"
          hint="请填写面试反馈"
          lines={8}
          limit={200}
          {...form.field('feedback')}
        />
      </>
    );
  },

  async send({ values: { result, feedback } }, { interviewManageId, userId, userName, scope }) {
    const body = {
      interviewManageId,
      interviewerId: userId,
      interviewerName: userName,
      result,
      feedback: feedback.trim(),
    };
    await XHttp.put('/api/interview/app-update-feedback', body, { scope, as: yes });
    notice.success('提交成功');
    return 'refresh';
  },
});

const words = (passed: boolean) => (passed ? '通过' : '不通过');

export default InterviewFeedBackPage;
