import { formatReal } from '#/core/format/formats';
import type { ContractsQueryItem, CustomerItem, ReceiveAddressItem } from '#/modules/customers';
import type { CustomerCredit } from '#/modules/orders/entry/records/CustomerCredit';
import type {
  OrderCurrency,
  SettleMethod,
  TakeAddress,
  TaxRates,
} from '#/modules/orders/entry/records/orderSettings';
import type { PdcProjectItem } from '#/modules/orders/entry/records/PdcProjectItem';
import { type OrderLine, orderTotal } from './orderLines';
import { type PaymentPlan, plansOfTotal } from './paymentPlans';

/** A new order while it is filled in. */
export interface OrderDraft {
  currency: OrderCurrency;
  taxRates: TaxRates | undefined;
  settleMethods?: readonly SettleMethod[];

  no: string;
  customer: CustomerItem | null;
  /** The customer who uses the products. */
  productCustomer: CustomerItem | null;
  contract: ContractsQueryItem | null;
  project: PdcProjectItem | null;
  /** Whether the customer pays before the delivery. The server has no known key for it, so it is not sent. */
  paymentRule: number;
  paymentRuleText: string;
  credit: CustomerCredit | null;
  contactName: string;
  contactPhone: string;
  customerOrderNo: string;
  performanceAmount: string;
  isPerformanceTyped: boolean;
  /** The total, set when a line first changes. It is the performance amount unless the user types one. */
  proposedPerformance?: string;
  remark: string;

  expectedDeliveryDate: string;
  deliveryMethod: number;
  deliveryMethodText: string;
  receiveAddress: (Partial<ReceiveAddressItem> & { deliveryMethod?: number }) | null;
  takeAddress: TakeAddress | null;

  lines: readonly OrderLine[];
  plans: readonly PaymentPlan[];
}
type Changes = Partial<OrderDraft>;

/** Sets the customer, and clears all values of the former one. */
export const withCustomer = (customer: CustomerItem | null) => ({
  customer,
  productCustomer: customer,
  contract: null,
  credit: null,
  contactName: '',
  contactPhone: '',
  receiveAddress: null,
});

export const newOrderDraft = (
  settings: Pick<OrderDraft, 'currency' | 'taxRates'>,
  customer: CustomerItem | null,
  today: string,
): OrderDraft => ({
  ...settings,
  ...withCustomer(customer),
  no: '',
  project: null,
  paymentRule: 0,
  paymentRuleText: '否',
  customerOrderNo: '',
  performanceAmount: '',
  isPerformanceTyped: false,
  remark: '',
  expectedDeliveryDate: today,
  deliveryMethod: 0,
  deliveryMethodText: '快递发货',
  takeAddress: null,
  lines: [],
  plans: [],
});

/** Clears the address if it belongs to the former `productCustomer`. */
export function withProductCustomer(draft: OrderDraft, productCustomer: CustomerItem | null): Changes {
  const owner = draft.receiveAddress?.customerId;
  const isKept = !owner || owner === draft.customer?.id || owner === productCustomer?.id;
  return isKept ? { productCustomer } : { productCustomer, receiveAddress: null };
}

/** The goods are sent or brought to the customer. */
export const isShipped = ({ deliveryMethod }: OrderDraft) => deliveryMethod === 0 || deliveryMethod === 3;
export const isFetched = ({ deliveryMethod }: OrderDraft) => deliveryMethod === 1;

/** The date of the order is that of its latest line. The performance amount and the shares of the plans follow the total. */
export function followLines(now: OrderDraft, before: OrderDraft): Changes {
  const { lines, currency, isPerformanceTyped } = now;
  if (lines === before.lines) return {};
  const wasEdited = (...keys: (keyof OrderLine)[]) =>
    lines.length === before.lines.length &&
    lines.some((line, index) => keys.some(key => line[key] !== before.lines[index]![key]));

  const changes: Changes = {};
  const total = orderTotal(lines, currency);
  if (total !== orderTotal(before.lines, currency)) changes.plans = plansOfTotal(now.plans, total);
  if (wasEdited('expectedDeliveryDate')) {
    const days = lines.flatMap(line => line.expectedDeliveryDate ?? []);
    changes.expectedDeliveryDate = days.sort().at(-1) ?? now.expectedDeliveryDate;
  }
  if (now.proposedPerformance || wasEdited('quantity', 'transactionPrice', 'taxRate', 'isGift')) {
    changes.proposedPerformance = formatReal(total);
    if (!isPerformanceTyped) changes.performanceAmount = changes.proposedPerformance;
  }
  return changes;
}
