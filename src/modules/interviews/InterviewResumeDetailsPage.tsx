import { showDate } from '#/core/format/dates';
import { path } from '#/core/http/path';
import { type TokenScope, XHttp } from '#/core/http/XHttp';
import { detailPage } from '#/kit/detail/detailPage';
import { type Field, Fields } from '#/kit/detail/Fields';
import { busyHere } from '#/kit/load/busyHere';
import { openFile } from '#/phone/files';
import { required } from '#/records/codec';
import { ResumeInfoResponseModel } from './records/resumes';
import { downloadResumeFile } from './requests';

export interface ResumeArgs {
  id?: string | null;
  title?: string;
  /** When the resume came in. Only the list of resumes has this value. */
  creationTime?: string;
  scope?: TokenScope;
}

const person: readonly Field<ResumeInfoResponseModel>[] = [
  ['姓名', 'name'],
  ['性别', 'employeeSexText'],
  ['手机号码', 'mobile'],
  ['年龄', resume => String(resume.age ?? '')],
  ['学历', 'educationalRequireText'],
  ['工作年限', 'workingYearsText'],
  ['简历来源', 'resumeSourceText'],
];

const application = ({ creationTime, scope }: ResumeArgs): readonly Field<ResumeInfoResponseModel>[] => [
  ['应聘部门', resume => resume.recruitNeedInfo.organizationUnitName],
  ['应聘岗位', resume => resume.recruitNeedInfo.postName],
  ['简历附件', ({ resumeAttachment: name }) => name && <Attachment name={name} scope={scope} />],
  ['投递时间', () => showDate(creationTime)],
];

export default detailPage<ResumeInfoResponseModel | null, ResumeArgs>({
  title: ({ title = '' }) => title,
  // The route opens this page without an id. The cards then stay empty.
  load: async ({ id, scope }, signal) =>
    !id
      ? null
      : XHttp.get(path`/api/resume/resume-info/${id}`, {
          scope,
          params: { id },
          as: required(ResumeInfoResponseModel),
          signal,
        }),
  Content: ({ of: resume, args }) => (
    <>
      <Fields of={resume} fields={person} missing="" />
      <Fields of={resume} fields={application(args)} missing="" />
    </>
  ),
});

function Attachment({ name, scope }: { name: string; scope?: TokenScope }) {
  async function open() {
    const file = await busyHere(downloadResumeFile(name, scope));
    if (file) await openFile(file, name);
  }
  return (
    <button className="pressable -my-12 w-full truncate py-12 text-left text-brand" onClick={open}>
      {name}
    </button>
  );
}
