// The client sends every amount of an order. They are all worked out again here, and must agree.

import { Refusal, type Session } from '../Api';
import { rowOf } from '../rows';
import { skus } from '../warehouse/products';
import { type Crm, crmOf } from './store/Crm';
import { checkNumberIsFree, madeBy, personOf, refusalWithCode, sumOf, toCents } from './store/common';
import {
  debtOf,
  newOrder,
  type Order,
  type OrderLine,
  orderLine,
  type Plan,
  settleMethods,
} from './store/orders';

type Body = Record<string, any>;

/**
 * `lineOf` rounds with the same number of places that the currencies announce to the client. If
 * the two differed, correct prices would be refused.
 */
const PRICE_PLACES = 4;

/**
 * `exchangeRate` is what one unit is worth in the base currency, which is therefore listed with 1.
 * Amounts called local are the order's amounts multiplied by it.
 */
export const currencies = (
  [
    ['USD', '美元', '$', 7.1234],
    ['CNY', '人民币', '¥', 1],
  ] as const
).map(([code, name, symbol, exchangeRate]) => ({
  id: `currency-${code}`,
  name,
  code,
  symbol,
  exchangeRate,
  exchangeRateConversionType: 0,
  unitPriceDecimalPlaces: PRICE_PLACES,
  amountPriceDecimalPlaces: 2,
  isBaseCurrency: code === 'CNY',
  isEnabled: true,
}));

/**
 * The return type `never` lets the call stand after `??`, as in `find(...) ?? refuse(...)`,
 * without adding undefined to the type of the result.
 */
function refuse(message: string): never {
  throw new Refusal(403, message);
}

/** `sent` is a number or a text. */
function checkAmount(name: string, sent: unknown, own: number) {
  // The comparison is negated on purpose: a text such as 'abc' becomes NaN, for which `<` is
  // false, so it is refused. A missing value is tested separately, because `Number(null)` is 0 and
  // would pass as an amount of 0. The tolerance only absorbs errors of floating point.
  if (sent == null || !(Math.abs(Number(sent) - own) < 1e-6))
    refuse(`${name}不正确：应为${own}，收到${sent}`);
}

/** A half cent is rounded away from zero, also below zero. */
const signedCents = (amount: number) => Math.sign(amount) * toCents(Math.abs(amount));

/** `unitId` stays the sales unit when the user chooses another one, so the unit is found by its name. */
function lineOf(id: string, sent: Body, name: string, rate: number): OrderLine {
  const sku = rowOf(skus, sent.skuId);
  const unit = sku.units.find(one => one.name === sent.unitName) ?? refuse(`${name}的单位不存在`);
  const { quantity, taxRate, isGift = false } = sent;
  const price = Number(sent.transactionPrice);
  // Written as a negation, so that a missing or unreadable quantity is refused as well. The price
  // check below does the same: a gift must cost exactly 0, anything else more than 0.
  if (!(quantity > 0)) refuse(`${name}的销售数量必须大于0`);
  if (isGift ? price !== 0 : !(price > 0)) refuse(`${name}的成交单价${isGift ? '必须为0' : '必须大于0'}`);
  if (typeof taxRate !== 'number' || taxRate > 100) refuse(`${name}的税率不正确`);

  const listed = orderLine(id, sku, quantity, unit);
  const { salesPrice } = listed;
  // The subtotal is rounded in the order's currency and only then converted. `localSubtotal` stays
  // unrounded for the steps below. For 3 pieces at 1.5 USD the subtotal is 4.5, the local price
  // 10.6851 and the local subtotal 32.0553, which is compared as 32.06.
  const subtotal = toCents(quantity * price);
  const [localPrice, localSubtotal] = [Number((price * rate).toFixed(PRICE_PLACES)), subtotal * rate];
  // The discount is the percentage of the listed price that is still paid: 90 for a listed 100
  // gives 90, not 10. Without a listed price it is 0, which also avoids dividing by zero.
  const discount = salesPrice ? toCents((localPrice / salesPrice) * 100) : 0;
  // The tax is contained in the subtotal and is taken out of it, not added. A local subtotal of
  // 113 at a rate of 13 holds 113 * 13 / 113 = 13.
  const taxAmount = toCents((localSubtotal * taxRate) / (100 + taxRate));
  // A product may have no listed price. Both sides then count as 0, as `checkAmount` would refuse
  // a missing value.
  checkAmount(`${name}的参考销售价`, sent.salesPrice ?? 0, salesPrice ?? 0);
  checkAmount(`${name}的换算系数`, sent.salesUnitConvertionFactor, unit.rate);
  checkAmount(`${name}的基本单位数量`, sent.basicUnitQuantity, listed.basicUnitQuantity);
  checkAmount(`${name}的小计`, sent.subtotal, subtotal);
  checkAmount(`${name}的本位币成交单价`, sent.localCurrencyTransactionPrice, localPrice);
  checkAmount(`${name}的本位币小计`, sent.localCurrencySubtotal, toCents(localSubtotal));
  checkAmount(`${name}的折扣`, sent.discount, discount);
  // The amount falls below zero when a line sells above its listed price: 1 piece listed at 100
  // and sold for 120 gives -20. That is why it needs `signedCents`.
  checkAmount(
    `${name}的折扣额`,
    sent.discountAmount,
    salesPrice ? signedCents(salesPrice * quantity - localSubtotal) : 0,
  );
  checkAmount(`${name}的税额`, sent.taxAmount, taxAmount);
  return { ...listed, isGift, transactionPrice: price, subtotal, discount, taxRate, taxAmount };
}

/** Checks only the amounts of the plans. Their shares may come from an earlier total. */
function plansOf(crm: Crm, order: Order, sentPlans: Body[], total: number): Plan[] {
  // Periods have to be numbered 1, 2, 3 in the order in which the plans are sent.
  const plans = sentPlans.map((sent, index): Plan => {
    const [period, planMoney] = [index + 1, Number(sent.planMoney)];
    checkAmount(`回款期次${period}的期次`, sent.period, period);
    checkAmount(
      `回款期次${period}的本位币回款金额`,
      sent.baseCurrencyPlanMoney,
      toCents(planMoney * order.currencyExchangeRate),
    );
    // The method is optional. Without an id `method` is empty itself, and both of its fields end
    // up as null below.
    const method = sent.planMethodId && rowOf(settleMethods, sent.planMethodId);
    return {
      id: `plan-${order.id}-${period}`,
      orderId: order.id,
      period,
      ratio: Number(sent.ratio),
      planMoney,
      planTime: `${sent.planTime}T00:00:00`,
      planMethodId: method?.id ?? null,
      planMethodName: method?.settleMethodName ?? null,
      remark: sent.remark,
    };
  });
  // The sum is compared with the total in the order's currency. With the setting 'True' the plans
  // must cover it exactly, otherwise they may stay below it but not exceed it. For a total of
  // 1000, plans of 600 and 300 pass only without the setting.
  const planned = sumOf(plans, plan => plan.planMoney);
  const areDemanded = crm.settings['CRM.Order.SalesOrderMustReturnedMoney'] === 'True';
  if (areDemanded ? planned !== total : planned > total) refuse('回款计划金额与订单总金额不符');
  return plans;
}

/**
 * The one delivery method for which an order may lack a detailed address.
 */
const NO_DELIVERY = 2;

function addressOf({ deliveryMethod, orderAddress: sent = {} }: Body): Order['orderAddress'] {
  if (deliveryMethod !== NO_DELIVERY && !sent.detailAddress) refuse('订单地址不能为空');
  const { contactName = null, contactPhone = null } = sent;
  // The client puts the area in front of the street. The order keeps them apart.
  const detailAddress = sent.detailAddress?.replace(sent.joinAddress ?? '', '') ?? null;
  const { country = null, province = null, city = null, area = null } = sent;
  return { contactName, contactPhone, country, province, city, area, detailAddress };
}

/**
 * Checks the whole order before it stores anything. Orders and plans are added only in the last
 * steps, so a refusal on the way leaves both lists unchanged. Returns the id of the new order.
 */
export function createOrder(session: Session, body: Body) {
  const crm = crmOf(session);
  checkNumberIsFree(crm.orders, 'no', body.no);
  const customer = rowOf(crm.customers, body.customerId);
  if (customer.isBlocked) throw refusalWithCode('1', `客户${customer.customerName}已被冻结，不能下单`);
  const productCustomer = rowOf(crm.customers, body.productCustomerId);
  // A contract is optional, but if one is sent it must belong to the customer who orders. The
  // customer of the products is looked up separately and may be another one.
  const contract = body.contractId ? rowOf(crm.contracts, body.contractId) : undefined;
  if (contract && contract.customerId !== customer.id) refuse('合同不属于该客户');
  const { id: currencyId, name: currencyName, exchangeRate } = rowOf(currencies, body.currencyId);
  // The rate is compared before the lines, because their local amounts are all worked out with it.
  checkAmount('汇率', body.currencyExchangeRate, exchangeRate);

  const id = crm.newId('sale');
  const sentLines: Body[] = body.orderProductInfos;
  if (!sentLines.length) refuse('订单产品不能为空');
  const lines = sentLines.map((sent, index) =>
    lineOf(`${id}-line-${index + 1}`, sent, `产品分录${index + 1}`, exchangeRate),
  );
  // Each line is rounded before the sum. Two lines of 4.5 USD give 32.06 + 32.06 = 64.12, while
  // converting their sum of 9 would give 64.11.
  const localTotal = sumOf(lines, line => toCents(line.subtotal * exchangeRate));
  checkAmount('本位币总金额', body.localCurrencyAmount, localTotal);

  const { projectId = null, projectNo = null, projectName = null, performanceAmount } = body;
  const { contactName, contactPhone, customerOrderNo, remark, deliveryMethod } = body;
  // The order is put together before its plans, since `plansOf` reads its id and its exchange
  // rate.
  const order: Order = {
    ...newOrder(id, body.no, customer, madeBy(personOf(session))),
    ...{
      projectId,
      projectNo,
      projectName,
      contactName,
      contactPhone,
      customerOrderNo,
      remark,
      deliveryMethod,
    },
    productCustomerId: productCustomer.id,
    productCustomerName: productCustomer.customerName,
    contractId: contract?.id ?? null,
    contractNo: contract?.contractNo ?? null,
    contractName: contract?.contractName ?? null,
    currencyId,
    currencyName,
    currencyExchangeRate: exchangeRate,
    performanceAmount: performanceAmount === undefined ? null : Number(performanceAmount),
    expectedDeliveryDate: `${body.expectedDeliveryDate}T00:00:00`,
    orderAddress: addressOf(body),
    orderProductInfos: lines,
  };
  const plans = plansOf(
    crm,
    order,
    body.returnedMoneyPlans,
    sumOf(lines, line => line.subtotal),
  );

  // Null means no credit limit. Going over the limit is refused with code '0', and the same order
  // passes when it is sent again with `submit`. With a debt of 800 and a limit of 1000, an order
  // of 200 still passes and one of 300 does not. The debt is read before the new order is stored,
  // so its total counts once.
  const { creditAmount } = customer;
  if (!body.submit && creditAmount !== null && debtOf(crm, customer.id) + localTotal > creditAmount)
    throw refusalWithCode('0', `订单金额已超出客户的信用金额${creditAmount}，是否继续提交？`);
  crm.orders.unshift(order);
  crm.plans.unshift(...plans);
  return id;
}
