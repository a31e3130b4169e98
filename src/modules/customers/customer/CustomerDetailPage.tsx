/*
 * Builds the detail page of one customer: a head with a few key fields, a row of tabs and a set of
 * actions. The default export first asks whether approval is switched on, then hands the answer,
 * with the page arguments, to `Detail`, which passes it on to the actions. Of the tabs, 客户信息 alone
 * draws from the loaded record; the others get just the customer id. The field lists pair a label
 * with a key of the record or a function of it, and some add a formatter as a third item.
 */
import { showDateTime } from '#/core/format/dates';
import { fixed } from '#/core/format/decimal';
import { detailPage } from '#/kit/detail/detailPage';
import { type Field, Fields } from '#/kit/detail/Fields';
import { PictureGrid } from '#/kit/files/PictureGrid';
import { useIsSettingOn } from '#/kit/load/useIsSettingOn';
import { stateField } from '#/kit/status/states';
import { CallRecordTab, FollowRecordTab, VisitRecordTab } from '#/modules/customers/activity/activityTabs';
import { ContactPersonTab, DeliveryAddressTab } from '#/modules/customers/contacts/contactTabs';
import { SalesOpportunityTab } from '#/modules/customers/opportunities/SalesOpportunityTab';
import type { CustomerDetailArgs } from '#/modules/customers/pages';
import { Tags } from '#/ui/labels/Tags';
import { Card } from '#/ui/page/Card';
import { CUSTOMER_REVIEWED, customerActions } from './customerActions';
import { customerPictureStore, customerPictures } from './customerPictures';
import type { CustomerDetailResponseModel as Customer } from './records/customers';
import { loadCustomer } from './requests';
import { POOL } from './views';

/**
 * A tag without a name becomes an empty string, so the list keeps its length. When `most` is left
 * out, undefined is passed on and no limit is set from here.
 */
const tagsOf = ({ customerTags }: Customer, most?: number) => (
  <Tags tags={customerTags.map(({ tag }) => tag ?? '')} most={most} />
);
/** Lets a line break between two phone numbers, not inside one. */
const withBreaks = (numbers: string) => numbers.replace(/,/g, ', ');
/**
 * Fixes the digit count, so that a field list can use this as a formatter of one argument.
 */
const withTwoDecimals = (amount: number) => fixed(amount, 2);

/** Cuts a text in the head to one line, to leave room for the tabs. 客户信息 shows the whole text. */
const inOneLine = (text: string) => <span className="block truncate">{text}</span>;
const MAX_TAGS_IN_HEAD = 3;

/**
 * The tags need a function in place of a key: they are a list of objects on the record, and the
 * limit has to be passed along.
 */
const headFields: readonly Field<Customer>[] = [
  ['客户状态', 'customerStateText'],
  ['客户级别', 'customerLevelText'],
  ['电话', 'customerPhoneText', inOneLine],
  ['负责人', 'masterUserName'],
  ['参与人', 'customerParticipantText', inOneLine],
  ['客户标签', customer => tagsOf(customer, MAX_TAGS_IN_HEAD)],
];

/**
 * 审核状态 reads `approvalStatus`, the same value that decides over the stamp in `CustomerFacts` and
 * over the review actions.
 */
const basicFields: readonly Field<Customer>[] = [
  ['客户名称', 'customerName'],
  ['客户编码', 'customerNo'],
  stateField('crm', '审核状态', 'approvalStatus'),
  ['客户标签', customer => tagsOf(customer)],
  ['客户状态', 'customerStateText'],
  ['客户级别', 'customerLevelText'],
  ['客户分类', 'customerCategoryName'],
  ['电话', 'customerPhoneText', withBreaks],
  ['所在地区', 'customerAreaText'],
  ['详情地址', 'detailedAddress'],
  ['客户简介', 'briefIntroduction'],
  ['主营产品', 'mainProducts'],
  ['负责人', 'masterUserName'],
  ['参与人', 'customerParticipantText'],
];

/**
 * The label of 注册资本 names the unit, and the formatter changes nothing but the decimals. The amount
 * is not converted here.
 */
const otherFields: readonly Field<Customer>[] = [
  ['法人代表', 'legalPerson'],
  ['成立日期', 'establishmentTimeText'],
  ['注册资本（万元）', 'creationMoney', withTwoDecimals],
  ['经营状态', 'manageStatusText'],
  ['营业资格证', 'businessQualificationCertificate'],
  ['客户类型', 'customerTypeText'],
  ['客户性质', 'customerNatureText'],
  ['人员规模', 'personnelScaleText'],
  ['网址', 'customerWebsite'],
  ['来源方式', 'customerSourceText'],
  ['获取人', 'gainUserName'],
  ['备注', 'remark'],
];

/**
 * The times here go through `showDateTime`, unlike 成立日期 above, which is shown as the text that the
 * record brings.
 */
const systemFields: readonly Field<Customer>[] = [
  ['最后一次修改人', 'lastModifierUserName'],
  ['最后一次修改时间', 'lastModificationTime', showDateTime],
  ['创建人', 'createUserName'],
  ['创建时间', 'creationTime', showDateTime],
  ['最后跟进或拜访时间', 'visitTime', showDateTime],
];

/**
 * A picture gets its card only when the record holds a value under its key, so a customer without
 * pictures goes straight from 其他信息 to 系统信息.
 */
function CustomerFacts({ customer }: { customer: Customer }) {
  // Has to stay `relative`: the stamp is placed against this box and scrolls with its content.
  // `min-h-0` lets the box shrink below its content, so that it scrolls by itself.
  return (
    <div className="relative min-h-0 flex-1 overflow-y-auto">
      <Fields title="基本信息" of={customer} fields={basicFields} />
      <Fields title="其他信息" of={customer} fields={otherFields} />
      {customerPictures.map(
        ([label, key]) =>
          customer[key] && (
            <Card key={key}>
              <h2 className="mb-4 text-13 text-faint">{label}</h2>
              <PictureGrid urls={[customerPictureStore.urlOf(customer[key])]} />
            </Card>
          ),
      )}
      <Fields title="系统信息" of={customer} fields={systemFields} />
      {customer.approvalStatus === CUSTOMER_REVIEWED && <ReviewedStamp />}
    </div>
  );
}

/**
 * Screen readers skip the stamp, as 审核状态 says the same in words. Taps go through it to what lies
 * beneath.
 */
const ReviewedStamp = () => (
  <span
    aria-hidden
    className="pointer-events-none absolute top-4 right-18 grid size-56 -rotate-15 place-items-center rounded-full border-4 border-brand border-double text-12 font-medium text-brand opacity-70"
  >
    已审核
  </span>
);

const Detail = detailPage<Customer, CustomerDetailArgs & { needsApproval: boolean | undefined }>({
  title: '客户详情',
  // When no business type is given, the customer is requested as one of the pool.
  load: ({ id, businessType = POOL }, signal) => loadCustomer(businessType, id, signal),
  head: { title: ({ customerName }) => customerName || '--', fields: headFields },
  // Works from the arguments, not from the record: entries with `content` need no loaded customer,
  // while `draw` is called with it.
  tabs({ id }) {
    const customerId = id ?? '';
    return [
      { title: '跟进记录', content: <FollowRecordTab customerId={customerId} /> },
      { title: '拜访记录', content: <VisitRecordTab customerId={customerId} /> },
      { title: '通话记录', content: <CallRecordTab customerId={customerId} /> },
      { title: '销售商机', content: <SalesOpportunityTab customerId={customerId} /> },
      { title: '客户信息', draw: customer => <CustomerFacts customer={customer} /> },
      { title: '联系人', content: <ContactPersonTab customerId={customerId} /> },
      { title: '收货地址', content: <DeliveryAddressTab customerId={customerId} /> },
    ];
  },
  // `needsApproval` is passed on its own because `CustomerDetailArgs`, the type that
  // `customerActions` takes, does not have it.
  actions: (customer, args) => customerActions(customer, args, args.needsApproval),
});

export default function CustomerDetailPage(args: CustomerDetailArgs) {
  // Asked for here, in a component, since hooks cannot be called from the plain functions that
  // make up `Detail`.
  const needsApproval = useIsSettingOn({ type: 6, key: 'CRM.Customer.Approve' });
  return <Detail {...args} needsApproval={needsApproval} />;
}
