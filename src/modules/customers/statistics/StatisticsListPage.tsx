/*
 * Maps each StatisticType to a ready list page and shows the one that args.type names. The list
 * function joins a server path, the record that reads a row and the card that draws it. The pages
 * are built once, when the module loads, and get their title and query from the arguments at the
 * time they are opened. This keeps the component the same between renders; building a list during
 * rendering would mount a new one and lose its state.
 */
import type { FunctionComponent } from 'react';
import type { ListDefinition } from '#/kit/list/definition';
import { listPage } from '#/kit/list/ListPage';
import { pagedRows } from '#/kit/list/serverRows';
import { FollowRecordCard, VisitRecordCard } from '#/modules/customers/activity/activityCards';
import { ContractsQueryItem as Contract } from '#/modules/customers/activity/records/ContractsQueryItem';
import { OrderItem } from '#/modules/customers/activity/records/OrderItem';
import { SalesOpportunityItem as Opportunity } from '#/modules/customers/opportunities/records/opportunities';
import { CustomerRecordTabPage } from '#/modules/customers/pages';
import type { Kind } from '#/records/codec';
import { type Page, push } from '#/stack';
import { Empty } from '#/ui/page/Empty';
import { Screen } from '#/ui/page/Screen';
import { figureCards as cards } from './figureCards';
import {
  BirthDayItem,
  MasterCustomerCountItem as Customer,
  CrmHomeFollowUpLogDetailsItem as FollowUp,
  CrmCustomerOperationItem as Operation,
  QuotedItem,
  CrmHomeVisitRecordDetailsItem as Visit,
  VisitDetailsItem,
} from './records/figureRows';
import { ReturnMoneyModerItem as Payment, ReturnedPlanMoneyItem as Plan } from './records/payments';
import type { StatisticsQuery, StatisticType } from './StatisticType';

/**
 * All three are optional: without a title the heading has just the count, and without a query the
 * request has no filters from the dashboard.
 */
interface Args {
  type?: StatisticType;
  title?: string;
  query?: StatisticsQuery;
}

/**
 * Row ties the record, the card and the open handler together, so a card made for another kind of
 * row does not compile.
 */
function list<Row>(
  path: string,
  row: Kind<Row>,
  Card: FunctionComponent<{ row: Row }>,
  { queryType, open }: Pick<ListDefinition<Row, Args>, 'open'> & { queryType?: number } = {},
) {
  // The title carries the total, as in "我负责的客户 (12)", and shows 0 while no total is given.
  // queryType is spread last, so it replaces a queryType that the query might bring.
  return listPage<Row, Args>({
    title: ({ title = '' }, total = 0) => `${title} (${total})`,
    load: pagedRows(path, row, ({ query }: Args) => ({ ...query, queryType })),
    Card,
    open,
  });
}

/**
 * Five visit types share this page and differ just in the query they are opened with. It is the
 * one list here that passes an open handler, which leads to the customer's page. The id of a row
 * can be null while the page expects a string.
 */
const unvisited = list('/api/home/visit-details', VisitDetailsItem, cards.unvisited, {
  open: ({ id, customerName }) => push(CustomerRecordTabPage, { customerId: id ?? '', customerName }),
});
const opportunities = list('/api/home/salesopportunity-list', Opportunity, cards.opportunity);
const unpaidOrders = list('/api/home/unpaid-order-statistics-detail', OrderItem, cards.unpaidOrder);
/**
 * One path serves three lists, told apart by queryType: 1 for customers the user is in charge of,
 * 2 for those they take part in, 3 for those they manage.
 */
const myCustomers = (queryType: number) =>
  list('/api/home/user-customer-list', Customer, cards.customer, { queryType });

/**
 * The Record type demands an entry for every StatisticType, so adding a type without a list fails
 * to compile. For contracts and birthdays the number in the path selects the list, as in Contract2
 * and /2/contract-statistics-detail.
 */
const lists: Record<StatisticType, Page<Args>> = {
  Customer: list('/api/home/get-master-customer-list', Customer, cards.masterCustomer),
  Visit: unvisited,
  Visit1: unvisited,
  Visit2: unvisited,
  Visit3: unvisited,
  Visit4: unvisited,
  Quoted: list('/api/home/get-quoted-list', QuotedItem, cards.quotation),
  SalesOpportunity: opportunities,
  SalesOpportunityMoney: opportunities,
  Contract1: list('/api/home/1/contract-statistics-detail', Contract, cards.contract),
  Contract2: list('/api/home/2/contract-statistics-detail', Contract, cards.contract),
  Contract3: list('/api/home/3/contract-statistics-detail', Contract, cards.contract),
  Order: list('/api/home/order-statistics-detail', OrderItem, cards.order),
  ReturnedPlanMoney: list('/api/home/returnedplanmoney-list', Plan, cards.plan),
  ReturnedMoney: list('/api/home/returnedmoney-list', Payment, cards.payment),
  ReturnedPlanMoneySoon: list('/api/home/returnedplanmoney-soon-list', Plan, cards.plan),
  ReturnedPlanMoneyEnd: list('/api/home/returnedplanmoney-end-list', Plan, cards.plan),
  UnpaidOrder1: unpaidOrders,
  UnpaidOrder2: unpaidOrders,
  BirthDay1: list('/api/home/1/get-birthday-list', BirthDayItem, cards.birthday),
  BirthDay2: list('/api/home/2/get-birthday-list', BirthDayItem, cards.birthday),
  BirthDay3: list('/api/home/3/get-birthday-list', BirthDayItem, cards.birthday),
  CareCustomer: list('/api/home/get-care-customer-list', Customer, cards.careCustomer),
  masterCustomer: myCustomers(1),
  participantCustomer: myCustomers(2),
  manageCustomer: myCustomers(3),
  runningOpportunity: list('/api/home/sales-opportunity-runing-list', Opportunity, cards.runningOpportunity),
  dueUnreturnedAmount: list('/api/home/due-unreturned-total-amount-list', Plan, cards.duePlan),
  addCustomer: list('/api/home/add-customer-list', Customer, cards.customer),
  receiveCustomer: list('/api/home/receive-customer-list', Operation, cards.claimed),
  releaseCustomer: list('/api/home/release-customer-list', Operation, cards.released),
  visitRecordDetails: list('/api/home/visit-record-details', Visit, VisitRecordCard),
  followUpLogDetails: list('/api/home/followup-log-details', FollowUp, FollowRecordCard),
};

export default function StatisticsListPage(args: Args) {
  // The type may be missing from the arguments. The page then shows an empty screen with a count
  // of 0 and asks the server for nothing.
  const List = args.type && lists[args.type];
  if (List) return <List {...args} />;
  return (
    <Screen title={`${args.title ?? ''} (0)`}>
      <Empty />
    </Screen>
  );
}
