import { dateTime, flag, type RecordOf, record, required, text, untyped } from '#/records/codec';

/** What the resume applies to. */
const RecruitNeedInfo = record('RecruitNeedInfo', {
  id: text,
  recruitContent: text,
  organizationUnitId: text,
  postId: text,
  organizationUnitName: text,
  postName: text,
  postCategory: untyped,
  postCategoryText: text,
  educationalRequire: untyped,
  educationalRequireText: text,
  salaryRequireMin: untyped,
  salaryRequireMax: untyped,
  salaryRequireUnit: untyped,
  salaryRequireUnitText: text,
  experience: untyped,
  workLocationId: text,
  workLocationTitle: untyped,
  postDescription: text,
  specialRequire: text,
  recruitNum: untyped,
  postNature: untyped,
  postNatureText: text,
  /** Null until somebody changes the need. */
  lastModificationTime: dateTime,
});

export const ResumeInfoResponseModel = record('ResumeInfoResponseModel', {
  id: text,
  name: text,
  mobile: text,
  age: untyped,
  employeeSex: untyped,
  employeeSexText: text,
  ctiy: text,
  educationalRequire: untyped,
  educationalRequireText: text,
  major: text,
  graduationSchool: text,
  workingYears: untyped,
  workingYearsText: text,
  isOnJob: flag,
  isOnJobText: text,
  companyName: text,
  position: text,
  resumeSource: untyped,
  resumeSourceText: text,
  resumeAttachment: text,
  recruitNeedInfo: required(RecruitNeedInfo),
});
export type ResumeInfoResponseModel = RecordOf<typeof ResumeInfoResponseModel>;
