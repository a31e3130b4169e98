import { XHttp } from '#/core/XHttp';
import type { Action } from '#/kit/actions/Action';
import { push } from '#/stack';
import type { InterviewUser } from './InterviewUser';
import { InterviewFeedBackPage } from './pages';
import { yes } from './records/yes';
import { Role, Status } from './rules/rounds';

interface Round {
  id: string | null;
  status: number | null;
}

/** What can be done to a round: who called it moves it on, who takes part says how it went. */
export function interviewActions({ id, status }: Round, user: InterviewUser & { type: Role }): Action[] {
  const { type, scope } = user;
  const isAt = (role: Role, wanted: Status) => type === role && (status ?? Status.NotStarted) === wanted;
  const options = { scope, params: { id }, as: yes };
  return [
    {
      label: '开始面试',
      isOffered: isAt(Role.Initiator, Status.NotStarted),
      send: () => XHttp.put('/api/interview/app-start', undefined, options),
    },
    {
      label: '面试反馈',
      isOffered: isAt(Role.Interviewer, Status.Running),
      run: () => push(InterviewFeedBackPage, { ...user, interviewManageId: id }),
    },
    {
      label: '结束面试',
      isOffered: isAt(Role.Initiator, Status.Running),
      closes: true,
      send: () => XHttp.put('/api/interview/app-ended', undefined, options),
    },
    {
      label: '取消面试',
      isOffered: isAt(Role.Initiator, Status.NotStarted),
      closes: true,
      send: () => XHttp.delete('/api/interview/app-cancel', undefined, options),
    },
  ];
}
