/*
 * Builds the contact and address rows of a customer, turns them into replies and fills the store
 * with samples. The `new…` functions give rows with every key present, so their return types serve
 * as the row types. The reply functions add display texts and names at read time and leave the
 * stored rows alone. `seedContacts` needs customers that already carry their area ids, and
 * `seedOrders` later takes its delivery addresses from the rows made here.
 */
import { daysAgo } from '../../moments';
import { pick } from '../../rows';
import type { Crm } from './Crm';
import { emptyNumbers, emptyTexts, type Owned, textsOf } from './common';
import { areaNames, type Customer, ofCustomer } from './customers';

export const newContact = (id: string, name: string, customer: Customer, made: Owned) => ({
  id,
  name,
  ...ofCustomer(customer),
  ...made,
  ...emptyTexts('dept', 'post', 'workDuty', 'hobby', 'remarks', 'gainUserId', 'gainUserName'),
  ...emptyTexts('lastModifierId', 'lastModifierUserName', 'lastModificationTime'),
  ...emptyNumbers('gender', 'birthYear', 'birthMonth', 'birthDay', 'highestEducation'),
  birthdayType: 1,
  importance: 0,
  /** A new sales order proposes this contact. */
  isDefault: false,
  contactInfos: [] as { contactType: number; contactNumber: string }[],
});
export type Contact = ReturnType<typeof newContact>;

/**
 * The ways of contact get their ids from their position, as in `contact-3-way-0`, so removing one
 * shifts the ids after it. The first way also supplies the two top-level contact keys, which are
 * null when there is none.
 */
export function contactReply(contact: Contact) {
  const { id, birthYear, birthMonth, birthDay } = contact;
  const contactInfos = contact.contactInfos.map((info, index) => ({
    ...info,
    id: `${id}-way-${index}`,
    contactPersonId: id,
    ...textsOf(info, { contactType: 'CRM.Customer.ContactTypeEnum' }),
  }));
  // `birthDate` is put together as text and never parsed, so 1982, 2, 30 becomes `1982-02-30`
  // although no such solar day exists. Without a month it is null.
  return {
    ...contact,
    ...textsOf(contact, {
      gender: 'AbpExtend.Identity.GenderEnum',
      birthdayType: 'CRM.Contact.BirthdayTypeEnum',
      importance: 'CRM.Contact.ImportanceEnum',
      highestEducation: 'HR.Induction.EducationEnum',
    }),
    birthDate: birthMonth
      ? [birthYear, birthMonth, birthDay].map(part => String(part).padStart(2, '0')).join('-')
      : null,
    contactInfos,
    contactTypeText: contactInfos[0]?.contactTypeText ?? null,
    contactNumber: contactInfos[0]?.contactNumber ?? null,
  };
}

/** `province`, `city` and `area` are ids. */
export const newAddress = (id: string, customer: Customer, made: Owned) => ({
  id,
  ...ofCustomer(customer),
  ...made,
  ...emptyTexts('contactPersonId', 'contactPersonName', 'contactPhone', 'remarks', 'otherAddressTypeValue'),
  ...emptyTexts('country', 'province', 'city', 'area', 'detailAddress'),
  ...emptyTexts('lastModifierId', 'lastModifierName', 'lastModificationTime'),
  customerAddressType: 0,
});
export type Address = ReturnType<typeof newAddress>;

export function addressReply(address: Address) {
  // The ids stay in `province`, `city` and `area`, and the names get keys of their own. A name
  // that isn't found is null and drops out of `joinAddress`.
  const { provinceName, cityName, countyName } = areaNames(address.province, address.city, address.area);
  return {
    ...address,
    ...textsOf(address, { customerAddressType: 'CRM.Address.CustomerAddressEnum' }),
    provinceName,
    cityName,
    areaName: countyName,
    joinAddress: [address.country, provinceName, cityName, countyName].filter(Boolean).join('/'),
    creatorName: address.createUserName,
    creationTimeString: address.creationTime,
  };
}

/**
 * Spreading the string gives one surname per character.
 */
const surnames = [...'周吴郑钱冯褚卫蒋沈韩杨'];
const givenNames = '立群 晓峰 婉婷 国栋 雅琴 振华 敏'.split(' ');

/** Only the regular customers have contacts and addresses. The first has more than one page of both. */
export function seedContacts(crm: Crm, regulars: readonly [Customer, Owned][]) {
  for (const [place, [customer, made]] of regulars.entries()) {
    for (let turn = 0; turn < (place === 0 ? 12 : 2); turn++) {
      // One running number names both the contact and its address, so it must be read before the
      // push below raises the length.
      const index = crm.contacts.length;
      const name = pick(surnames, index) + pick(givenNames, index);
      const phone = `1380512${String(1000 + index)}`;
      // A negative argument lies ahead of today. The first four birthdays fall today and on the
      // next three days, and number 5 falls 45 days ahead. The year is dropped here.
      const [, birthMonth = 1, birthDay = 1] = daysAgo(-(index < 4 ? index : index * 9))
        .slice(0, 10)
        .split('-')
        .map(Number);
      // The slice leaves three ways of contact for index 0, two for index 1 and one for index 2,
      // then starts again.
      const contact: Contact = {
        ...newContact(`contact-${index + 1}`, name, customer, made),
        dept: pick(['采购部', '技术部', '财务部'], turn),
        post: pick(['采购经理', '总工程师', '会计'], turn),
        gender: 1 + (index % 2),
        importance: 1 + (turn % 3),
        isDefault: turn === 0,
        gainUserId: made.creatorId,
        gainUserName: made.createUserName,
        // Leap years, so that each day exists. One birthday is a day that only the lunar calendar has.
        ...(index === 4
          ? { birthdayType: 2, birthYear: 1982, birthMonth: 2, birthDay: 30 }
          : { birthYear: 1972 + (index % 6) * 4, birthMonth, birthDay }),
        contactInfos: [
          { contactType: 1, contactNumber: phone },
          { contactType: 2, contactNumber: `0512-6588${1000 + index}` },
          { contactType: 3, contactNumber: `buyer${index + 1}@example.com` },
        ].slice(0, 3 - (index % 3)),
      };
      crm.contacts.push(contact);
      crm.addresses.push({
        ...newAddress(`address-${index + 1}`, customer, made),
        contactPersonId: contact.id,
        contactPersonName: name,
        contactPhone: phone,
        customerAddressType: (turn + 1) % 4,
        country: '中国',
        province: customer.provinceId,
        city: customer.cityId,
        area: customer.countyId,
        detailAddress: `创业路${place * 12 + 8}号${turn + 1}号仓库`,
      });
    }
  }
}
