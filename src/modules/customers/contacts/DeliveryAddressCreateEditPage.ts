import { path } from '#/core/http/path';
import { XHttp } from '#/core/http/XHttp';
import { words } from '#/core/words';
import { AreasHandler } from '#/kit/choices/AreasHandler';
import { CountryRegionHandler } from '#/kit/choices/CountryRegionHandler';
import { enumOptions } from '#/kit/filter/enumOptions';
import type { FormField } from '#/kit/form/fields';
import { formPage } from '#/kit/form/formPage';
import { type GivenCustomer, SelectOneContactPersonPage } from '#/modules/customers/pages';
import { push } from '#/stack';
import { needsCustomer, pickOtherCustomer } from './pickCustomer';
import { ContactPersonItem } from './records/contactPersons';
import type { ReceiveAddressItem as Address } from './records/ReceiveAddressItem';
import { loadAddress } from './requests';
import { addressBody, addressValues, isInChina, withAddressArea, withConsignee } from './rules/addressForm';

type Args = GivenCustomer & { addressItem?: Address };

const basicRows = (_: Address, { addressItem, customerId }: Args): FormField<Address>[] => [
  {
    kind: 'picked',
    label: '关联客户',
    key: 'customerName',
    hint: '请选择客户',
    must: '请选择客户',
    isFor: () => !addressItem && !customerId,
    async pick(address) {
      const customer = await pickOtherCustomer(address);
      if (!customer) return undefined;
      // Clear the consignee when the customer changes. Keep a phone number that was typed before the first choice.
      return address.customerId ? { ...customer, ...withConsignee(address, null) } : customer;
    },
  },
  {
    kind: 'picked',
    label: '收货人姓名',
    key: 'contactPersonName',
    must: '请选择收货人',
    pick: needsCustomer(async (address: Address) => {
      const { customerId, customerName, contactPersonId: id, contactPersonName: name } = address;
      const current = id ? ContactPersonItem.fromJson({ id, name }) : null;
      const contact = await push(SelectOneContactPersonPage, { customerId, customerName, current });
      return contact === undefined ? undefined : withConsignee(address, contact);
    }),
  },
  { kind: 'text', label: '手机号码', key: 'contactPhone', keyboard: 'tel', must: '请输入手机号码' },
  {
    kind: 'choice',
    label: '地址类型',
    key: 'customerAddressType',
    textKey: 'customerAddressTypeText',
    hint: '请选择地址类型',
    must: '请选择地址类型',
    options: enumOptions('Ruzazuz.VOZ.CRM.Address.CustomerAddressEnum'),
  },
  { kind: 'text', label: '备注', key: 'remarks', limit: 1000 },
];

const placeRows: FormField<Address>[] = [
  {
    kind: 'picked',
    label: '所在地区',
    key: 'country',
    hint: '请选择国家地区',
    must: '请选择国家',
    async pick() {
      const country = await CountryRegionHandler.showCountryRegionPicker();
      return country ? { country } : undefined;
    },
  },
  {
    kind: 'picked',
    label: '',
    key: 'joinAddress',
    hint: '请选择省市区',
    must: '请选择省市区',
    isShown: isInChina,
    async pick({ province, city, area }) {
      const current = { provinceId: province ?? '', cityId: city ?? '', countyId: area };
      const chosen = await AreasHandler.showAreasPicker(current);
      return chosen && withAddressArea(chosen);
    },
  },
  {
    kind: 'text',
    label: '详细地址',
    key: 'detailAddress',
    hint: '请输入详细地址',
    must: '请输入详细地址',
    limit: 100,
  },
];

export default formPage<Address, Args, 'refresh'>({
  title: ({ addressItem }) => (addressItem ? '编辑收货地址' : '新建收货地址'),
  // Others may have changed the address since the page beneath was opened.
  load: async ({ addressItem }, signal) =>
    addressItem ? { addressItem: await loadAddress(addressItem.id, signal) } : {},
  start: addressValues,
  sections: [
    { title: '基本信息', fields: basicRows },
    { title: '位置信息', fields: placeRows },
  ],
  noticeKind: 'toast',
  isRepeatable: ({ addressItem }) => !!addressItem,
  keepsOthersChanges: {
    together: [
      words('contactPersonId contactPersonName contactPhone'),
      words('country province city area joinAddress detailAddress'),
    ],
  },

  async send({ values }, { addressItem }) {
    if (addressItem) await XHttp.put(path`/api/receiveAddress/${addressItem.id}`, addressBody(values));
    else await XHttp.postJson('/api/receiveAddress', addressBody(values));
    return 'refresh';
  },
  done: ({ addressItem }) => (addressItem ? '编辑成功' : '添加成功'),
});
