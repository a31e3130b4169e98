import { showDateTime } from '#/core/format/dates';
import { XHttp } from '#/core/http/XHttp';
import { toast } from '#/core/notices';
import { choosePhone } from '#/kit/contacts/CallButton';
import { detailPage } from '#/kit/detail/detailPage';
import { type Field, Fields } from '#/kit/detail/Fields';
import { CallRecordTab, FollowRecordTab, VisitRecordTab } from '#/modules/customers/activity/activityTabs';
import { ContactPersonAddPage, FollowRecordAddPage, VisitRecordAddPage } from '#/modules/customers/pages';
import { push } from '#/stack';
import { MapIcon, MessageIcon, NoteIcon, PhoneIcon, TrashIcon } from '#/ui/icons';
import type { ContactPersonDetailResponseModel as Contact } from './records/contactPersons';
import { loadContact } from './requests';
import { phoneNumbersOf, phonesOfContact } from './rules/contactPhones';

const basics: readonly Field<Contact>[] = [
  ['客户名称', 'customerName'],
  ['联系人姓名', 'name'],
  ['联系人部门', 'dept'],
  ['联系人岗位', 'post'],
  ['性别', 'genderText'],
  ['出生日期', 'birthDate'],
  ['关键度', 'importanceText'],
  ['获取人', 'gainUserName'],
];

const profile: readonly Field<Contact>[] = [
  ['威望', 'prestige'],
  ['籍贯', 'origin'],
  ['合作程度', 'cooperationDegree'],
  ['家庭所在地', 'homeLocation'],
  ['任职简历', 'employmentHistory'],
  ['办事风格', 'workStyle'],
  ['毕业院校', 'university'],
  ['最高学历', 'highestEducationText'],
  ['专业', 'major'],
  ['生活习惯', 'lifestyleHabits'],
  ['内部关系网', 'internalNetwork'],
  ['家人及社会关系', 'familyAndSocialConnections'],
  ['对产品的个人爱好', 'personalInterestInProducts'],
  ['对营销人员的个人态度', 'personalAttitudeTowardsSalespeople'],
  ['对企业的个人关注点', 'personalFocusOnCompany'],
  ['关系的建立历程', 'relationshipEstablishmentHistory'],
  ['关系的维护手段及效果', 'relationshipMaintenanceMethodsAndEffects'],
  ['工作职责', 'workDuty'],
  ['兴趣爱好', 'hobby'],
  ['备注', 'remarks'],
];

const origin: readonly Field<Contact>[] = [
  ['创建人', 'createUserName'],
  ['创建时间', 'creationTime', showDateTime],
];

export default detailPage<Contact, { id: string | null }>({
  title: '联系人详情',
  load: ({ id }, signal) => loadContact(id, { signal }),
  head: {
    title: ({ name }) => name || '--',
    fields: [
      ['客户', 'customerName'],
      ['电话', contact => phoneNumbersOf(contact).join(', ') || null],
    ],
  },
  tabs: ({ id }) => [
    { title: '跟进记录', content: <FollowRecordTab contactId={id} /> },
    { title: '拜访记录', content: <VisitRecordTab contactId={id} /> },
    { title: '通话记录', content: <CallRecordTab contactId={id} /> },
    {
      title: '联系人信息',
      draw: contact => (
        <>
          <Fields title="基本信息" of={contact} fields={basics} />
          <Fields title="其他信息" of={contact} fields={profile} />
          <Fields title="系统信息" of={contact} fields={origin} />
        </>
      ),
    },
  ],

  actions(contact) {
    const { id, name, customerId, customerName } = contact;
    const given = { customerId, customerName, contact: { id, name } };
    return [
      { label: '+跟进记录', Icon: MessageIcon, run: () => push(FollowRecordAddPage, given) },
      { label: '+拜访记录', Icon: MapIcon, run: () => push(VisitRecordAddPage, given) },
      { label: '打电话', Icon: PhoneIcon, run: () => choosePhone(phonesOfContact(contact)) },
      { label: '编辑', Icon: NoteIcon, run: () => push(ContactPersonAddPage, { detail: contact }) },
      {
        label: '删除',
        Icon: TrashIcon,
        isDangerous: true,
        question: '联系人已关联报价单、跟进记录、拜访记录时将不允许删除，是否确认删除？',
        async send() {
          const reply = await XHttp.delete('/api/contactperson/delete', undefined, { params: { ids: id } });
          if (typeof reply === 'string' && reply) toast(reply);
        },
        removes: true,
      },
    ];
  },
});
