import { useState } from 'react';
import { toast } from '#/core/notices';
import { AreasHandler } from '#/kit/choices/AreasHandler';
import type { AreaSelection } from '#/kit/choices/areas';
import { CompanyNameRow } from '#/kit/choices/CompanyNameRow';
import { CountryRegionHandler } from '#/kit/choices/CountryRegionHandler';
import { CustomStatusHandler } from '#/kit/choices/CustomStatusHandler';
import { EnumActionHandler } from '#/kit/choices/EnumActionHandler';
import { IndustriesInput, type IndustryRow } from '#/kit/choices/IndustriesInput';
import { IndustryHandler } from '#/kit/choices/IndustryHandler';
import type { TickedIndustry } from '#/kit/choices/industries';
import { RecordCommentWidget } from '#/kit/comments/RecordCommentWidget';
import { CallButton } from '#/kit/contacts/CallButton';
import { ContactWaysInput, withContactWay } from '#/kit/contacts/ContactWaysInput';
import { type ContactWay, contactProblem } from '#/kit/contacts/contacts';
import { PhoneNumbersInput } from '#/kit/contacts/PhoneNumbersInput';
import type { Attachment } from '#/kit/files/attachments';
import { BusinessAttachmentSection } from '#/kit/files/BusinessAttachmentSection';
import { ImageOneUploadWidget } from '#/kit/files/ImageOneUploadWidget';
import { ImageUploadWidget } from '#/kit/files/ImageUploadWidget';
import { PictureGrid } from '#/kit/files/PictureGrid';
import { useUploads } from '#/kit/files/useUploads';
import { EnumColor } from '#/kit/status/EnumColor';
import { type Page, push } from '#/stack';
import { AnchorTitle } from '#/ui/form/AnchorTitle';
import { SelectRow } from '#/ui/form/SelectRow';
import { SubmitBar } from '#/ui/form/SubmitBar';
import { Pill } from '#/ui/labels/Pill';
import { Screen } from '#/ui/page/Screen';
import { samplePicture } from './samples';

const LEVELS = 'Ruzazuz.VOZ.CRM.Customer.CustomerLevelEnum';
const warehouseFiles = {
  uploadPicturePath: '/api/wms-blob/upload-picture',
  uploadFilePath: '/api/wms-blob/upload-file',
  blobModule: 'wms-blob',
};
const attachments: Attachment[] = [
  ['sample-送货单.svg', 0],
  ['sample-合同.pdf', 1],
].map(([fileName, fileType]) => ({
  fileName: String(fileName),
  serverFileName: String(fileName),
  fileType: Number(fileType),
  fileSize: '1.5 KB',
  creationTime: '2026-05-01T08:30:00',
  uploadUserName: '陈建国',
}));

/** Fields that ask the server. Sign in before you open this page. */
export const SampleFieldsPage: Page = () => {
  const uploads = useUploads();
  const [values, setValues] = useState({
    pictures: 'sample-轴承.svg',
    photos: '',
    logo: '',
    attachments,
    level: undefined as { value: number; label: string } | undefined,
    state: '',
    country: '',
    area: undefined as AreaSelection | undefined,
    company: '',
    ticked: [] as TickedIndustry[],
    industries: [] as IndustryRow[],
    ways: [] as ContactWay[],
    phones: [] as string[],
  });
  const change = (changes: Partial<typeof values>) => setValues(before => ({ ...before, ...changes }));
  const { level, area, ticked } = values;

  async function chooseLevel() {
    const chosen = await EnumActionHandler.showEnumPicker(LEVELS, '请选择客户等级', level?.value);
    if (chosen) change({ level: chosen });
  }
  async function chooseState() {
    const chosen = await CustomStatusHandler.showCustomStatus();
    if (chosen) change({ state: chosen.stateName ?? '' });
  }

  return (
    <Screen title="业务字段">
      <div className="flex-1 overflow-y-auto pb-20">
        <AnchorTitle title="图片与附件" />
        <ImageUploadWidget title="图片" value={values.pictures} onChange={pictures => change({ pictures })} />
        <ImageUploadWidget
          title="现场照片"
          required
          most={3}
          allowGallery={false}
          address="江苏省苏州市虎丘区科技城锦峰路158号恒精机械有限公司二期厂房东门卸货区"
          value={values.photos}
          onChange={photos => change({ photos })}
        />
        <ImageOneUploadWidget
          hint="点击上传组织logo"
          width={150}
          height={130}
          value={values.logo}
          onChange={logo => change({ logo })}
        />
        <BusinessAttachmentSection
          value={values.attachments}
          onChange={attachments => change({ attachments })}
          blobFileType={3}
          blobConfig={warehouseFiles}
        />
        <div className="mt-10 bg-card px-15 py-10">
          <PictureGrid urls={[1, 2, 3].map(samplePicture)} />
        </div>

        <AnchorTitle title="选择" />
        <CompanyNameRow
          title="客户名称"
          required
          value={values.company}
          onChange={company => change({ company })}
        />
        <SelectRow title="客户等级" value={level?.label} onClick={chooseLevel} />
        <SelectRow title="客户状态" value={values.state} onClick={chooseState} />
        <SelectRow
          title="国家/地区"
          value={values.country}
          onClick={async () =>
            change({ country: (await CountryRegionHandler.showCountryRegionPicker()) ?? values.country })
          }
        />
        <SelectRow
          title="省市区"
          value={area?.name}
          onClick={async () => change({ area: (await AreasHandler.showAreasPicker(area)) ?? area })}
        />
        <SelectRow
          title="所属行业（多选）"
          value={ticked.map(({ name }) => name).join('，')}
          onClick={async () =>
            change({ ticked: (await IndustryHandler.showIndustryLevelPicker(ticked)) ?? ticked })
          }
        />

        <AnchorTitle title="联系人信息" onAdd={() => change({ ways: withContactWay(values.ways) })} />
        <ContactWaysInput value={values.ways} onChange={ways => change({ ways })} />
        <div className="h-10" />
        <PhoneNumbersInput value={values.phones} onChange={phones => change({ phones })} />
        <div className="h-10" />
        <IndustriesInput value={values.industries} onChange={industries => change({ industries })} />

        <AnchorTitle title="其他" />
        <div className="flex items-center gap-10 bg-card p-15">
          {[0, 1, 2, 3].map(value => (
            <Pill key={value} colour={EnumColor.getColor('wms', 'toExamineStatus', value)}>
              {['未审核', '审核中', '已审核', '反审中'][value]}
            </Pill>
          ))}
          <CallButton phones={['13800138000', '051267891234'].map(phoneOf)} />
        </div>
        <SelectRow title="评论" value="查看评论" onClick={() => push(CommentsPage, {})} />
      </div>
      <SubmitBar onClick={() => toast(uploads.problem ?? contactProblem(values.ways) ?? '可以提交')} />
    </Screen>
  );
};

const phoneOf = (phoneNumber: string) => ({
  phoneNumber,
  callType: 1,
  callId: 'customer',
  callName: '苏州恒精机械有限公司',
  customId: 'customer',
  customName: '苏州恒精机械有限公司',
});

const CommentsPage: Page = () => (
  <Screen title="评论">
    <RecordCommentWidget commentType="visitRecord" recordId="visit-0" />
  </Screen>
);
