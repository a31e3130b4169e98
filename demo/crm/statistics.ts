import { type Api, paged, type Session } from '../Api';
import { daysAgo, monthsAgo } from '../moments';
import { followUpReply, visitReply } from './store/activities';
import { crmOf } from './store/Crm';
import { inScope, isInPeriod, type Owned, seesAll, sumOf, toCents } from './store/common';
import { contactReply } from './store/contacts';
import { customerReply, customersInView } from './store/customers';
import { opportunityReply } from './store/opportunities';
import { isSale, orderReply, paymentReply, planReply } from './store/orders';

type Body = Record<string, any>;

const DUE_SOON_DAYS = 7;
const MONTHLY_TARGET_OF_A_PERSON = 150_000;

const dayIn = (days: number) => daysAgo(-days).slice(0, 10);

/** The rows behind each figure. A figure and its list are made from the same function, so they agree. */
function rowsFor(session: Session, body: Body) {
  const crm = crmOf(session);
  const scoped = <Row extends Owned>(rows: readonly Row[]) => inScope(session, rows, body);
  const inTime = <Row extends Owned>(rows: readonly Row[], key: keyof Row = 'creationTime') =>
    scoped(rows).filter(row => isInPeriod(row[key] as string | null, body.startTime, body.endTime));
  const isOwn = (row: Owned) => row.masterUserId === session.userId;
  const sales = () => crm.orders.filter(isSale).map(order => orderReply(crm, order));
  const plans = () =>
    crm.plans
      .filter(plan => crm.orders.some(order => order.id === plan.orderId && isSale(order)))
      .map(plan => planReply(crm, plan));
  const openPlans = (from: string | null, to: string) =>
    plans().filter(plan => plan.unpaidAmount > 0 && isInPeriod(plan.planTime, from, to));

  /** With the customer as it is now. A deleted customer is no longer counted. */
  const operations = (kind: string) =>
    inTime(
      crm.operations.filter(one => one.kind === kind),
      'operationTime',
    ).flatMap(({ customerId, operationTime, operationUserName, operationUserOuName }) => {
      const customer = crm.customers.find(({ id }) => id === customerId);
      return customer
        ? [{ ...customerReply(customer), operationTime, operationUserName, operationUserOuName }]
        : [];
    });

  /** For a customer without visits, count from the day when somebody took charge of it. */
  function lastSeen(from: string | null, to: string) {
    return scoped(crm.customers).flatMap(({ id, customerName, masterUserName, masterTime, ouId, ouName }) => {
      const visits = crm.visits.filter(one => one.customerBaseInfoId === id).map(one => one.visitDateTime);
      const followUps = crm.followUps
        .filter(one => one.customerBaseInfoId === id)
        .map(one => one.followUpTime);
      const visitTime = [...visits, ...followUps].sort().at(-1) ?? null;
      const row = {
        id,
        customerName,
        masterUserName,
        ouId,
        ouName,
        visitTime,
        visitCount: visits.length,
        followCount: followUps.length,
      };
      return isInPeriod(visitTime ?? masterTime, from, to) ? [row] : [];
    });
  }

  /** 1: today. 2: tomorrow. 3: in the next seven days. */
  function birthdays(kind: number) {
    const days = (kind === 3 ? [1, 2, 3, 4, 5, 6, 7] : [kind - 1]).map(days => dayIn(days).slice(5));
    return scoped(crm.contacts)
      .map(contactReply)
      .filter(({ birthDate }) => days.includes(birthDate?.slice(-5) ?? ''));
  }

  /** 1: signed. 2: ends soon. 3: ended. */
  function contracts(kind: number) {
    if (kind === 1) return inTime(crm.contracts, 'signDate');
    const [from, to] = kind === 2 ? [dayIn(0), dayIn(DUE_SOON_DAYS)] : [null, dayIn(-1)];
    return scoped(crm.contracts).filter(({ expireDate }) => isInPeriod(expireDate, from, to));
  }

  return {
    operations,
    lastSeen,
    birthdays,
    contracts,
    sales,
    myCustomers: (queryType: number) =>
      customersInView(crm, session, queryType === 1 ? 'master' : queryType === 2 ? 'participant' : 'manage'),
    myOpportunities: () =>
      crm.opportunities.filter(one => isOwn(one) && one.salesStatus === 1).map(opportunityReply),
    myDuePlans: () => openPlans(null, dayIn(0)).filter(isOwn),
    takenCustomers: () => inTime(crm.customers, 'masterTime').map(customerReply),
    newlyTaken: () =>
      scoped(crm.customers)
        .filter(({ masterTime }) => isInPeriod(masterTime, dayIn(-6)))
        .map(customerReply),
    visits: () => inTime(crm.visits, 'visitDateTime').map(visitReply),
    followUps: () => inTime(crm.followUps, 'followUpTime').map(followUpReply),
    quotations: () => inTime(crm.quotations, 'quotedDate'),
    opportunities: () => inTime(crm.opportunities).map(opportunityReply),
    orders: () => inTime(sales()),
    unpaidOrders: () => scoped(sales()).filter(order => order.unreceivedAmount > 0),
    plans: () => inTime(plans(), 'planTime'),
    plansDueSoon: () => scoped(openPlans(dayIn(0), dayIn(DUE_SOON_DAYS))),
    plansOverdue: () => scoped(openPlans(null, dayIn(-1))),
    payments: () =>
      inTime(
        crm.payments.map(payment => paymentReply(crm, payment)),
        'returnedTime',
      ),
  };
}

type Rows = ReturnType<typeof rowsFor>;

const lists: Record<string, (rows: Rows, body: Body, kind: number) => readonly object[]> = {
  'user-customer-list': (rows, { queryType }) => rows.myCustomers(queryType).map(customerReply),
  'sales-opportunity-runing-list': rows => rows.myOpportunities(),
  'due-unreturned-total-amount-list': rows => rows.myDuePlans(),
  'get-master-customer-list': rows => rows.takenCustomers(),
  'get-care-customer-list': rows => rows.newlyTaken(),
  'add-customer-list': rows => rows.operations('add'),
  'receive-customer-list': rows => rows.operations('receive'),
  'release-customer-list': rows => rows.operations('release'),
  'visit-record-details': rows => rows.visits(),
  'followup-log-details': rows => rows.followUps(),
  'visit-details': (rows, { startTime, endTime }) => rows.lastSeen(startTime, endTime),
  'get-quoted-list': rows => rows.quotations(),
  'salesopportunity-list': rows => rows.opportunities(),
  ':kind/contract-statistics-detail': (rows, _body, kind) => rows.contracts(kind),
  'order-statistics-detail': rows => rows.orders(),
  'unpaid-order-statistics-detail': rows => rows.unpaidOrders(),
  'returnedplanmoney-list': rows => rows.plans(),
  'returnedplanmoney-soon-list': rows => rows.plansDueSoon(),
  'returnedplanmoney-end-list': rows => rows.plansOverdue(),
  'returnedmoney-list': rows => rows.payments(),
  ':kind/get-birthday-list': (rows, _body, kind) => rows.birthdays(kind),
};

const customerCount = (rows: readonly { customerBaseInfoId: string }[]) =>
  new Set(rows.map(row => row.customerBaseInfoId)).size;

const figures: Record<string, (rows: Rows, kind: number) => unknown> = {
  'my-data': rows => ({
    masterCustomerCount: rows.myCustomers(1).length,
    participantCustomerCount: rows.myCustomers(2).length,
    manageCustomerCount: rows.myCustomers(3).length,
    salesOpportunityRuningCount: rows.myOpportunities().length,
    dueUnReturnedTotalAmount: sumOf(rows.myDuePlans(), plan => plan.baseCurrencyUnpaidAmount),
  }),
  'sales-brief': rows => ({
    addCustomerCount: rows.operations('add').length,
    receiveCustomerCount: rows.operations('receive').length,
    releaseCustomerCount: rows.operations('release').length,
    visitRecordCount: rows.visits().length,
    visitRecordCustomerCount: customerCount(rows.visits()),
    followUpLogCount: rows.followUps().length,
    followUpLogCustomerCount: customerCount(rows.followUps()),
  }),
  'get-quoted-count': rows => rows.quotations().length,
  'salesopportunity-report': rows => ({
    totalNumber: rows.opportunities().length,
    reportMoney: sumOf(rows.opportunities(), one => one.totalAmount),
  }),
  'contract-statistics': rows => ({ contractCount: rows.contracts(1).length }),
  'order-statistics': rows => ({
    orderCount: rows.orders().length,
    orderAmount: sumOf(rows.orders(), order => order.localCurrencyAmount),
  }),
  'unpaid-order-statistics': rows => ({
    orderCount: rows.unpaidOrders().length,
    orderAmount: sumOf(rows.unpaidOrders(), order => order.localCurrencyUnreceivedAmount),
  }),
  'returnedmoney-report': rows => ({
    baseCurrencyPlanMoney: sumOf(rows.plans(), plan => plan.baseCurrencyPlanMoney),
    baseCurrencyPlanMoneyed: sumOf(rows.plans(), plan => plan.baseCurrencyReceivedAmount),
    baseCurrencyPlanMoneying: sumOf(rows.plans(), plan => plan.baseCurrencyUnpaidAmount),
    baseCurrencyAmount: sumOf(rows.payments(), payment => payment.baseCurrencyAmount),
  }),
  remind: rows => ({
    lessThan_14: rows.lastSeen(dayIn(-14), dayIn(-7)).length,
    lessThan_30: rows.lastSeen(dayIn(-30), dayIn(-14)).length,
    lessThan_60: rows.lastSeen(dayIn(-60), dayIn(-30)).length,
    greaterThan_60: rows.lastSeen(null, dayIn(-60)).length,
    contractDueSoon: rows.contracts(2).length,
    contractExpired: rows.contracts(3).length,
    returnedMoneyDueSoon: rows.plansDueSoon().length,
    returnedMoneyExpired: rows.plansOverdue().length,
  }),
  'get-care-customer-count': rows => rows.newlyTaken().length,
  ':kind/get-birthday-count': (rows, kind) => rows.birthdays(kind).length,
};

/** The basis 2 counts payments, the others count orders. The demo reviews an order on the day it is made. */
function targets(session: Session, body: Body) {
  const crm = crmOf(session);
  const scope = { ...body, userIds: (body.users ?? []).map(({ userId }: Body) => userId) };
  const earned: (Owned & { performanceAmount: number })[] =
    body.performanceTargetStatisticsNode === 2
      ? crm.payments
          .map(one => paymentReply(crm, one))
          .map(one => ({ ...one, performanceAmount: one.baseCurrencyAmount }))
      : rowsFor(session, body).sales();
  const sellers = new Set(inScope(session, crm.customers, scope).flatMap(one => one.masterUserId ?? [])).size;
  const monthsSinceJanuary = Number(monthsAgo(0).slice(5)) - 1;

  function target(months: number) {
    const start = `${monthsAgo(monthsSinceJanuary % months)}-01`;
    const targetAmount = sellers * months * MONTHLY_TARGET_OF_A_PERSON;
    const rows = inScope(session, earned, scope).filter(row => isInPeriod(row.creationTime, start));
    const completedAmount = sumOf(rows, row => row.performanceAmount);
    return {
      targetAmount,
      completedAmount,
      outstandingAmount: Math.max(0, toCents(targetAmount - completedAmount)),
    };
  }
  return {
    monthTarget: target(1),
    quarterTarget: target(3),
    halfYearTarget: target(6),
    fullYearTarget: target(12),
  };
}

/** The figures of 仪表盘 and their lists. */
export function statisticsRoutes(api: Api) {
  api.get(
    '/api/data-permission/data-scope',
    ({ session }) => (seesAll(session) ? [0, 1, 2, 3] : [3]),
    'tenant',
  );
  api.post(
    '/api/home/performance-target-statistics',
    ({ session, body }) => targets(session, body),
    'tenant',
  );

  /** A path with ":kind" stands for three paths. */
  function answer(path: string, reply: (rows: Rows, body: Body, kind: number) => unknown) {
    for (const kind of path.includes(':kind') ? [1, 2, 3] : [0])
      api.post(
        `/api/home/${path.replace(':kind', String(kind))}`,
        ({ session, body }) => reply(rowsFor(session, body), body, kind),
        'tenant',
      );
  }
  for (const [path, figure] of Object.entries(figures))
    answer(path, (rows, _body, kind) => figure(rows, kind));
  for (const [path, list] of Object.entries(lists))
    answer(path, (rows, body, kind) => paged(list(rows, body, kind), body));
}
