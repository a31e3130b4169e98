import { currentDay } from '#/core/format/months';
import { showError } from '#/core/http/handleError';
import { XHttp } from '#/core/http/XHttp';
import { notice } from '#/core/notices';
import { sendPastWarning } from '#/kit/actions/secondYes';
import { formPage } from '#/kit/form/formPage';
import { busyHere } from '#/kit/load/busyHere';
import { CustomerItem, type GivenCustomer, numberByCustomer } from '#/modules/customers';
import { followCustomer } from './followCustomer';
import { basicRows, deliveryRows } from './headRows';
import { planSection } from './planSection';
import { productSection } from './productSection';
import type { OrderCurrency, TaxRates } from './records/orderSettings';
import {
  loadArePlansDemanded,
  loadBaseCurrency,
  loadDefaultDeliveryMethod,
  loadDefaultTakeAddress,
  loadSettleMethods,
  loadTaxRates,
} from './requests';
import { followLines, newOrderDraft, type OrderDraft } from './rules/OrderDraft';
import { orderBody } from './rules/orderBody';
import { orderTotal } from './rules/orderLines';
import { plansProblem } from './rules/paymentPlans';

interface Args extends GivenCustomer {
  customerNo?: string | null;
  ownerName?: string | null;
  currency?: OrderCurrency;
  taxRates?: TaxRates;
}

/** Shows a failure, and lets the form go on without this answer. */
const orShown = <Answer>(request: Promise<Answer>) => request.catch(error => void showError(error));

const givenCustomer = ({ customerId: id, customerName, customerNo, ownerName }: Args) =>
  id ? CustomerItem.fromJson({ id, customerName, customerNo, masterUserName: ownerName }) : null;

export default formPage<OrderDraft, Args, 'refresh'>({
  title: '新增订单',
  async load(_, signal) {
    const [currency, taxRates] = await Promise.all([loadBaseCurrency(signal), orShown(loadTaxRates(signal))]);
    return { currency, taxRates };
  },
  start: args =>
    newOrderDraft({ currency: args.currency!, taxRates: args.taxRates }, givenCustomer(args), currentDay()),
  defaults: [
    async (_, __, signal) => {
      const method = await loadDefaultDeliveryMethod(signal);
      return method ? { deliveryMethod: method.value, deliveryMethodText: method.label } : {};
    },
    async (_, __, signal) => ({ takeAddress: await loadDefaultTakeAddress(signal) }),
    async (_, __, signal) => ({ settleMethods: await loadSettleMethods(signal) }),
  ],
  opened: (form, _, closed) => followCustomer(form, closed),
  follow: followLines,
  number: { ...numberByCustomer, business: 'CRM-XSDD', key: 'no', isNew: () => true },
  noticeKind: 'info',
  sections: [
    { title: '基本信息', fields: basicRows },
    { title: '发货信息', fields: deliveryRows },
    { title: '产品信息', ...productSection },
    { title: '回款计划', ...planSection },
  ],
  async ask(_, { plans, lines, currency }) {
    const areDemanded = await busyHere(orShown(loadArePlansDemanded()).then(Boolean));
    if (areDemanded === undefined) return undefined; // the user went back
    const problem = plansProblem(plans, orderTotal(lines, currency), areDemanded);
    return problem ? void notice.info(problem) : 'close';
  },
  async send({ values: draft }) {
    const body = orderBody(draft);
    const isSaved = await sendPastWarning(`订单 ${body.no}`, submit =>
      XHttp.postJson('/api/order/create', { ...body, submit }),
    );
    return isSaved ? 'refresh' : undefined;
  },
  done: '新增成功',
});
