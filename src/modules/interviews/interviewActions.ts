import { XHttp } from '#/core/http/XHttp';
import type { Action } from '#/kit/actions/Action';
import { answeredTrue } from '#/records/answeredTrue';
import { push } from '#/stack';
import type { InterviewUser } from './InterviewUser';
import { InterviewFeedBackPage } from './pages';
import { InterviewRole, InterviewStatus } from './rules/rounds';

interface Round {
  id: string | null;
  status: number | null;
}

/** The user who arranged a round starts, ends or cancels it. An interviewer gives feedback. */
export function interviewActions(
  { id, status }: Round,
  user: InterviewUser & { type: InterviewRole },
): Action[] {
  const { type, scope } = user;
  const isAt = (role: InterviewRole, wanted: InterviewStatus) =>
    type === role && (status ?? InterviewStatus.NotStarted) === wanted;
  const options = { scope, params: { id }, as: answeredTrue };
  return [
    {
      label: '开始面试',
      isOffered: isAt(InterviewRole.Initiator, InterviewStatus.NotStarted),
      send: () => XHttp.put('/api/interview/app-start', undefined, options),
    },
    {
      label: '面试反馈',
      isOffered: isAt(InterviewRole.Interviewer, InterviewStatus.Running),
      run: () => push(InterviewFeedBackPage, { ...user, interviewManageId: id }),
    },
    {
      label: '结束面试',
      isOffered: isAt(InterviewRole.Initiator, InterviewStatus.Running),
      closes: true,
      send: () => XHttp.put('/api/interview/app-ended', undefined, options),
    },
    {
      label: '取消面试',
      isOffered: isAt(InterviewRole.Initiator, InterviewStatus.NotStarted),
      closes: true,
      send: () => XHttp.delete('/api/interview/app-cancel', undefined, options),
    },
  ];
}
