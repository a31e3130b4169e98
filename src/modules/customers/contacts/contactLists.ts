import { enumOptions } from '#/kit/filter/enumOptions';
import { listPage } from '#/kit/list/ListPage';
import { pagedRows } from '#/kit/list/serverRows';
import { stateFilter } from '#/kit/status/states';
import { ContactPersonAddPage, DeliveryAddressCreateEditPage } from '#/modules/customers/pages';
import { push } from '#/stack';
import { addressesOfCustomer, contactsOfCustomer } from './contactTabs';
import { ContactPersonItem } from './records/contactPersons';
import { ReceiveAddressItem } from './records/ReceiveAddressItem';

export const ContactPersonPage = listPage<ContactPersonItem>({
  ...contactsOfCustomer,
  search: { hint: '请输入联系人姓名/号码', name: 'name' },
  filters: {
    customerName: { kind: 'text', label: '客户', hint: '请输入客户名称/编码' },
    contactNumber: { kind: 'text', label: '联系号码', hint: '请输入联系号码' },
    importance: {
      kind: 'many',
      label: '关键度',
      options: enumOptions('Ruzazuz.VOZ.CRM.Contact.ImportanceEnum', { shouldRemove: true }),
    },
    created: { kind: 'period', label: '创建时间', what: '创建', ends: ['startTime', 'endTime'] },
  },
  load: pagedRows('/api/contactperson/app-list', ContactPersonItem),
  create: { label: '新建', open: () => push(ContactPersonAddPage, {}) },
});

export const DeliveryAddressPage = listPage<ReceiveAddressItem>({
  ...addressesOfCustomer,
  search: { hint: '请输入客户名称/编码', name: 'customerName' },
  filters: {
    contactPersonName: { kind: 'text', label: '收货人', hint: '请输入收货人姓名/号码' },
    customerAddressType: stateFilter('地址类型', 'CRM.Address.CustomerAddressEnum'),
  },
  load: pagedRows('/api/receiveAddress/page', ReceiveAddressItem),
  create: { label: '新建', open: () => push(DeliveryAddressCreateEditPage, {}) },
});
