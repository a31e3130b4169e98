/*
 * Keeps sales orders with their payment plans and payments, and works out what is still owed.
 * Orders, plans and payments are separate lists joined by ids, and only lines, planned sums and
 * received sums are stored. The reply functions derive totals, payment states and base currency
 * amounts from these on each call. Stored amounts are in the order's own currency, and
 * `inBaseCurrency` converts them for display and for `debtOf`. `seedOrders` needs the customers'
 * addresses in place, and creates a delivery for each order that counts as a sale.
 */
import { daysAgo } from '../../moments';
import { pick } from '../../rows';
import { type Sku, skuOf } from '../../warehouse/products';
import type { Crm } from './Crm';
import { emptyTexts, none, type Owned, sumOf, textsOf, toCents } from './common';
import { addressReply } from './contacts';
import { type Customer, ofCustomer } from './customers';
import { makeDelivery } from './deliveries';
import { priceOf } from './products';

/**
 * In percent and already contained in the prices, so the tax is taken out of an amount, not added
 * to it.
 */
export const TAX_PERCENT = 13;

export const settleMethods = ['银行转账', '承兑汇票', '现金'].map((settleMethodName, index) => ({
  id: `settle-${index + 1}`,
  settleMethodName,
  isEnable: true,
}));

/**
 * `seedOrders` links by position, so `sale-1005` belongs to `project-1005`. Every fifth project
 * has no planned end and every fourth has no category.
 */
export const projects = Array.from({ length: 114 }, (_, index) => ({
  id: `project-${1001 + index}`,
  projectNo: `XM-${1001 + index}`,
  projectName: pick(['自动装配线项目', '立体仓库项目', '焊接工作站项目'], index),
  isEnable: true,
  masterUserName: pick(['陈建国', '林晓燕'], index),
  planStartDate: daysAgo(30 + index * 5, '00:00'),
  planEndDate: index % 5 === 4 ? null : daysAgo(-90 - index * 5, '00:00'),
  projectCategory: index % 4 === 3 ? null : { id: 'project-category-1', categoryName: '交付项目' },
}));

/** A line at the list price, which includes tax. `quantity` is counted in `unitName`. */
export function orderLine(id: string, sku: Sku, quantity: number, unit = sku.units[0]!) {
  // Without a `unit`, the first unit of the SKU is used. The price holds for one of that unit.
  const price = priceOf(sku, unit);
  const subtotal = toCents(quantity * (price.salesPrice ?? 0));
  // A subtotal of 113 contains a tax of 113 × 13 / 113 = 13. `quantity` counts sales units and
  // `basicUnitQuantity` basic units, so 5 at a rate of 20 gives 100. A missing list price counts
  // as 0. Whoever changes quantity or price later has to set the derived amounts again, since they
  // are stored with the line.
  return {
    id,
    productId: sku.productId,
    productCode: sku.productCode,
    productName: sku.name,
    specification: sku.specification,
    skuId: sku.id,
    skuCode: sku.code,
    skuName: sku.size && `尺码:${sku.size}`,
    unitId: unit.id,
    unitName: unit.name,
    salesUnitId: unit.id,
    salesUnitName: unit.name,
    salesUnitConvertionFactor: unit.rate,
    basicUnitId: sku.basicUnit.id,
    basicUnitName: sku.basicUnit.name,
    quantity,
    basicUnitQuantity: quantity * unit.rate,
    isGift: false,
    ...price,
    discount: 100,
    transactionPrice: price.salesPrice ?? 0,
    subtotal,
    taxRate: TAX_PERCENT,
    taxAmount: toCents((subtotal * TAX_PERCENT) / (100 + TAX_PERCENT)),
    remark: none(),
  };
}
export type OrderLine = ReturnType<typeof orderLine>;

/** Its amounts and its `paymentStatus` are not kept: `orderReply` works them out. */
export const newOrder = (id: string, no: string, customer: Customer, made: Owned) => ({
  id,
  no,
  ...ofCustomer(customer),
  productCustomerId: customer.id,
  productCustomerName: customer.customerName,
  ...made,
  ...emptyTexts(
    'contractId',
    'contractNo',
    'contractName',
    'projectId',
    'projectNo',
    'projectName',
    'customerOrderNo',
  ),
  ...emptyTexts('expectedDeliveryDate', 'contactName', 'contactPhone', 'remark', 'instanceId'),
  orderStatus: 0,
  approvalStatus: 0,
  deliveryOrderStatus: 0,
  outboundStatus: 0,
  deliveryStatus: 0,
  receiveStatus: 0,
  invoiceStatus: 0,
  deliveryMethod: 0,
  contractPaymentRule: 0,
  currencyId: 'currency-CNY',
  currencyName: '人民币',
  currencyExchangeRate: 1,
  /** If it is null, the total is used. */
  performanceAmount: none<number>(),
  /** `province`, `city` and `area` are names. */
  orderAddress: emptyTexts(
    'contactName',
    'contactPhone',
    'country',
    'province',
    'city',
    'area',
    'detailAddress',
  ),
  orderProductInfos: [] as OrderLine[],
});
export type Order = ReturnType<typeof newOrder>;

/** One period of an order's payment plan. `ratio` is its share of the order in percent. */
export interface Plan {
  id: string;
  orderId: string;
  /**
   * Counted from 1 and shown with the number of periods, as in `1/2`.
   */
  period: number;
  ratio: number;
  /**
   * The sum that counts. What is still unpaid is worked out from this and not from `ratio`.
   */
  planMoney: number;
  planTime: string;
  planMethodId: string;
  planMethodName: string;
  remark: string | null;
}

/**
 * A plan can have several payments. `orderReply` sums them by `orderId` and `planReply` by
 * `planId`, so both ids must lead to the same order.
 */
export interface Payment {
  id: string;
  returnedNo: string;
  orderId: string;
  planId: string;
  returnedTime: string;
  returnedAmount: number;
}

/** Reviewed and not void: it counts as a sale. */
export const isSale = (order: Order) => order.approvalStatus === 2 && order.orderStatus === 0;

/**
 * Each amount is rounded on its own, so converted parts may miss the converted total by a cent. At
 * a rate of 7.1234, 1 gives 7.12 and 2 gives 14.25, not 14.24.
 */
const inBaseCurrency = (order: Order, amount: number) => toCents(amount * order.currencyExchangeRate);
/**
 * Expects the order to exist. Its callers read from the result without a check, so an order with
 * plans or payments must stay in the store.
 */
const orderOf = (crm: Crm, { orderId }: Plan | Payment) => crm.orders.find(({ id }) => id === orderId)!;
/**
 * Keeps the order of `crm.payments`, newest first, on which `planReply` relies.
 */
const paymentsOf = (crm: Crm, plan: Plan) => crm.payments.filter(({ planId }) => planId === plan.id);
const receivedOf = (payments: readonly Payment[]) => sumOf(payments, one => one.returnedAmount);

export function orderReply(crm: Crm, order: Order) {
  const totalPrice = sumOf(order.orderProductInfos, line => line.subtotal);
  const receivedAmount = receivedOf(crm.payments.filter(({ orderId }) => orderId === order.id));
  const unreceivedAmount = toCents(totalPrice - receivedAmount);
  // Nothing received is 0, a part is 1 and all of it is 2. With a total of 1000 and 300 received,
  // 700 is open and the state is 1. The first test wins, so an order without lines and payments is
  // 0 and not 2. The state goes into `row` because `textsOf` has to find it there.
  const row = { ...order, paymentStatus: receivedAmount === 0 ? 0 : unreceivedAmount > 0 ? 1 : 2 };
  const { province, city, area, detailAddress } = order.orderAddress;
  const local = (amount: number) => inBaseCurrency(order, amount);
  // A stored `performanceAmount` wins, even if it is 0. Otherwise it is the total in the base
  // currency. Missing address parts become empty text when joined.
  return {
    ...row,
    ...textsOf(row, {
      orderStatus: 'CRM.Orders.OrderStatus',
      approvalStatus: 'CRM.Orders.ApprovalStatus',
      paymentStatus: 'CRM.Orders.PaymentStatus',
      deliveryOrderStatus: 'CRM.Orders.DeliveryOrderStatus',
      outboundStatus: 'CRM.Orders.OutboundStatus',
      deliveryStatus: 'CRM.Orders.DeliveryStatus',
      receiveStatus: 'CRM.Orders.ReceiveStatus',
      invoiceStatus: 'CRM.Orders.InvoiceStatus',
      deliveryMethod: 'CRM.Orders.DeliveryMethod',
      contractPaymentRule: 'CRM.Contracts.ContractPaymentRuleEnum',
    }),
    creationMethod: 0,
    creationMethodText: '手动创建',
    managerName: order.masterUserName,
    managerDepartmentName: order.ouName,
    creatorName: order.createUserName,
    address: [province, city, area, detailAddress].join(''),
    totalPrice,
    totTaxAmount: sumOf(order.orderProductInfos, line => line.taxAmount),
    performanceAmount: order.performanceAmount ?? local(totalPrice),
    receivedAmount,
    unreceivedAmount,
    invoicedAmount: 0,
    uninvoicedAmount: totalPrice,
    localCurrencyAmount: local(totalPrice),
    baseCurrencyAmount: local(receivedAmount),
    localCurrencyReceivedAmount: local(receivedAmount),
    localCurrencyUnreceivedAmount: local(unreceivedAmount),
    unreceivedBaseCurrencyAmount: local(unreceivedAmount),
    orderProductInfos: order.orderProductInfos.map(line => ({
      ...line,
      localCurrencyTransactionPrice: local(line.transactionPrice),
      localCurrencySubtotal: local(line.subtotal),
    })),
  };
}

/** The keys that plans and payments copy from their order, including who is in charge. */
function keysOfOrder(order: Order) {
  const { no, customerId, customerName, creatorId, createUserName, creationTime, approvalStatus } = order;
  const { masterUserId, masterUserName, ouId, ouName, departmentId, departmentName } = order;
  // No `id` is passed on, so the replies that spread this after their own row keep the id of the
  // plan or payment.
  return {
    ...{ orderNo: no, customerId, customerName, creatorId, createUserName, creationTime, approvalStatus },
    ...{ masterUserId, masterUserName, ouId, ouName, departmentId, departmentName },
    ...textsOf(order, { approvalStatus: 'CRM.Orders.ApprovalStatus' }),
  };
}

export function planReply(crm: Crm, plan: Plan) {
  const order = orderOf(crm, plan);
  const payments = paymentsOf(crm, plan);
  const receivedAmount = receivedOf(payments);
  // An overpaid plan has a negative amount here and still counts as complete, as the tests below
  // ask only for more than 0.
  const unpaidAmount = toCents(plan.planMoney - receivedAmount);
  const totalPeriod = crm.plans.filter(({ orderId }) => orderId === order.id).length;
  // `completionTime` is the time of the first payment in the list, the newest one, because that
  // payment closed the period. With 700 planned and 300 received, 400 is open, the status is 0 and
  // the time is null.
  return {
    ...plan,
    ...keysOfOrder(order),
    totalPeriod,
    periodText: `${plan.period}/${totalPeriod}`,
    receivedAmount,
    unpaidAmount,
    collectionAmounted: receivedAmount,
    collectionAmounting: unpaidAmount,
    baseCurrencyPlanMoney: inBaseCurrency(order, plan.planMoney),
    baseCurrencyReceivedAmount: inBaseCurrency(order, receivedAmount),
    baseCurrencyUnpaidAmount: inBaseCurrency(order, unpaidAmount),
    completionStatus: unpaidAmount > 0 ? 0 : 1,
    completionStatusText: unpaidAmount > 0 ? '未完成' : '已完成',
    completionTime: unpaidAmount > 0 ? null : (payments[0]?.returnedTime ?? null),
  };
}

export function paymentReply(crm: Crm, payment: Payment) {
  const order = orderOf(crm, payment);
  // Reuses the plan's reply so that the period text matches the one shown there. The plan must
  // still exist.
  const { periodText, planMethodId, planMethodName } = planReply(
    crm,
    crm.plans.find(({ id }) => id === payment.planId)!,
  );
  // `creationTime` has to follow the spread, which brings in the time of the order. A payment
  // shows the time it came in.
  return {
    ...payment,
    ...keysOfOrder(order),
    creationTime: payment.returnedTime,
    periodText,
    planMethodId,
    planMethodName,
    creationMethod: 0,
    creationMethodText: '手动创建',
    currencyTypeName: order.currencyName,
    exchangeRate: order.currencyExchangeRate,
    baseCurrencyAmount: inBaseCurrency(order, payment.returnedAmount),
  };
}

/** The unpaid amount of the customer's sales, in the base currency. */
export const debtOf = (crm: Crm, customerId: string) =>
  sumOf(
    crm.orders.filter(order => order.customerId === customerId && isSale(order)),
    order => orderReply(crm, order).localCurrencyUnreceivedAmount,
  );

/** Pays the unpaid amount of one period. */
export function payPlan(crm: Crm, plan: Plan, returnedTime = daysAgo(0)) {
  // Takes earlier payments into account, so a period of 700 with 300 received gets a payment of
  // 400.
  const returnedAmount = toCents(plan.planMoney - receivedOf(paymentsOf(crm, plan)));
  // A period that is already paid gets no second payment, so repeated calls do no harm.
  if (returnedAmount <= 0) return;
  // The number follows from the count of payments, so it stays unique as long as payments are only
  // added.
  const number = 1001 + crm.payments.length;
  crm.payments.unshift({
    id: `payment-${number}`,
    returnedNo: `HK-${number}`,
    orderId: plan.orderId,
    planId: plan.id,
    returnedTime,
    returnedAmount,
  });
}

/** The orders up to this number are reviewed. The warehouse's sales applies name most of them. */
const LAST_WAREHOUSE_ORDER = 1040;

/** The orders after those. None of them is paid. */
const laterOrders: Partial<Order>[] = [
  {},
  { approvalStatus: 1, instanceId: 'instance-sale-1042' },
  { approvalStatus: 3 },
  { orderStatus: 1 },
  { approvalStatus: 2, instanceId: 'instance-sale-1045' },
  { approvalStatus: 2 },
  { currencyId: 'currency-USD', currencyName: '美元', currencyExchangeRate: 7.1234 },
  {},
];

export function seedOrders(crm: Crm, regulars: readonly [Customer, Owned][]) {
  // Counts down because each order is put at the front, which leaves `sale-1001` first in the
  // list.
  for (let number = LAST_WAREHOUSE_ORDER + laterOrders.length; number > 1000; number--) {
    const index = number - 1001;
    // For the numbers up to 1040 the index is negative and the result undefined. Number 1041 finds
    // an empty object, which still counts as a later order.
    const later = laterOrders[number - LAST_WAREHOUSE_ORDER - 1];
    // The two groups use different customers: the first three for the reviewed orders, and those
    // from the seventh on for the later ones.
    const [customer, owner] = later ? pick(regulars.slice(6), index) : pick(regulars.slice(0, 3), index);
    const age = later ? number - LAST_WAREHOUSE_ORDER : index * 2;
    const id = `sale-${number}`;
    // Takes the customer's first address and throws if there is none, so `seedContacts` must have
    // run. The reply is used instead of the row because an order keeps the names of the area, not
    // its ids.
    const address = addressReply(crm.addresses.find(one => one.customerId === customer.id)!);
    const contact = { contactName: address.contactPersonName, contactPhone: address.contactPhone };
    // One order has eleven lines, the others have one to three.
    const codes =
      number === 1046
        ? 'P001 P002 P003 P005 P006 P007-L P010 P011 P012 B001 B002'
        : pick(['P001 P005', 'P010', 'P002 P006 P007-L'], index);
    const project = projects[index];
    // The last spread must stay last: it sets the state, and for one later order the currency,
    // over the defaults. Quantities go 5, 10, 15, 20 and start again. Delivery is expected 14 days
    // after the order. The first eight orders use method 3, which `seedDeliveries` needs for its
    // signed receipts.
    const order: Order = {
      ...newOrder(id, `XSDD-${number}`, customer, { ...owner, creationTime: daysAgo(age) }),
      ...contact,
      ...(project && {
        projectId: project.id,
        projectNo: project.projectNo,
        projectName: project.projectName,
      }),
      expectedDeliveryDate: daysAgo(age - 14, '00:00'),
      deliveryMethod: index < 8 ? 3 : index % 4,
      orderAddress: {
        ...contact,
        country: address.country,
        province: address.provinceName,
        city: address.cityName,
        area: address.areaName,
        detailAddress: address.detailAddress,
      },
      orderProductInfos: codes
        .split(' ')
        .map((code, place) => orderLine(`${id}-line-${place + 1}`, skuOf(code), 5 * (1 + (index % 4)))),
      ...(later ?? { approvalStatus: 2 }),
    };
    crm.orders.unshift(order);

    const total = sumOf(order.orderProductInfos, line => line.subtotal);
    const deposit = toCents(total * 0.3);
    const plan = (period: number, ratio: number, planMoney: number, days: number): Plan => ({
      id: `plan-${number}-${period}`,
      orderId: id,
      period,
      ratio,
      planMoney,
      planTime: daysAgo(days, '00:00'),
      planMethodId: pick(settleMethods, index).id,
      planMethodName: pick(settleMethods, index).settleMethodName,
      remark: null,
    });
    // The second period is the rest after the rounded deposit, not 70 percent rounded on its own,
    // so the two add up to the total. For 1000 they are 300 and 700. The deposit is due on the day
    // of the order and the rest 20 days later.
    const [first, rest] = [plan(1, 30, deposit, age), plan(2, 70, toCents(total - deposit), age - 20)];
    crm.plans.unshift(first, rest);
    // Paid on the day of the order. The rest is paid on its due day, if at all: index 11 is 22
    // days old and paid two days ago, while index 12 is even and stays open.
    if (!later) payPlan(crm, first, order.creationTime);
    // Of the periods that are due, every second one stays open.
    if (!later && age > 20 && index % 2) payPlan(crm, rest, daysAgo(age - 20));
    // `sale-1045` and `sale-1046` pass this too, since they are reviewed. The delivery gets the
    // order's time and sets the order's `deliveryOrderStatus`.
    if (isSale(order)) makeDelivery(crm, order, order.creationTime);
  }
  // The loop adds payments out of order, as a rest is paid 20 days after its deposit. Sorting
  // brings the newest to the front, where `payPlan` adds later ones.
  crm.payments.sort((one, other) => other.returnedTime.localeCompare(one.returnedTime));
}
