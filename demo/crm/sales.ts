import { type Api, type Call, paged, Refusal } from '../Api';
import { daysAgo } from '../moments';
import { matching, rowOf } from '../rows';
import { contains } from '../warehouse/products';
import { refuse } from '../warehouse/Store';
import { type Crm, crmOf } from './store/Crm';
import { isInPeriod, visibleTo } from './store/common';
import { makeDelivery, removeDelivery } from './store/deliveries';
import { type Order, orderReply, paymentReply, payPlan, planReply } from './store/orders';

/** The orders that the caller may see and has searched for. */
function ordersFor({ session, body }: Call) {
  const crm = crmOf(session);
  return visibleTo(session, crm.orders)
    .filter(order => contains(body.noOrCustomerName, order.no, order.customerName, order.customerOrderNo))
    .map(order => orderReply(crm, order));
}

function orderPage(call: Call) {
  const { body } = call;
  const rows = matching(ordersFor(call), body).filter(
    order =>
      isInPeriod(order.expectedDeliveryDate, body.expectedDeliveryStartDate, body.expectedDeliveryEndDate) &&
      isInPeriod(order.creationTime, body.creationStartTime, body.creationEndTime),
  );
  return paged(
    rows.map(({ orderProductInfos, orderAddress, ...row }) => row),
    body,
  );
}

/** Each line has the id of its order. In the demo, customers have no product names of their own. */
function linePage(call: Call) {
  const { body } = call;
  const lines = ordersFor(call).flatMap(({ id, no, customerId, customerName, orderProductInfos }) =>
    orderProductInfos.map(line => ({
      ...line,
      id,
      no,
      customerId,
      customerName,
      auxiliaryAttributeName: line.skuName,
    })),
  );
  const found = lines.filter(
    ({ productName, productCode, specification }) =>
      contains(body.prductNoOrName, productName, productCode, specification) &&
      contains(body.customerPrductNoOrName, productName, productCode),
  );
  return paged(found, body);
}

/** Nothing is reconciled or invoiced in the demo. */
function orderDetail({ session, query }: Call) {
  const crm = crmOf(session);
  const order = crm.orders.find(({ id, no }) => id === query.idOrNo || no === query.idOrNo);
  const reply = orderReply(crm, order ?? refuse('订单不存在或已被删除'));
  return {
    ...reply,
    reconciliationStatus: 0,
    reconciliationStatusText: '未对账',
    reconciledAmount: 0,
    unReconciledAmount: reply.totalPrice,
    localCurrencyReconciledAmount: 0,
    localCurrencyUnReconciledAmount: reply.localCurrencyAmount,
    invoicedTaxInclusiveAmount: 0,
    unInvoiceTaxInclusiveAmount: reply.totalPrice,
    localCurrencyInvoicedTaxInclusiveAmount: 0,
    localCurrencyUnInvoiceTaxInclusiveAmount: reply.localCurrencyAmount,
  };
}

/** The app can't create deliveries or payments. So the review creates the delivery, and pays what is due. */
function accept(crm: Crm, order: Order) {
  order.approvalStatus = 2;
  makeDelivery(crm, order);
  for (const plan of crm.plans)
    if (plan.orderId === order.id && plan.planTime.slice(0, 10) <= daysAgo(0).slice(0, 10))
      payPlan(crm, plan);
}

function checkIsNew(order: Order) {
  if (order.orderStatus !== 0) refuse(`订单${order.no}已作废`);
  if (order.approvalStatus !== 0) refuse(`订单${order.no}已提交审核，请勿重复提交`);
}

/** Before an order is voided or its review is taken back. */
function withdraw(crm: Crm, order: Order, what: string) {
  if (order.orderStatus !== 0) refuse(`订单${order.no}已作废`);
  if (crm.payments.some(({ orderId }) => orderId === order.id))
    refuse(`订单${order.no}已有回款，不能${what}`);
  const delivery = crm.deliveries.find(({ saleOrderId }) => saleOrderId === order.id);
  if (delivery?.approvalStatus) refuse(`交货单${delivery.no}已提交审核，不能${what}`);
  if (delivery) removeDelivery(crm, delivery);
}

/** A refusal comes as a success reply with code 1. */
const changingOrders =
  (change: (crm: Crm, order: Order) => void) =>
  ({ session, body }: Call) => {
    const crm = crmOf(session);
    try {
      for (const id of body.ids) change(crm, rowOf(crm.orders, id));
      return { code: 0, errorMessages: [] };
    } catch (error) {
      if (error instanceof Refusal) return { code: 1, errorMessages: [error.message] };
      throw error;
    }
  };

const audit = changingOrders((crm, order) => {
  if (crm.settings['CRM.Order.SalesOrderApprove'] === 'True') refuse('已启用审批流程，请发起审批');
  checkIsNew(order);
  accept(crm, order);
});

const cancel = changingOrders((crm, order) => {
  withdraw(crm, order, '作废');
  order.orderStatus = 1;
});

const counterReview = changingOrders((crm, order) => {
  if (order.approvalStatus !== 2) refuse(`订单${order.no}未审核，不能反审`);
  withdraw(crm, order, '反审');
  order.approvalStatus = 0;
});

/** The rows of one order, or else all that the caller may see. */
const moneyPage =
  <Row extends ReturnType<typeof planReply | typeof paymentReply>>(
    rowsOf: (crm: Crm) => Row[],
    isOfOrder: boolean,
  ) =>
  ({ session, body }: Call) => {
    const rows = rowsOf(crmOf(session));
    return paged(
      isOfOrder ? rows.filter(({ orderNo }) => orderNo === body.orderNo) : visibleTo(session, rows),
      body,
    );
  };
const plans = (crm: Crm) => crm.plans.map(plan => planReply(crm, plan));
const payments = (crm: Crm) => crm.payments.map(payment => paymentReply(crm, payment));

/** Sales orders, their reviews, plans and payments. */
export function salesRoutes(api: Api) {
  api.post('/api/order/page', orderPage, 'tenant');
  api.post('/api/order/prduct-page', linePage, 'tenant');
  api.get('/api/order/detail', orderDetail, 'tenant');
  api.post('/api/order/audit', audit, 'tenant');
  api.put('/api/order/cancel', cancel, 'tenant');
  api.post('/api/order/counterReview', counterReview, 'tenant');
  api.post('/api/returned-money-plan/list', moneyPage(plans, false), 'tenant');
  api.post('/api/returned-money-plan/list-orderno', moneyPage(plans, true), 'tenant');
  api.post('/api/returnmoney/list', moneyPage(payments, false), 'tenant');
  api.post('/api/returnmoney/list-orderno-planid', moneyPage(payments, true), 'tenant');

  // Only the demo's web pages send these two.
  api.post(
    '/api/order/approval/start',
    ({ session, body }) => {
      const order = rowOf(crmOf(session).orders, body.id);
      checkIsNew(order);
      Object.assign(order, { approvalStatus: 1, instanceId: `instance-${order.id}` });
    },
    'tenant',
  );
  api.post(
    '/api/order/approval/agree',
    ({ session, body }) => {
      const crm = crmOf(session);
      const order = crm.orders.find(({ instanceId }) => instanceId === body.instanceId);
      if (order?.approvalStatus === 1) accept(crm, order);
    },
    'tenant',
  );
}
