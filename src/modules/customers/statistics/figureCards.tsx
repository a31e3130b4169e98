/*
 * Builds the card components that draw one row in each statistics list. Most are made by card,
 * from the key of the title and a table of fields. A field is a label with a key, a label with a
 * key and a formatter, or a label with a function of the whole row when one value needs several
 * keys. Field groups that several cards share are kept apart as constants, so a change to one of
 * them reaches each card that spreads it.
 */
import { formatDate, showDate, showDateTime } from '#/core/format/dates';
import { formatTwoDecimals as amount } from '#/core/format/formats';
import type { Field } from '#/kit/detail/Field';
import { recordCard } from '#/kit/list/recordCard';
import { contractFields } from '#/modules/customers/activity/businessCards';
import type { ContractsQueryItem } from '#/modules/customers/activity/records/ContractsQueryItem';
import type { OrderItem } from '#/modules/customers/activity/records/OrderItem';
import type { SalesOpportunityItem } from '#/modules/customers/opportunities/records/opportunities';
import type {
  BirthDayItem,
  CrmCustomerOperationItem,
  MasterCustomerCountItem,
  QuotedItem,
  VisitDetailsItem,
} from './records/figureRows';
import type { ReturnedPlanMoneyItem, ReturnMoneyModerItem } from './records/payments';

/**
 * Keeps the keys of Row whose values are text or null and turns the others into never. So
 * 'customerName' can be the title of a visit card, while the number visitCount is rejected when
 * compiling.
 */
type TextKey<Row> = { [Key in keyof Row]: Row[Key] extends string | null ? Key : never }[keyof Row];

/**
 * The title is trimmed, and a title that is null or just spaces becomes null, so recordCard has
 * one case of a missing title to deal with. The cast is needed because the compiler cannot work
 * out that row[title] is text while Row is still generic; TextKey is what guarantees it.
 */
const card = <Row,>(title: TextKey<Row>, fields: readonly Field<Row>[]) =>
  recordCard<Row>({ title: row => (row[title] as string | null)?.trim() || null, fields });

/**
 * The value of birthdayType for which the birthday card puts the type text in brackets before the
 * date, as in "(农历) 03-05". For other values the date stands alone. The date is plain text in the
 * record and is not formatted.
 */
const LUNAR_BIRTHDAY = 2;

/**
 * Shared by the order card and the unpaid order card. The latter adds the received and unreceived
 * amounts after these, in the order's currency and in the base currency.
 */
const orderFields: Field<OrderItem>[] = [
  ['客户名称', 'customerName'],
  ['所属负责人', 'managerName'],
  ['期望交货日期', 'expectedDeliveryDate', showDate],
  ['订单金额', 'totalPrice', amount],
];

/**
 * Spread at the end of two cards with different row types, running opportunities and due plans, so
 * it is not typed as fields of either. "as const" keeps the keys as literals; without it they
 * would widen to string and no longer fit Field. A row type that uses these fields must have all
 * four keys.
 */
const madeByFields = [
  ['所属负责人', 'masterUserName'],
  ['所属部门', 'departmentName'],
  ['创建人', 'createUserName'],
  ['创建时间', 'creationTime', showDateTime],
] as const;

/**
 * The word becomes part of three labels: with 领取 they read 领取时间, 领取人 and 领取人部门. These describe who
 * claimed or released the customer and when, whereas the last two fields name the person now in
 * charge and their department.
 */
const operationCard = (word: string) =>
  card<CrmCustomerOperationItem>('customerName', [
    ['客户编码', 'customerNo'],
    [`${word}时间`, 'operationTime', showDateTime],
    [`${word}人`, 'operationUserName'],
    [`${word}人部门`, 'operationUserOuName'],
    ['当前负责人', 'masterUserName'],
    ['负责人部门', 'ouName'],
  ]);

/**
 * The upper part of UnvisitedCard, which adds the time of the last contact below it in a paragraph
 * of its own.
 */
const VisitCounts = card<VisitDetailsItem>('customerName', [
  ['负责人', 'masterUserName'],
  ['拜访次数', 'visitCount'],
  ['跟进次数', 'followCount'],
]);

/** The last label is too long for a `Line`. */
const UnvisitedCard = ({ row }: { row: VisitDetailsItem }) => (
  <>
    <VisitCounts row={row} />
    <p className="mt-6 text-13 text-faint">
      最后一次跟进或拜访客户时间：
      <span className="inline-block text-soft">{showDateTime(row.visitTime) ?? '--'}</span>
    </p>
  </>
);

/** The cards of the lists behind the figures. */
export const figureCards = {
  masterCustomer: card<MasterCustomerCountItem>('customerName', [
    ['负责人', 'masterUserName'],
    ['开始负责时间', 'masterTime', showDateTime],
  ]),
  careCustomer: card<MasterCustomerCountItem>('customerName', [
    ['负责人', 'masterUserName'],
    ['开始负责时间', ({ masterTime }) => formatDate(masterTime, 'yyyy-MM-dd HH:mm')],
  ]),
  customer: card<MasterCustomerCountItem>('customerName', [
    ['客户编码', 'customerNo'],
    ['开始负责时间', 'masterTime', showDateTime],
    ['负责人', 'masterUserName'],
    ['所属部门', 'ouName'],
  ]),
  claimed: operationCard('领取'),
  released: operationCard('释放'),
  unvisited: UnvisitedCard,
  birthday: card<BirthDayItem>('name', [
    ['客户名称', 'customerName'],
    [
      '出生日期',
      ({ birthDate, birthdayType, birthdayTypeText }) =>
        birthdayType === LUNAR_BIRTHDAY
          ? birthdayTypeText && `(${birthdayTypeText}) ${birthDate ?? '--'}`
          : birthDate,
    ],
  ]),
  quotation: card<QuotedItem>('quotedNo', [
    ['客户名称', 'customerName'],
    ['所属负责人', 'masterUserName'],
    ['报价人', 'quotedUserName'],
    ['报价日期', 'quotedDate', showDate],
    ['报价金额', 'totalPrice', amount],
  ]),
  opportunity: card<SalesOpportunityItem>('salesOpportunitiesNo', [
    ['商机名称', 'salesOpportunitiesName'],
    ['所属负责人', 'masterUserName'],
    ['客户名称', 'customerName'],
    ['预计成交日期', 'expectedTransactionDate', showDate],
    [
      '状态结果',
      ({ salesStatusTest: status, salesResultTest: result }) =>
        result ? `${status ?? '--'} (${result})` : status,
    ],
    ['商机金额', 'totalAmount', amount],
  ]),
  runningOpportunity: card<SalesOpportunityItem>('salesOpportunitiesNo', [
    ['商机名称', 'salesOpportunitiesName'],
    ['关联客户', 'customerName'],
    ['销售阶段', 'salesPhaseName'],
    ['商机状态', 'salesStatusTest'],
    ['商机结果', 'salesResultTest'],
    ['输单或无效原因', 'reasonContent'],
    ['预计成交日期', 'expectedTransactionDate', showDate],
    ['商机总金额', 'totalAmount', amount],
    ['备注', 'remarks'],
    ...madeByFields,
  ]),
  contract: card<ContractsQueryItem>('contractNo', contractFields),
  order: card<OrderItem>('no', orderFields),
  unpaidOrder: card<OrderItem>('no', [
    ...orderFields,
    ['已回款金额', 'receivedAmount', amount],
    ['未回款金额', 'unreceivedAmount', amount],
    ['本位币已回款金额', 'localCurrencyReceivedAmount', amount],
    ['本位币未回款金额', 'localCurrencyUnreceivedAmount', amount],
  ]),
  payment: card<ReturnMoneyModerItem>('returnedNo', [
    ['客户名称', 'customerName'],
    ['回款日期', 'returnedTime', showDate],
    ['回款金额', 'returnedAmount', amount],
  ]),
  plan: card<ReturnedPlanMoneyItem>('periodText', [
    ['客户名称', 'customerName'],
    ['订单编号', 'orderNo'],
    ['计划回款日期', 'planTime', showDate],
    ['计划回款金额', 'planMoney', amount],
    ['已回款金额', 'receivedAmount', amount],
    ['未回款金额', 'unpaidAmount', amount],
    ['本位币已回款金额', 'baseCurrencyReceivedAmount', amount],
    ['本位币未回款金额', 'baseCurrencyUnpaidAmount', amount],
    ['本期完成状态', 'completionStatusText'],
  ]),
  duePlan: card<ReturnedPlanMoneyItem>('customerName', [
    ['关联订单', 'orderNo'],
    ['计划回款日期', 'planTime', showDate],
    ['回款期次', 'periodText'],
    ['计划回款方式', 'planMethodName'],
    ['计划回款金额', 'planMoney', amount],
    ['已回款金额', 'receivedAmount', amount],
    ['未回款金额', 'unpaidAmount', amount],
    ['本位币计划回款金额', 'baseCurrencyPlanMoney', amount],
    ['本位币已回款金额', 'baseCurrencyReceivedAmount', amount],
    ['本位币未回款金额', 'baseCurrencyUnpaidAmount', amount],
    ['备注', 'remark'],
    ...madeByFields,
  ]),
};
