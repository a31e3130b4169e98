import { EnumActionHandler } from '#/kit/choices/EnumActionHandler';
import type { FormField } from '#/kit/form/fields';
import { needsCustomer, pickOtherCustomer } from '#/modules/customers/contacts/pickCustomer';
import { ContactPersonItem } from '#/modules/customers/contacts/records/contactPersons';
import { SalesOpportunityItem } from '#/modules/customers/opportunities/records/opportunities';
import {
  type ActivityFormArgs,
  ContactPersonAddPage,
  SelectContactPersonPage,
  SelectContractsPage,
  SelectOrderPage,
  SelectSalesOpportunityPage,
} from '#/modules/customers/pages';
import { push } from '#/stack';
import { ContractsQueryItem } from './records/ContractsQueryItem';
import { OrderItem } from './records/OrderItem';
import { type ActivityValues, noBusiness, noBusinessItem } from './rules/activityForm';

const BUSINESS_TYPE_ENUM = 'Ruzazuz.VOZ.CRM.Opportunity.BusinessTypeEnum';

const met = ({ id, name }: ContactPersonItem) => ({ userId: id, userName: name });

async function pickContacts({ customerId, customerName, contacts }: ActivityValues) {
  const current = contacts.map(({ userId: id, userName: name }) => ContactPersonItem.fromJson({ id, name }));
  const chosen = await push(SelectContactPersonPage, { customerId, customerName, current });
  return chosen && { contacts: chosen.map(met) };
}

/** The form adds it to its contacts: see `withNewContact`. */
async function addContact({ customerId, customerName }: ActivityValues) {
  const added = await push(ContactPersonAddPage, { customerId, customerName, isFromRecord: true });
  return typeof added === 'object' ? { newContact: { ...met(added), ofCustomer: customerId } } : undefined;
}

/** Null from a picker empties the row. Undefined changes nothing. */
const linkTo = <Item extends { id: string | null }>(
  item: Item | null | undefined,
  numberOf: (item: Item) => string | null,
) => (item === null ? noBusinessItem : item && { businessId: item.id, businessNum: numberOf(item) });

interface Business {
  name: string;
  pick(values: ActivityValues): Promise<Partial<ActivityValues> | undefined>;
}

/** By the server's number for the type. */
const businesses: Record<number, Business | undefined> = {
  1: {
    name: '销售商机',
    async pick({ customerId, businessId: id, businessNum }) {
      const current = id ? SalesOpportunityItem.fromJson({ id, salesOpportunitiesNo: businessNum }) : null;
      const chosen = await push(SelectSalesOpportunityPage, { customerId, current });
      return linkTo(chosen, item => item.salesOpportunitiesNo);
    },
  },
  2: {
    name: '合同',
    async pick({ customerId, businessId: id, businessNum }) {
      const current = id ? ContractsQueryItem.fromJson({ id, contractNo: businessNum }) : null;
      return linkTo(await push(SelectContractsPage, { customerId, current }), item => item.contractNo);
    },
  },
  3: {
    name: '订单',
    async pick({ customerId, businessId: id, businessNum }) {
      const current = id ? OrderItem.fromJson({ id, no: businessNum }) : null;
      return linkTo(await push(SelectOrderPage, { customerId, current }), item => item.no);
    },
  },
};

type PickedRow = Extract<FormField<ActivityValues>, { kind: 'picked' }>;

const businessTypeRow: PickedRow = {
  kind: 'picked',
  label: '关联业务',
  key: 'businessTypeText',
  hint: '请选择业务类型',
  cleared: noBusiness,
  async pick({ businessType }) {
    const type = await EnumActionHandler.showEnumPicker(BUSINESS_TYPE_ENUM, '请选择业务类型', businessType, {
      shouldRemove: true,
    });
    if (!type || type.value === businessType) return undefined;
    return { businessType: type.value, businessTypeText: type.label, ...noBusinessItem };
  },
};

const businessItemRow = ({ name, pick }: Business): PickedRow => ({
  kind: 'picked',
  label: name,
  key: 'businessNum',
  must: `请选择${name}`,
  pick: needsCustomer(pick),
});

/** The rows that say whom a follow-up or visit is about: the customer, its contacts, and one of its documents. */
export function customerRowsOfActivity(
  { businessType }: ActivityValues,
  { detail, customerId }: ActivityFormArgs<object>,
  { needsContact = false } = {},
): PickedRow[] {
  const business = businesses[businessType];
  return [
    {
      kind: 'picked',
      label: '客户名称',
      key: 'customerName',
      hint: '请选择客户',
      must: '请选择客户',
      isFor: () => !detail && !customerId,
      async pick(values) {
        const customer = await pickOtherCustomer(values);
        return customer && { ...customer, contacts: [], ...noBusinessItem };
      },
    },
    {
      kind: 'picked',
      label: '关联联系人',
      text: ({ contacts }) => contacts.map(({ userName }) => userName).join(),
      hint: '请选择联系人',
      must: () => needsContact && '请选择关联联系人',
      pick: needsCustomer(pickContacts),
      add: needsCustomer(addContact),
    },
    businessTypeRow,
    ...(business ? [businessItemRow(business)] : []),
  ];
}
