import { showDate } from '#/core/format/dates';
import { CallFailed } from '#/core/http/CallFailed';
import { XHttp } from '#/core/http/XHttp';
import { toast } from '#/core/notices';
import { words } from '#/core/words';
import { pickOne } from '#/kit/choices/pickOne';
import { ContactWaysInput, withContactWay } from '#/kit/contacts/ContactWaysInput';
import { contactProblem } from '#/kit/contacts/contacts';
import { enumOptions } from '#/kit/filter/enumOptions';
import type { FormField, TextKey } from '#/kit/form/fields';
import { formPage } from '#/kit/form/formPage';
import { busyHere } from '#/kit/load/busyHere';
import { pickRolePerson } from '#/modules/customers/customer/pickRolePerson';
import type { GivenCustomer } from '#/modules/customers/pages';
import { pickDate } from '#/ui/overlays/overlays';
import { pickOtherCustomer } from './pickCustomer';
import { type ContactPersonDetailResponseModel, ContactPersonItem } from './records/contactPersons';
import { loadBaseInfoSettings, loadContact } from './requests';
import {
  birthdayOf,
  birthdayText,
  type ContactValues,
  contactBody,
  contactValues,
} from './rules/contactForm';

type Args = GivenCustomer & { detail?: ContactPersonDetailResponseModel; isFromRecord?: boolean };
type Row = FormField<ContactValues>;

const MAX_TEXT_CHARS = 500;

const line = (label: string, key: TextKey<ContactValues>): Row => ({ kind: 'text', label, key });
const lines = (label: string, key: TextKey<ContactValues>): Row => ({
  kind: 'text',
  label,
  key,
  limit: MAX_TEXT_CHARS,
});

const code = (
  label: string,
  key: 'gender' | 'importance' | 'birthdayType' | 'highestEducation',
  list: string,
  ask?: string,
): Row => ({
  kind: 'choice',
  label,
  key,
  textKey: `${key}Text`,
  ask,
  options: enumOptions(`Ruzazuz.VOZ.${list}`, { shouldRemove: true }),
});

/** A choice among entries that the organisation has set up. */
const setting = (label: string, key: 'prestige' | 'cooperationDegree', baseInfoType: number): Row => ({
  kind: 'picked',
  label,
  key,
  async pick(values) {
    const entries = await busyHere(loadBaseInfoSettings(baseInfoType));
    if (entries?.length === 0) return void toast('暂无可选项');
    const chosen = await pickOne(
      `请选择${label}`,
      entries,
      ({ name }) => name ?? '',
      ({ id }) => id === values[`${key}Id`],
    );
    return chosen && { [key]: chosen.name, [`${key}Id`]: chosen.id };
  },
});

const basicRows = (_: ContactValues, { detail, customerId }: Args): Row[] => [
  {
    kind: 'picked',
    label: '客户名称',
    key: 'customerName',
    hint: '请选择客户',
    must: '请选择客户',
    isFor: () => !detail && !customerId,
    pick: pickOtherCustomer,
  },
  { kind: 'text', label: '联系人姓名', key: 'name', must: '请输入联系人姓名' },
  line('联系人部门', 'dept'),
  line('联系人岗位', 'post'),
  code('性别', 'gender', 'AbpExtend.Identity.GenderEnum'),
  {
    kind: 'picked',
    label: '获取人',
    key: 'gainUserName',
    async pick({ gainUserId, gainUserName }) {
      const person = await pickRolePerson('选择人员', gainUserId, gainUserName);
      return person && { gainUserId: person.id, gainUserName: person.name };
    },
  },
  code('关键度', 'importance', 'CRM.Contact.ImportanceEnum'),
  code('出生日期', 'birthdayType', 'CRM.Contact.BirthdayTypeEnum', '请选择生日类型'),
  {
    kind: 'picked',
    label: '',
    hint: '请选择出生日期',
    text: birthdayText,
    async pick(values) {
      // The picker has no 30 February. Open it at another day of that month.
      const start = showDate(birthdayText(values)) ?? birthdayText({ ...values, birthDay: 28 });
      const day = await pickDate('请选择出生日期', start);
      return day ? birthdayOf(day) : undefined;
    },
  },
];

const waysRow: Row = {
  kind: 'own',
  label: '联系信息',
  key: 'ways',
  check: ({ ways }) =>
    ways.some(way => !way.contactNumber.trim()) ? '请输入联系信息' : contactProblem(ways),
  draw: ({ value, onChange }) => <ContactWaysInput value={value} onChange={onChange} />,
};

const otherRows: Row[] = [
  setting('威望', 'prestige', 1),
  line('籍贯', 'origin'),
  setting('合作程度', 'cooperationDegree', 2),
  line('家庭所在地', 'homeLocation'),
  line('任职简历', 'employmentHistory'),
  line('办事风格', 'workStyle'),
  line('毕业院校', 'university'),
  code('最高学历', 'highestEducation', 'HR.Induction.EducationEnum'),
  line('专业', 'major'),
  line('生活习惯', 'lifestyleHabits'),
  line('内部关系网', 'internalNetwork'),
  line('家人及社会关系', 'familyAndSocialConnections'),
  lines('对产品的个人爱好', 'personalInterestInProducts'),
  lines('对营销人员的个人态度', 'personalAttitudeTowardsSalespeople'),
  lines('对企业的个人关注点', 'personalFocusOnCompany'),
  lines('关系的建立历程', 'relationshipEstablishmentHistory'),
  lines('关系的维护手段及效果', 'relationshipMaintenanceMethodsAndEffects'),
  lines('个人工作职责', 'workDuty'),
  lines('兴趣爱好', 'hobby'),
  lines('备注', 'remarks'),
];

export default formPage<ContactValues, Args, 'refresh' | ContactPersonItem>({
  title: ({ detail }) => (detail ? '编辑联系人' : '新建联系人'),
  // Others may have changed the contact since the page beneath was opened.
  load: async ({ detail }, signal) => (detail ? { detail: await loadContact(detail.id, { signal }) } : {}),
  start: contactValues,
  sections: [
    { title: '基本信息', fields: basicRows },
    { title: '联系信息', fields: [waysRow], addRow: ({ ways }) => ({ ways: withContactWay(ways) }) },
    { title: '其它信息', fields: otherRows },
  ],
  noticeKind: 'toast',
  isRepeatable: ({ detail }) => !!detail,
  keepsOthersChanges: { together: [words('birthdayType birthdayTypeText birthYear birthMonth birthDay')] },

  async send({ values }, { detail, isFromRecord }) {
    const body = contactBody(values);
    if (detail) {
      await XHttp.put('/api/contactperson/update', body, { params: { id: detail.id } });
      return 'refresh';
    }
    const id = await XHttp.postString('/api/contactperson/create', body);
    if (!id) throw new CallFailed('empty');
    if (!isFromRecord) return 'refresh';
    // The contact is saved, so close the form even if this fails. Another 提交 would save it twice.
    const saved = await loadContact(id).catch(() => undefined);
    return ContactPersonItem.fromJson({ id: saved?.id ?? id, name: saved?.name ?? body.name });
  },
  done: ({ detail }) => (detail ? '编辑成功' : '提交成功'),
});
