import type { ListDefinition } from '#/kit/list/definition';
import { withoutBlanks } from '#/kit/list/filters';
import { ListTab } from '#/kit/list/ListPage';
import { pagedRows } from '#/kit/list/serverRows';
import { ContactPersonDetailPage, DeliveryAddressDetailPage } from '#/modules/customers/pages';
import { push } from '#/stack';
import { ContactCardWithCall } from './contactCards';
import { DeliveryAddressCard } from './DeliveryAddressCard';
import { ContactPersonItem } from './records/contactPersons';
import { ReceiveAddressItem } from './records/ReceiveAddressItem';

interface OfCustomer {
  customerId?: string | null;
}

export const contactsOfCustomer: ListDefinition<ContactPersonItem, OfCustomer, {}> = {
  title: '联系人',
  load: pagedRows(
    '/api/contactperson/customerId',
    ContactPersonItem,
    ({ customerId }: OfCustomer) => ({ customerId }),
    { method: 'GET' },
  ),
  Card: ContactCardWithCall,
  open: ({ id }) => push(ContactPersonDetailPage, { id }),
};

export const addressesOfCustomer: ListDefinition<ReceiveAddressItem, OfCustomer, {}> = {
  title: '客户收货地址',
  load: pagedRows('/api/receiveAddress/allowSelect/page', ReceiveAddressItem, ({ customerId }: OfCustomer) =>
    withoutBlanks({ customerId }),
  ),
  Card: DeliveryAddressCard,
  open: ({ id }) => push(DeliveryAddressDetailPage, { id }),
};

export const ContactPersonTab = (args: OfCustomer) => <ListTab definition={contactsOfCustomer} args={args} />;

export const DeliveryAddressTab = (args: OfCustomer) => (
  <ListTab definition={addressesOfCustomer} args={args} />
);
