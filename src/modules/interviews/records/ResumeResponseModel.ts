import { dateTime, flag, integer, type RecordOf, record, required, text } from '#/records/codec';

/** One of the resumes that belong to a mobile number. */
export const ResumeResponseModel = record('ResumeResponseModel', {
  educationalRequireText: text,
  workingYearsText: text,
  id: text,
  name: text,
  mobile: text,
  organizationUnitName: text,
  postName: text,
  resumeSource: integer,
  resumeSourceText: text,
  resumeAttachment: text,
  isRead: flag,
  isReadText: text,
  creationTime: required(dateTime),
});
export type ResumeResponseModel = RecordOf<typeof ResumeResponseModel>;
