/*
 * Works out money figures for one session: balances, receivables and payables, profits with their
 * change rates, and order sums by period. Sales, payments and plans come from the CRM and goods
 * from the warehouse, while purchases are generated from their age in days. Each route gathers
 * these lists anew through accountsOf. Periods are matched as the start of a date text or compared
 * as texts, so times must begin with year, month and day in that order.
 */
import type { Api, Session } from '../Api';
import { crmOf } from '../crm/store/Crm';
import { sumOf, toCents } from '../crm/store/common';
import { isSale, orderReply, paymentReply, planReply, TAX_PERCENT } from '../crm/store/orders';
import { daysAgo, monthsAgo } from '../moments';
import { costOfRows, goodsMoved, stockValueOf } from './stockValue';

/** The app has no pages for these. */
const books = { openingBank: 3_286_400.5, cash: 48_250, fixedAssets: 5_200_000, advancePayments: 86_000 };

/** One order a day. Each is paid when it is due, but every seventh stays open. */
const purchases = () =>
  Array.from({ length: 400 }, (_, age) => ({
    time: daysAgo(age),
    dueTime: daysAgo(age - 30),
    amount: age < 32 ? 1808 : 1130 + (age % 9) * 226,
    isPaid: age >= 30 && age % 7 !== 0,
  }));

/** In percent, or null if there is nothing to compare with. */
const changeOf = (now: number, before: number) => (before ? toCents(((now - before) / before) * 100) : null);

/**
 * Gathers the lists that all three routes work on, in the form of the CRM's replies. Plans are
 * kept only if their order passed isSale, whereas payments are taken without that test.
 */
function accountsOf(session: Session) {
  const crm = crmOf(session);
  const sales = crm.orders.filter(isSale);
  return {
    sales: sales.map(order => orderReply(crm, order)),
    payments: crm.payments.map(payment => paymentReply(crm, payment)),
    plans: crm.plans
      .filter(plan => sales.some(order => order.id === plan.orderId))
      .map(plan => planReply(crm, plan)),
    bought: purchases(),
  };
}

/**
 * The price without tax, converted with the order's own rate: a total of 1130 with 130 tax at a
 * rate of 7 gives 7000. Nothing is rounded here.
 */
const netOf = (order: ReturnType<typeof orderReply>) =>
  (order.totalPrice - order.totTaxAmount) * order.currencyExchangeRate;

function fundsOf(session: Session) {
  const { sales, payments, plans, bought } = accountsOf(session);
  // A period is the start of a date text: "2026-05-01" for a day, "2026-05" for a month, '' for all times.
  const received = (period: string) =>
    sumOf(payments, one => (one.returnedTime.startsWith(period) ? one.baseCurrencyAmount : 0));
  // A purchase counts on the day it was due, not on the day it was ordered. One that is 36 days
  // old was due 6 days ago, is paid since 36 % 7 is 1, and adds 1130 to that day.
  const paid = (period: string) =>
    sumOf(bought, one => (one.isPaid && one.dueTime.startsWith(period) ? one.amount : 0));
  const moved = (effect: 'in' | 'out', month: string) => costOfRows(goodsMoved(session, effect, month));
  // Money in less money out, less the growth of the stock at cost. With 500 received, 300 paid,
  // goods for 200 in and for 150 out, it is 500 - 300 - (200 - 150) = 150.
  const flowProfit = (month: string) =>
    toCents(received(month) - paid(month) - (moved('in', month) - moved('out', month)));
  // An order counts with its full net value as soon as its outbound status is above 0, in the
  // month it was created. The cost is taken from outbound documents by the month of their review.
  const financialProfit = (month: string) =>
    toCents(
      sumOf(sales, order =>
        order.outboundStatus > 0 && order.creationTime.startsWith(month) ? netOf(order) : 0,
      ) - moved('out', month),
    );

  // Ten characters are the date without the time, which makes each text a period for `received`
  // and `paid`. The defaults never apply, because two offsets give two texts.
  const [today = '', yesterday = ''] = [0, 1].map(days => daysAgo(days).slice(0, 10));
  const [month, lastMonth] = [monthsAgo(0), monthsAgo(1)];
  // Each text starts with the empty one, so both sums run over all payments and all paid
  // purchases. The result moves on from the opening balance.
  const bankAccountTotal = toCents(books.openingBank + received('') - paid(''));
  const inventoryTotalValue = stockValueOf(session);
  const receivablesTotal = sumOf(sales, order => order.localCurrencyUnreceivedAmount);
  // Open purchases are those younger than 30 days, which are not due yet, and those whose age is a
  // multiple of 7, such as 35 days.
  const payablesTotal = sumOf(bought, one => (one.isPaid ? 0 : one.amount));
  const controllableAssetsTotal = toCents(
    bankAccountTotal + books.cash + inventoryTotalValue + books.fixedAssets,
  );
  return {
    bankAccountTotal,
    cashAccountTotal: books.cash,
    inventoryTotalValue,
    receivablesTotal,
    payablesTotal,
    controllableAssetsTotal,
    financialAssetsTotal: toCents(controllableAssetsTotal + receivablesTotal - payablesTotal),
    todayReceiptAmount: received(today),
    todayReceiptChangeRate: changeOf(received(today), received(yesterday)),
    todayPaymentAmount: paid(today),
    todayPaymentChangeRate: changeOf(paid(today), paid(yesterday)),
    todayReceivableAmount: sumOf(plans, plan =>
      plan.planTime.startsWith(today) ? plan.baseCurrencyUnpaidAmount : 0,
    ),
    todayPayableAmount: sumOf(bought, one => (!one.isPaid && one.dueTime.startsWith(today) ? one.amount : 0)),
    monthReceiptAmount: received(month),
    monthReceiptChangeRate: changeOf(received(month), received(lastMonth)),
    monthPaymentAmount: paid(month),
    monthPaymentChangeRate: changeOf(paid(month), paid(lastMonth)),
    monthFlowProfit: flowProfit(month),
    monthFlowProfitChangeRate: changeOf(flowProfit(month), flowProfit(lastMonth)),
    monthFinancialProfit: financialProfit(month),
    monthFinancialProfitChangeRate: changeOf(financialProfit(month), financialProfit(lastMonth)),
  };
}

/** The sums of today, and of this month, quarter and year. */
function periodsOf(orders: readonly { time: string; net: number; gross: number }[]) {
  // Comparing texts works because ISO dates sort by time, and "2026-05" sorts before "2026-05-01".
  // There is no upper end, so each sum runs from the start to the newest order.
  const since = (start: string) => ({
    excludingTaxAmount: sumOf(orders, order => (order.time >= start ? order.net : 0)),
    includingTaxAmount: sumOf(orders, order => (order.time >= start ? order.gross : 0)),
  });
  // The quarter begins (month - 1) % 3 months back. For "2026-05" that is 4 % 3 = 1, so April, and
  // for "2026-04" it is 0. The year is the first four characters of the same text.
  const month = monthsAgo(0);
  return {
    todayOrderAmount: since(daysAgo(0).slice(0, 10)),
    monthOrderAmount: since(month),
    quarterOrderAmount: since(monthsAgo((Number(month.slice(5)) - 1) % 3)),
    yearOrderAmount: since(month.slice(0, 4)),
  };
}

export function fundsRoutes(api: Api) {
  api.get('/api/mcs/funds/data', ({ session }) => fundsOf(session), 'tenant');

  api.post(
    '/api/mcs/sales-procure/place-order',
    ({ session }) => {
      // Sales bring their own tax amount, but a purchase has only its amount with tax, so the net
      // is divided out below. At 13 percent, 1130 * 100 / 113 gives 1000.
      const { sales, bought } = accountsOf(session);
      return {
        sales: periodsOf(
          sales.map(order => ({
            time: order.creationTime,
            net: netOf(order),
            gross: order.localCurrencyAmount,
          })),
        ),
        purchase: periodsOf(
          bought.map(({ time, amount }) => ({
            time,
            net: (amount * 100) / (100 + TAX_PERCENT),
            gross: amount,
          })),
        ),
      };
    },
    'tenant',
  );

  api.post(
    '/api/mcs/sales-procure/goods-and-payment',
    ({ session }) => {
      const { sales, plans, bought } = accountsOf(session);
      // Only the dates are compared, so whatever falls due today counts from midnight on,
      // regardless of its hour.
      const isDue = (time: string) => time.slice(0, 10) <= daysAgo(0).slice(0, 10);
      // A receipt is an advance while nothing of its order has left the warehouse. Once the
      // outbound status rises above 0, the money drops out of this balance.
      return {
        dueReceivableAmount: sumOf(plans, plan => (isDue(plan.planTime) ? plan.baseCurrencyUnpaidAmount : 0)),
        advanceReceiptBalance: sumOf(sales, order =>
          order.outboundStatus === 0 ? order.localCurrencyReceivedAmount : 0,
        ),
        duePayableAmount: sumOf(bought, one => (!one.isPaid && isDue(one.dueTime) ? one.amount : 0)),
        advancePaymentBalance: books.advancePayments,
      };
    },
    'tenant',
  );
}
