import { words } from '#/core/words';
import { type ContactWay, contactData, newContactWay } from '#/kit/contacts/contacts';
import { withoutBlanks } from '#/kit/list/filters';
import { ContactPersonDetailResponseModel as Contact } from '#/modules/customers/contacts/records/contactPersons';
import type { GivenCustomer } from '#/modules/customers/pages';

export type ContactValues = Contact & { ways: readonly ContactWay[] };

export function contactValues({ detail, customerId, customerName }: GivenCustomer & { detail?: Contact }) {
  const contact =
    detail ?? Contact.fromJson({ customerId, customerName, birthdayType: 1, birthdayTypeText: '公历' });
  const ways = contact.contactInfos.map(info => ({
    contactType: info.contactType ?? 0,
    contactTypeName: info.contactTypeText ?? '',
    contactNumber: info.contactNumber ?? '',
  }));
  return { ...contact, ways: ways.length ? ways : [newContactWay] };
}

/** Such as "1982-02-30". It is not made from a `Date`, because a lunar month can have days that a `Date` can't. */
export function birthdayText({ birthYear, birthMonth, birthDay }: Contact) {
  const parts = [birthYear, birthMonth, birthDay];
  return parts.every(Boolean) ? parts.map(part => String(part).padStart(2, '0')).join('-') : undefined;
}

export function birthdayOf(day: string) {
  const [birthYear, birthMonth, birthDay] = day.split('-').map(Number);
  return { birthYear, birthMonth, birthDay };
}

const sentIfFilled = words(
  'dept post workDuty prestigeId prestige cooperationDegreeId cooperationDegree origin homeLocation employmentHistory workStyle university major lifestyleHabits internalNetwork familyAndSocialConnections highestEducationText hobby personalInterestInProducts personalAttitudeTowardsSalespeople personalFocusOnCompany relationshipEstablishmentHistory relationshipMaintenanceMethodsAndEffects remarks gainUserId gainUserName',
);

/** A code is sent only if it has a text. Without one, nothing was chosen. */
export const contactBody = (values: ContactValues) => ({
  customerId: values.customerId,
  name: values.name?.trim(),
  ...(values.genderText && { gender: values.gender ?? 0 }),
  ...(values.importanceText && { importance: values.importance ?? 0 }),
  ...(values.highestEducationText && { highestEducation: values.highestEducation ?? 0 }),
  contactInfos: contactData(values.ways),
  birthdayType: values.birthdayType ?? 0,
  birthYear: values.birthYear,
  birthMonth: values.birthMonth,
  birthDay: values.birthDay,
  ...withoutBlanks(Object.fromEntries(sentIfFilled.map(key => [key, values[key]]))),
});
