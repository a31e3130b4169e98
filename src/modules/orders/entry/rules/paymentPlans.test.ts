import { expect, test } from 'vitest';
import { newPaymentPlan, paymentPlanAfter, plansProblem, sentPaymentPlans } from './paymentPlans';

const yuan = { exchangeRate: 1, exchangeRateConversionType: 0, amountPriceDecimalPlaces: 2 };
const totals = { total: 1000, localTotal: 1000 };
const whole = newPaymentPlan([], totals, yuan, '2026-05-01');
const plansOf = (amounts: number[]) => amounts.map(planMoney => ({ ...whole, planMoney }));

test.each([
  [[], '1000.00', '100.00'],
  [[300], '700.00', '70.00'],
  [[333.33, 333.33], '333.34', '33.33'],
  [[1000], '0.00', '0.00'],
  [[1200], '0.00', '0.00'],
])('after plans of %j the next one is %s', (amounts, planMoney, ratio) => {
  const plans = plansOf(amounts);
  const sent = sentPaymentPlans([...plans, newPaymentPlan(plans, totals, yuan, '2026-05-01')], yuan).at(-1);
  const period = amounts.length + 1;
  expect(sent).toMatchObject({
    planMoney,
    ratio,
    baseCurrencyPlanMoney: planMoney,
    period,
    planMethodId: null,
  });
  expect(sent).not.toHaveProperty('collectionAmounting');
});

test.each([
  ['ratio', 25, 1000, {}, { ratio: 25, planMoney: '250.00', collectionAmounting: '250.00' }],
  ['ratio', 50, 2.01, {}, { planMoney: '1.01' }],
  ['money', 125.5, 1000, {}, { ratio: '12.55', planMoney: 125.5, baseCurrencyPlanMoney: '125.50' }],
  ['money', 5, 0, {}, { ratio: '0.00' }],
  ['money', 10, 10, { exchangeRate: 2, exchangeRateConversionType: 1 }, { baseCurrencyPlanMoney: '5.00' }],
  ['money', 10, 10, { exchangeRate: 0, exchangeRateConversionType: 1 }, { baseCurrencyPlanMoney: '0.00' }],
  ['money', 10, 10, { exchangeRate: 2, exchangeRateConversionType: 2 }, { baseCurrencyPlanMoney: '20.00' }],
] as const)('the typed %s %s of a total of %s, in the currency %j', (row, typed, total, keys, sent) => {
  const currency = { ...yuan, ...keys };
  const plan = { ...whole, ...paymentPlanAfter(total, currency)[row](typed) };
  expect(sentPaymentPlans([plan], currency)).toMatchObject([sent]);
});

test.each([
  [[1.1, 2.2], 3.3, true, undefined],
  [[1.1, 2.2], 3.3, false, undefined],
  [[], 100, false, undefined],
  [[], 100, true, '请添加回款计划'],
  [[], 0, true, undefined],
  [[99.99], 100, false, undefined],
  [[99.99], 100, true, '回款计划总计划回款金额需与订单总金额一致，请修改'],
  [[100.01], 100, true, '回款计划总计划回款金额需与订单总金额一致，请修改'],
  [[100.01], 100, false, '回款计划总计划回款金额需小于等于总金额，请修改'],
])('plans of %j for %s, demanded: %s', (amounts, total, areDemanded, problem) => {
  expect(plansProblem(plansOf(amounts), total, areDemanded)).toBe(problem);
});
