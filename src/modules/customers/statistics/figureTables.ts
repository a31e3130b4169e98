/*
 * Lists the figures of the dashboard in four tables, one for each loader in requests. A row says
 * what the figure is called, how to get its value from the loaded answers, and which list it
 * opens. The loaders are imported as types alone, so these tables check their keys against the
 * answers without depending on that module at run time. The order of the rows is the order of the
 * table.
 */
import type { ComponentType } from 'react';
import { formatTwoDecimals } from '#/core/format/formats';
import {
  BirthdayIcon,
  OpportunityIcon,
  PaymentIcon,
  PaymentPlanIcon,
  PoolIcon,
} from '#/modules/customers/home/crmIcons';
import { ApplyIcon, InboundIcon } from '#/ui/goodsIcons';
import {
  CompanyIcon,
  ContractIcon,
  CustomerIcon,
  MapIcon,
  NoteIcon,
  OrderIcon,
  PersonIcon,
} from '#/ui/icons';
import type { loadCareCounts, loadMyFigures, loadReminders, loadSalesBrief } from './requests';
import type { StatisticType } from './StatisticType';

/**
 * Extras that a row may leave out; a row that needs none passes an empty object, because the tuple
 * always has four places.
 */
export interface FigureOptions {
  Icon?: ComponentType<{ className?: string }>;
  /** The title of the list, if it is not that of the figure. */
  listTitle?: string;
  /**
   * Set on reminders in pairs: soon for contracts and plans about to run out, overdue for those
   * that have.
   */
  urgency?: 'soon' | 'overdue';
  /** The list shows the customers whose last visit was at least, and at most, so many days ago. */
  daysUnvisited?: readonly [least: number, most?: number];
}

/** One figure of 仪表盘, and the list that it opens. */
export type DashboardFigure<Answers> = readonly [
  title: string,
  value: keyof Answers | ((answers: Answers) => string | undefined),
  list: StatisticType,
  options: FigureOptions,
];

/**
 * Takes the answer type from what the loader's promise resolves to. Renaming a key in a loader's
 * result therefore breaks the matching row here at compile time instead of leaving a blank figure.
 */
type FiguresOf<Load extends (...args: never[]) => unknown> = readonly DashboardFigure<
  Awaited<ReturnType<Load>>
>[];

/**
 * The amount needs a function because it arrives as a number and is to be shown with two decimals;
 * the counts are read by key. The list titles drop the 数 of the figure, since the list adds its
 * own count in brackets.
 */
export const myFigures: FiguresOf<typeof loadMyFigures> = [
  ['我负责客户数', 'masterCustomerCount', 'masterCustomer', { Icon: PersonIcon, listTitle: '我负责的客户' }],
  [
    '我参与客户数',
    'participantCustomerCount',
    'participantCustomer',
    { Icon: CustomerIcon, listTitle: '我参与的客户' },
  ],
  ['我管理客户数', 'manageCustomerCount', 'manageCustomer', { Icon: CompanyIcon, listTitle: '我管理的客户' }],
  [
    '进行中商机数',
    'salesOpportunityRuningCount',
    'runningOpportunity',
    { Icon: OpportunityIcon, listTitle: '进行中的商机' },
  ],
  [
    '到期未回款总额(元)',
    mine => formatTwoDecimals(mine.dueUnReturnedTotalAmount),
    'dueUnreturnedAmount',
    { Icon: PaymentIcon, listTitle: '已到期未回款-回款计划' },
  ],
];

/**
 * Values come from six requests that loadSalesBrief merges. The two combined figures put times
 * before customers: 5 visits to 3 customers read "5/3". Several figures open the same list, for
 * example the three plan amounts, which all lead to ReturnedPlanMoney.
 */
export const briefFigures: FiguresOf<typeof loadSalesBrief> = [
  ['新增客户数量', 'addCustomerCount', 'addCustomer', { Icon: CustomerIcon }],
  ['领取客户(次)', 'receiveCustomerCount', 'receiveCustomer', { Icon: InboundIcon }],
  ['释放客户(次)', 'releaseCustomerCount', 'releaseCustomer', { Icon: PoolIcon }],
  [
    '拜访次数/客户数',
    brief => `${brief.visitRecordCount}/${brief.visitRecordCustomerCount}`,
    'visitRecordDetails',
    { Icon: MapIcon },
  ],
  [
    '跟进次数/客户数',
    brief => `${brief.followUpLogCount}/${brief.followUpLogCustomerCount}`,
    'followUpLogDetails',
    { Icon: NoteIcon },
  ],
  ['报价单数(个)', 'quotedCount', 'Quoted', { Icon: ApplyIcon }],
  ['销售商机数(个)', 'totalNumber', 'SalesOpportunity', { Icon: OpportunityIcon }],
  ['签约合同数(个)', 'contractCount', 'Contract1', { Icon: ContractIcon }],
  ['销售订单数(个)', 'orderCount', 'Order', { Icon: OrderIcon }],
  ['销售订单金额', 'orderAmount', 'Order', { Icon: OrderIcon }],
  ['销售商机金额', 'reportMoney', 'SalesOpportunityMoney', { Icon: OpportunityIcon }],
  ['计划回款', 'baseCurrencyPlanMoney', 'ReturnedPlanMoney', { Icon: PaymentPlanIcon }],
  ['计划内已回款', 'baseCurrencyPlanMoneyed', 'ReturnedPlanMoney', { Icon: PaymentPlanIcon }],
  ['计划内未回款', 'baseCurrencyPlanMoneying', 'ReturnedPlanMoney', { Icon: PaymentPlanIcon }],
  ['已回款金额', 'baseCurrencyAmount', 'ReturnedMoney', { Icon: PaymentIcon }],
];

/**
 * The ranges of days share their limits, 7 to 14 and then 14 to 30, and the last has no upper
 * limit. orderCount and orderAmount are named as in briefFigures but here count unpaid orders,
 * because loadReminders fills them from another request.
 */
export const reminderFigures: FiguresOf<typeof loadReminders> = [
  ['一周到两周未拜访', 'lessThan_14', 'Visit1', { daysUnvisited: [7, 14] }],
  ['两周到一个月未拜访', 'lessThan_30', 'Visit2', { daysUnvisited: [14, 30] }],
  ['一个月到两个月未拜访', 'lessThan_60', 'Visit3', { daysUnvisited: [30, 60] }],
  ['两个月以上未拜访', 'greaterThan_60', 'Visit4', { daysUnvisited: [60] }],
  ['合同将到期', 'contractDueSoon', 'Contract2', { urgency: 'soon', Icon: ContractIcon }],
  ['合同已到期', 'contractExpired', 'Contract3', { urgency: 'overdue', Icon: ContractIcon }],
  [
    '回款计划即将逾期',
    'returnedMoneyDueSoon',
    'ReturnedPlanMoneySoon',
    { urgency: 'soon', Icon: PaymentPlanIcon },
  ],
  [
    '回款计划已逾期',
    'returnedMoneyExpired',
    'ReturnedPlanMoneyEnd',
    { urgency: 'overdue', Icon: PaymentPlanIcon },
  ],
  ['未回款订单数(个)', 'orderCount', 'UnpaidOrder1', { urgency: 'soon', listTitle: '未回款订单数' }],
  ['未回款订单金额', 'orderAmount', 'UnpaidOrder2', { urgency: 'overdue' }],
];

/**
 * The first three values are numbers and the last is text, as loadCareCounts reads them.
 */
export const careFigures: FiguresOf<typeof loadCareCounts> = [
  ['今天生日客户', 'today', 'BirthDay1', { Icon: BirthdayIcon }],
  ['明天生日客户', 'tomorrow', 'BirthDay2', { Icon: BirthdayIcon }],
  ['未来七天生日客户', 'thisWeek', 'BirthDay3', { Icon: BirthdayIcon }],
  ['七天内领取客户', 'claimed', 'CareCustomer', { Icon: InboundIcon }],
];
