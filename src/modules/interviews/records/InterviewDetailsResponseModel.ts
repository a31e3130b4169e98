import { dateTime, integer, listOf, type RecordOf, record, required, text, untyped } from '#/records/codec';
import { Interviewer } from './interviewRows';

/** One round of a candidate's interviews. */
export const InterviewDetailsResponseModel = record('InterviewDetailsResponseModel', {
  id: text,
  postName: text,
  typeText: text,
  candidateId: text,
  candidateName: text,
  interviewTime: required(dateTime),
  statusText: untyped,
  status: integer,
  round: integer,
  address: text,
  creatorId: text,
  interviewers: required(listOf(Interviewer)),
});
export type InterviewDetailsResponseModel = RecordOf<typeof InterviewDetailsResponseModel>;
