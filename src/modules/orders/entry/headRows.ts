import { toast } from '#/core/notices';
import { enumOptions } from '#/kit/filter/enumOptions';
import type { FormField } from '#/kit/form/fields';
import { changedLine } from '#/kit/form/lines';
import { SelectContractsPage, SelectCustomerPage } from '#/modules/customers';
import { SelectProjectPage, SelectReceiveAddressPage } from '#/modules/orders/pages';
import { push } from '#/stack';
import { decimalsTo } from '#/ui/inputs/typing';
import { DELIVERY_METHOD_ENUM } from './requests';
import { isFetched, isShipped, type OrderDraft, withCustomer, withProductCustomer } from './rules/OrderDraft';
import { wholeAddress } from './rules/orderBody';
import { amountPlacesOf } from './rules/orderLines';

type Changes = Promise<Partial<OrderDraft> | undefined>;

async function pickCustomer(draft: OrderDraft): Changes {
  const customer = await push(SelectCustomerPage, { current: draft.customer });
  if (customer === undefined || customer?.id === draft.customer?.id) return undefined;
  // Before the first choice, the user may have typed a contact.
  const { contactName, contactPhone } = draft;
  return { ...withCustomer(customer), ...(!draft.customer && { contactName, contactPhone }) };
}

async function pickProductCustomer(draft: OrderDraft): Changes {
  const customer = await push(SelectCustomerPage, { current: draft.productCustomer });
  return customer === undefined ? undefined : withProductCustomer(draft, customer);
}

async function pickContract(draft: OrderDraft): Changes {
  if (!draft.customer) return void toast('请先选择关联客户');
  const contract = await push(SelectContractsPage, {
    customerId: draft.customer.id,
    current: draft.contract,
  });
  return contract === undefined ? undefined : { contract };
}

async function pickProject(draft: OrderDraft): Changes {
  const project = await push(SelectProjectPage, { current: draft.project });
  return project === undefined ? undefined : { project };
}

async function pickAddress({ customer, productCustomer }: OrderDraft): Changes {
  const groups = [
    { groupName: '关联客户', id: customer?.id ?? null },
    { groupName: '使用产品客户', id: productCustomer?.id ?? null },
  ].filter(({ id }) => id);
  if (!groups.length) return void toast('请先选择关联客户或使用产品客户');
  const receiveAddress = await push(SelectReceiveAddressPage, { groups });
  return receiveAddress && { receiveAddress };
}

const plainText = (value: unknown) => String(value ?? '--');

/** A customer that the page was opened with can't be changed. */
export const basicRows = (
  draft: OrderDraft,
  args: { customerId?: string | null },
): FormField<OrderDraft>[] => [
  { kind: 'text', label: '订单编号', key: 'no', must: '请输入订单编号' },
  {
    kind: 'picked',
    label: '关联客户',
    hint: '请选择关联客户',
    must: '请选择关联客户',
    isFor: () => !args.customerId,
    text: ({ customer }) => customer?.customerName,
    pick: pickCustomer,
  },
  {
    kind: 'picked',
    label: '使用产品客户',
    hint: '请选择使用产品客户',
    must: '请选择使用产品客户',
    text: ({ productCustomer }) => productCustomer?.customerName,
    pick: pickProductCustomer,
  },
  {
    kind: 'picked',
    label: '关联合同',
    hint: '请选择关联合同',
    text: ({ contract }) => contract?.contractNo,
    pick: pickContract,
  },
  { kind: 'shown', label: '币别', hint: '请选择币别', hasStar: true, text: ({ currency }) => currency.name },
  {
    kind: 'choice',
    label: '是否先款后货',
    key: 'paymentRule',
    textKey: 'paymentRuleText',
    hasStar: true,
    options: enumOptions('Ruzazuz.VOZ.CRM.Contracts.ContractPaymentRuleEnum'),
  },
  { kind: 'shown', label: '信用金额', text: ({ credit }) => plainText(credit?.creditAmount) },
  {
    kind: 'shown',
    label: '本位币欠款总额',
    text: ({ credit }) => plainText(credit?.localCurrencyDebtAmount),
  },
  { kind: 'text', label: '客户联系人', key: 'contactName', hint: '请输入客户联系人' },
  { kind: 'text', label: '联系电话', key: 'contactPhone', hint: '请输入联系电话人', keyboard: 'tel' },
  { kind: 'text', label: '客户订单号', key: 'customerOrderNo', hint: '客户订单号' },
  {
    kind: 'picked',
    label: '关联项目',
    hint: '请选择关联项目',
    text: ({ project }) => project?.projectName,
    pick: pickProject,
  },
  {
    kind: 'text',
    label: '业绩金额(元)',
    key: 'performanceAmount',
    hint: '不填则默认取订单金额的值',
    keyboard: 'decimal',
    clean: decimalsTo(amountPlacesOf(draft.currency)),
    follow: (_, typed) => ({ isPerformanceTyped: typed !== '' }),
  },
  { kind: 'text', label: '备注', key: 'remark', limit: 1000 },
];

export const deliveryRows: FormField<OrderDraft>[] = [
  {
    kind: 'date',
    label: '期望交货日期',
    key: 'expectedDeliveryDate',
    hint: '请选择期望交货日期',
    must: '请选择期望交货日期',
    follow: ({ lines }, expectedDeliveryDate) => ({
      lines: lines.map(line => changedLine(line, { expectedDeliveryDate })),
    }),
  },
  {
    kind: 'choice',
    label: '配送方式',
    key: 'deliveryMethod',
    textKey: 'deliveryMethodText',
    hint: '请选择配送方式',
    hasStar: true,
    options: enumOptions(DELIVERY_METHOD_ENUM),
    follow: ({ receiveAddress }, method) =>
      receiveAddress ? { receiveAddress: { ...receiveAddress, deliveryMethod: Number(method) } } : {},
  },
  {
    kind: 'picked',
    label: '收货地址',
    hint: '请选择收货地址',
    must: '请选择收货地址',
    isShown: isShipped,
    text: ({ receiveAddress }) => receiveAddress && (wholeAddress(receiveAddress) || '--'),
    pick: pickAddress,
  },
  {
    kind: 'shown',
    label: '提货地址',
    hint: '请选择提货地址',
    must: '请选择提货地址',
    isShown: isFetched,
    text: ({ takeAddress }) => takeAddress && (takeAddress.addressName || '--'),
  },
  {
    kind: 'shown',
    label: '收货人联系人',
    hint: '--',
    hasStar: true,
    isShown: isShipped,
    text: ({ receiveAddress }) => receiveAddress?.contactPersonName,
  },
  {
    kind: 'shown',
    label: '联系电话',
    hint: '--',
    hasStar: true,
    isShown: isShipped,
    text: ({ receiveAddress }) => receiveAddress?.contactPhone,
  },
];
