import type { ListDefinition } from '#/kit/list/definition';
import { manyPicker, onePicker } from '#/kit/list/PickerPage';
import { pagedRows } from '#/kit/list/serverRows';
import { ContactPersonAddPage, type GivenCustomer } from '#/modules/customers/pages';
import { push } from '#/stack';
import { ContactCard } from './contactCards';
import { ContactPersonItem } from './records/contactPersons';

const loadContacts = pagedRows(
  '/api/contactperson/customerId',
  ContactPersonItem,
  ({ customerId }: GivenCustomer) => ({ customerId }),
  { method: 'GET' },
);

const contacts: ListDefinition<ContactPersonItem, GivenCustomer, {}> = {
  title: '选择联系人',
  search: { hint: '搜索', live: true },
  load: (query, args) =>
    loadContacts({ ...query, body: { ...query.body, queryString: query.search.trim() } }, args),
  Card: ContactCard,
  create: {
    label: '新增',
    open: ({ customerId, customerName }) => push(ContactPersonAddPage, { customerId, customerName }),
  },
};

export const SelectContactPersonPage = manyPicker(contacts, { countsLoaded: true });
export const SelectOneContactPersonPage = onePicker(contacts, { label: '确定' });
