import { AccountManager } from '#/core/session/AccountManager';
import { CountryRegionHandler } from '#/kit/choices/CountryRegionHandler';
import { EnumActionHandler } from '#/kit/choices/EnumActionHandler';
import { IndustryHandler } from '#/kit/choices/IndustryHandler';
import { ImageOneUploadWidget } from '#/kit/files/ImageOneUploadWidget';
import type { FormField, OwnRow } from '#/kit/form/fields';
import type { OrganizationWizardArgs } from '#/modules/organisations/pages';
import { organisationEnums } from '#/modules/organisations/requests';
import type { OrganisationDraft, WizardStep } from '#/modules/organisations/rules/draft';
import { FormRow } from '#/ui/form/FormRow';
import { Tick } from '#/ui/inputs/Tick';
import { atMost, type Clean } from '#/ui/inputs/typing';
import { LicenceRows } from './LicenceRows';

type Row = FormField<OrganisationDraft>;

export const stepFields = (step: WizardStep, args: OrganizationWizardArgs): readonly Row[] =>
  ({ basics: basics(args), licence, contact })[step];

const members = (fullName: string, shouldRemove?: boolean) => () => {
  // A user without an organisation has only the account's token.
  const scope = AccountManager.state.companyOUId ? 'tenant' : 'host';
  return EnumActionHandler.getTypeEnum(fullName, { scope, shouldRemove });
};
const types = members(organisationEnums.type, true);
const sizes = members(organisationEnums.size);
const certificationModes = members(organisationEnums.certificationMode);

/** Fetches the entries of the pickers, so that they open at once. */
export const loadWizardChoices = () =>
  Promise.all([types(), sizes(), certificationModes(), CountryRegionHandler.getCountryRegion()]);

function basics({ mode, detail }: OrganizationWizardArgs): Row[] {
  const isNew = () => mode < 3;
  const canChange = () => mode !== 3;
  return [
    {
      kind: 'own',
      label: 'logo',
      key: 'logoThumbId',
      draw: ({ value, change }) => (
        <ImageOneUploadWidget
          hint="点击上传组织logo"
          width={150}
          height={130}
          value={value}
          // While certifying, a logo can be added, but the stored one can't be removed.
          readOnly={mode === 3 && value !== '' && value === detail.baseInfoDto?.organizationLogoThumbId}
          onChange={name => change({ logoImageId: name, logoThumbId: name })}
        />
      ),
    },
    {
      kind: 'text',
      label: '组织名称',
      key: 'organizationName',
      ...asked('请输入组织名称'),
      clean: atMost(50),
      isFor: isNew,
    },
    {
      kind: 'choice',
      label: '组织类型',
      key: 'organizationType',
      textKey: 'typeText',
      options: types,
      ...chosen('typeText', '请选择组织类型'),
      isFor: isNew,
    },
    {
      kind: 'choice',
      label: '组织规模',
      key: 'organizationSize',
      textKey: 'sizeText',
      options: sizes,
      ...chosen('sizeText', '请选择组织规模'),
      isFor: canChange,
    },
    {
      kind: 'picked',
      label: '国家地区',
      key: 'country',
      hint: '请选择国家地区',
      async pick() {
        const country = await CountryRegionHandler.showCountryRegionPicker();
        return country === undefined ? undefined : { country };
      },
      isFor: canChange,
    },
    {
      kind: 'text',
      label: '办公地址',
      key: 'organizationAddress',
      hint: '请输入办公地址',
      limit: 500,
      isFor: canChange,
    },
    {
      kind: 'picked',
      label: '主要行业应用',
      key: 'industryName',
      ...asked('请选择主要行业应用'),
      async pick() {
        const industry = await IndustryHandler.showIndustryPicker();
        return (
          industry && {
            industryName: industry.name,
            firstLevel: industry.first,
            secondLevel: industry.second,
          }
        );
      },
      isFor: canChange,
    },
    { kind: 'text', label: '主营业务', key: 'mainBusiness', ...asked('请输入主营业务'), isFor: canChange },
    {
      kind: 'text',
      label: '网址',
      key: 'website',
      hint: '请输入企业网址',
      clean: atMost(50),
      isFor: canChange,
    },
    {
      kind: 'choice',
      label: '组织认证',
      key: 'certificationMode',
      textKey: 'certificationModeName',
      options: certificationModes,
      hint: '请选择组织认证',
      ask: '请选择织认证模式',
      isShown: isNew,
    },
  ];
}

/** A row that must be filled in. Its hint is also its message. */
const asked = (text: string) => ({ hint: text, must: text });

/** The same for a choice. Its number starts at 0, so only its text tells whether something is chosen. */
const chosen = (textKey: 'typeText' | 'sizeText', text: string) => ({
  ...asked(text),
  check: (draft: OrganisationDraft) => !draft[textKey] && text,
});

const licence: Row[] = [
  {
    kind: 'own',
    label: '营业执照',
    key: 'licence',
    must: '请上传营业执照图片',
    draw: ({ value, onChange }) => <LicenceRows value={value} onChange={onChange} />,
  },
];

const phoneCharacters: Clean = (text, caret) => {
  const kept = text.replace(/[^0-9!@#$%^&*(),.?":{}|<>+-]/g, '');
  return atMost(20)(kept, Math.max(0, caret - (text.length - kept.length)));
};

const contact: Row[] = [
  { kind: 'own', label: '使用登录账号信息', key: 'useLoginInfo', draw: row => <LoginInfoRow {...row} /> },
  { kind: 'text', label: '联系人', key: 'contactsName', ...asked('请输入联系人名称') },
  {
    kind: 'text',
    label: '联系电话',
    key: 'contactsTel',
    ...asked('请输入联系电话'),
    keyboard: 'tel',
    clean: phoneCharacters,
  },
  { kind: 'text', label: '传真', key: 'fax', hint: '请输入传真', clean: phoneCharacters },
  { kind: 'text', label: '通信地址', key: 'contactsAddress', hint: '请输入通信地址', limit: 500 },
];

/** Ticking it fills in the user's name and number. They stay when the tick is taken away. */
function LoginInfoRow({ title, value: isOn, change }: OwnRow<boolean, OrganisationDraft>) {
  function toggle() {
    if (isOn) return change({ useLoginInfo: false });
    const user = AccountManager.state.userInfo?.userDto;
    change({
      useLoginInfo: true,
      contactsName: String(user?.name ?? ''),
      contactsTel: user?.phoneNumber ?? '',
    });
  }
  return (
    <FormRow
      title={<span className={isOn ? 'text-brand' : ''}>{title}</span>}
      onClick={toggle}
      action={
        <button role="checkbox" aria-checked={isOn} aria-label={title}>
          <Tick isOn={isOn} />
        </button>
      }
    />
  );
}
