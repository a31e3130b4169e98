import { CodeGenerator } from '#/kit/numbers/CodeGenerator';
import type { CustomerItem } from './records/pickedCustomers';

/**
 * For the `number` of a form.
 * The number may contain the customer's number and the initials of the person in charge.
 */
export const numberByCustomer = {
  keepsTyped: true,
  from: ({ customer }: { customer: CustomerItem | null }) =>
    customer ? { customerNo: customer.customerNo ?? '', ownerName: customer.masterUserName?.trim() } : {},
  async loadFields({ customerNo, ownerName }: Record<string, unknown>) {
    if (customerNo === undefined) return {};
    const initials = ownerName ? await CodeGenerator.getProductMnemonicCode(String(ownerName)) : '';
    return { CustomerNo: customerNo, ManagerNameLetter: initials?.toUpperCase() ?? '' };
  },
};
