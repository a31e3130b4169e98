import { withoutBlanks } from '#/kit/list/filters';
import type { InterviewFilterKey } from '#/modules/interviews/interviewFilter';
import type { InterviewRole } from './rounds';

export type InterviewConditions = Partial<Record<InterviewFilterKey, string>>;

/** What the server is asked for. Keys without a value are not sent. */
export function interviewQuery(role: InterviewRole, filter: InterviewConditions = {}) {
  const { candidateName, postId, startTime, endTime, interviewType, status } = withoutBlanks(filter);
  return {
    type: role,
    candidateName,
    postId,
    interviewDateStart: startTime && `${startTime}T00:00:00.000`,
    interviewDateEnd: endTime && `${endTime}T23:59:59.000`,
    interviewType,
    status,
  };
}
