import { dateTime, flag, integer, listOf, type RecordOf, record, required, text } from '#/records/codec';

export const Interviewer = record('Interviewer', {
  /** The round that this entry belongs to. */
  interviewManageId: text,
  interviewerId: text,
  interviewerName: text,
  /** Passed or failed; null while no result is given. */
  result: flag,
  feedback: text,
  id: text,
});
export type Interviewer = RecordOf<typeof Interviewer>;

/** One round of interviews, as a row of the list. */
export const InterviewItem = record('InterviewItem', {
  id: text,
  candidateId: text,
  candidateName: text,
  postId: text,
  postName: text,
  address: text,
  mobile: text,
  status: integer,
  statusName: text,
  type: integer,
  typeName: text,
  interviewTime: required(dateTime),
  duration: integer,
  round: integer,
  interviewers: required(listOf(Interviewer)),
});
export type InterviewItem = RecordOf<typeof InterviewItem>;
