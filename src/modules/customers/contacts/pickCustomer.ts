import { toast } from '#/core/notices';
import { CustomerItem } from '#/modules/customers/customer/records/pickedCustomers';
import { type GivenCustomer, SelectCustomerPage } from '#/modules/customers/pages';
import { push } from '#/stack';

/** Answers undefined if nothing changes: the user went back, or chose the same customer again. */
export async function pickOtherCustomer({ customerId = null, customerName }: GivenCustomer) {
  const current = customerId ? CustomerItem.fromJson({ id: customerId, customerName }) : null;
  const chosen = await push(SelectCustomerPage, { current });
  if (chosen === undefined || (chosen?.id ?? null) === customerId) return undefined;
  return { customerId: chosen?.id ?? null, customerName: chosen?.customerName ?? null };
}

/** For a row that chooses among the things of one customer. */
export const needsCustomer =
  <Values extends GivenCustomer, Changes>(pick: (values: Values) => Promise<Changes>) =>
  async (values: Values) =>
    values.customerId ? pick(values) : void toast('请先选择客户');
