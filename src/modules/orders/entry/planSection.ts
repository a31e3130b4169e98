import { currentDay } from '#/core/format/months';
import { notice } from '#/core/notices';
import { pickOne } from '#/kit/choices/pickOne';
import type { FormField } from '#/kit/form/fields';
import type { LineSection } from '#/kit/form/sections';
import { busyHere } from '#/kit/load/busyHere';
import { loadSettleMethods } from './requests';
import type { OrderDraft } from './rules/OrderDraft';
import { amountPlacesOf, localOrderTotal, orderTotal } from './rules/orderLines';
import { newPaymentPlan, type PaymentPlan, PLAN_PLACES, paymentPlanAfter } from './rules/paymentPlans';

async function addPlan({ lines, plans, currency }: OrderDraft) {
  if (!lines.length) return void notice.info('请先添加产品信息');
  const totals = { total: orderTotal(lines, currency), localTotal: localOrderTotal(lines, currency) };
  if (totals.localTotal === 0) return void notice.info('订单总金额必须大于0');
  return [newPaymentPlan(plans, totals, currency, currentDay())];
}

function planRows(draft: OrderDraft, allPlans: () => readonly PaymentPlan[]): FormField<PaymentPlan>[] {
  const { lines, currency, settleMethods } = draft;
  const after = () => paymentPlanAfter(orderTotal(lines, currency), currency);

  /** If the plan has no method yet, the picker opens at the method of the other plans. */
  async function pickMethod(plan: PaymentPlan) {
    const methods = settleMethods ?? (await busyHere(loadSettleMethods()));
    if (methods?.length === 0) return void notice.info('暂无可选回款方式');
    const current = [...allPlans(), plan].flatMap(one => one.paymentMethodDefault ?? []).at(-1);
    const method = await pickOne(
      '请选择回款方式',
      methods,
      ({ settleMethodName }) => settleMethodName ?? '--',
      ({ id }) => id === current?.id,
    );
    return method && { paymentMethodDefault: method };
  }

  const moneyPlaces = Math.max(PLAN_PLACES, amountPlacesOf(currency));
  return [
    { kind: 'date', label: '计划回款日期', key: 'planTime' },
    {
      kind: 'quantity',
      label: '回款比例(%)',
      key: 'ratio',
      hasStar: true,
      places: PLAN_PLACES,
      shownPlaces: 'all',
      ignoresEmpty: true,
      follow: (_, ratio) => after().ratio(ratio ?? 0),
    },
    {
      kind: 'quantity',
      label: '计划回款金额',
      key: 'planMoney',
      hasStar: true,
      places: moneyPlaces,
      shownPlaces: 'all',
      ignoresEmpty: true,
      follow: (_, money) => after().money(money ?? 0),
    },
    { kind: 'shown', label: '本位币回款金额', key: 'baseCurrencyPlanMoney' },
    {
      kind: 'picked',
      label: '计划回款方式',
      text: plan => plan.paymentMethodDefault?.settleMethodName,
      pick: pickMethod,
    },
  ];
}

/** The amounts don't follow a changed total. They are checked against it before sending. */
export const planSection: LineSection<OrderDraft, 'plans', PaymentPlan> = {
  lines: 'plans',
  name: '回款期次',
  emptyText: '暂无回款计划',
  fields: planRows,
  addText: '添加',
  add: addPlan,
};
