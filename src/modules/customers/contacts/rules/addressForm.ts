import type { AreaSelection } from '#/kit/choices/areas';
import { withoutBlanks } from '#/kit/list/filters';
import type { ContactPersonItem } from '#/modules/customers/contacts/records/contactPersons';
import { ReceiveAddressItem as Address } from '#/modules/customers/contacts/records/ReceiveAddressItem';
import type { GivenCustomer } from '#/modules/customers/pages';
import { phoneNumbersOf } from './contactPhones';

const CHINA = '中国';

export const isInChina = ({ country }: Address) => country === CHINA;

export function addressValues({
  addressItem,
  customerId,
  customerName,
}: GivenCustomer & { addressItem?: Address }): Address {
  if (!addressItem) {
    const usual = { customerAddressType: 0, customerAddressTypeText: '办公地址', country: CHINA };
    return Address.fromJson({ customerId, customerName, ...usual });
  }
  // Abroad, `joinAddress` is not a province. Clear it, or it would be shown as one when the user chooses China.
  return isInChina(addressItem) ? addressItem : { ...addressItem, joinAddress: null };
}

/** Sets the consignee and their phone number. A typed number stays if the same consignee has none. */
export function withConsignee(address: Address, contact: ContactPersonItem | null) {
  const typed = contact && contact.id === address.contactPersonId ? address.contactPhone : null;
  return {
    contactPersonId: contact?.id ?? null,
    contactPersonName: contact?.name ?? null,
    contactPhone: (contact && phoneNumbersOf(contact)[0]) ?? typed,
  };
}

export const withAddressArea = ({ provinceId, cityId, countyId, name }: AreaSelection) => ({
  province: provinceId,
  city: cityId,
  area: countyId,
  joinAddress: name,
});

export function addressBody(address: Address) {
  const { customerId, customerName, contactPersonId, contactPersonName, contactPhone } = address;
  const { detailAddress, remarks, country, province, city, area } = address;
  return {
    ...withoutBlanks({ customerId, customerName, contactPersonId, contactPersonName, contactPhone }),
    ...withoutBlanks({ detailAddress, remarks, country }),
    customerAddressType: address.customerAddressType ?? 0,
    ...(isInChina(address) && { province: province ?? '', city: city ?? '', area: area ?? '' }),
  };
}
