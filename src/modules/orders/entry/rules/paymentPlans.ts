import { compare, fixed, minus, over, plus, rounded, times } from '#/core/format/decimal';
import { changedLine } from '#/kit/form/lines';
import { type SentTexts, withSentTexts } from '#/modules/customers';
import type { OrderCurrency, SettleMethod } from '#/modules/orders/entry/records/orderSettings';
import { amountPlacesOf } from './orderLines';

/** The decimal places of a share, and of all that follows from a typed share or amount. */
export const PLAN_PLACES = 2;

/** One period of the payment plan. Computed values are sent as texts. */
export interface PaymentPlan extends SentTexts<'planMoney' | 'ratio'> {
  planTime: string;
  planMoney: number;
  /** The share of the order total, in percent. */
  ratio: number;
  baseCurrencyPlanMoney: string;
  /** What is still to be collected. */
  collectionAmounting?: string;
  paymentMethodDefault?: SettleMethod;
}

interface Totals {
  total: number;
  localTotal: number;
}

const plannedSum = (plans: readonly PaymentPlan[]) => plus(...plans.map(plan => plan.planMoney));
const shareOf = (money: number | string, total: number) => fixed(over(times(money, 100), total), PLAN_PLACES);

/** A plan for the part of the total that no plan covers yet. */
export function newPaymentPlan(
  plans: readonly PaymentPlan[],
  { total, localTotal }: Totals,
  currency: OrderCurrency,
  today: string,
): PaymentPlan {
  const places = amountPlacesOf(currency);
  const planned = rounded(plannedSum(plans), places);
  const rest = (whole: number) => (total > planned ? fixed(minus(whole, planned), places) : '0.00');
  const planMoney = rest(total);
  const ratio = shareOf(planMoney, total);
  return {
    planTime: today,
    planMoney: Number(planMoney),
    ratio: Number(ratio),
    baseCurrencyPlanMoney: rest(localTotal),
    sentTexts: { planMoney, ratio },
  };
}

/** What changes in a plan when the user types its share or its amount. */
export function paymentPlanAfter(total: number, { exchangeRate, exchangeRateConversionType }: OrderCurrency) {
  const amounts = (money: number) => ({
    planMoney: money,
    collectionAmounting: fixed(money, PLAN_PLACES),
    // Type 1 divides by the exchange rate, all others multiply. Product lines have another rule.
    baseCurrencyPlanMoney: fixed(
      exchangeRateConversionType === 1 ? over(money, exchangeRate) : times(money, exchangeRate),
      PLAN_PLACES,
    ),
  });
  return {
    ratio(ratio: number): Partial<PaymentPlan> {
      const planMoney = fixed(over(times(total, ratio), 100), PLAN_PLACES);
      return { ...amounts(Number(planMoney)), ratio, sentTexts: { planMoney } };
    },
    money(money: number): Partial<PaymentPlan> {
      const ratio = shareOf(money, total);
      return { ...amounts(money), ratio: Number(ratio), sentTexts: { ratio } };
    },
  };
}

/** After a change of the total, the amounts stay as they were entered. Their shares follow. */
export const plansOfTotal = (plans: readonly PaymentPlan[], total: number) =>
  plans.map(plan => {
    const ratio = shareOf(plan.planMoney, total);
    return changedLine(plan, { ratio: Number(ratio), sentTexts: { ...plan.sentTexts, ratio } });
  });

/** If the organisation demands plans, they must cover the total exactly. Otherwise they must not exceed it. */
export function plansProblem(plans: readonly PaymentPlan[], total: number, areDemanded: boolean) {
  const excess = compare(plannedSum(plans), total);
  if (!areDemanded) return excess > 0 ? '回款计划总计划回款金额需小于等于总金额，请修改' : undefined;
  if (!plans.length) return total === 0 ? undefined : '请添加回款计划';
  return excess === 0 ? undefined : '回款计划总计划回款金额需与订单总金额一致，请修改';
}

export const sentPaymentPlans = (plans: readonly PaymentPlan[], currency: OrderCurrency) =>
  plans.map((plan, index) => ({
    ...withSentTexts(plan),
    period: index + 1,
    planMethodId: plan.paymentMethodDefault?.id ?? null,
    planMethodName: plan.paymentMethodDefault?.settleMethodName ?? null,
    remark: '',
    currencyTypeId: currency.id ?? null,
    currencyTypeName: currency.name ?? null,
    exchangeRate: currency.exchangeRate ?? null,
    exchangeRateConversionType: currency.exchangeRateConversionType ?? null,
    unitPriceDecimalPlaces: currency.unitPriceDecimalPlaces ?? null,
    amountPriceDecimalPlaces: currency.amountPriceDecimalPlaces ?? null,
  }));
