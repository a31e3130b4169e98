import type { CustomPhone } from '#/kit/contacts/CallHandler';
import type { ContactPersonItem } from '#/modules/customers/contacts/records/contactPersons';

/** The mobile and fixed-line numbers of a contact. */
export const phoneNumbersOf = ({ contactInfos }: Pick<ContactPersonItem, 'contactInfos'>) =>
  contactInfos.flatMap(({ contactType, contactNumber }) =>
    (contactType === 1 || contactType === 2) && contactNumber ? [contactNumber] : [],
  );

/** What the user chooses from to call a contact: all ways to reach them, of whatever type. */
export const phonesOfContact = (contact: ContactPersonItem): CustomPhone[] =>
  contact.contactInfos.map(({ contactTypeText, contactNumber }) => ({
    label: contactTypeText ?? undefined,
    phoneNumber: contactNumber ?? '',
    callType: 2,
    callId: contact.id,
    callName: contact.name,
    customId: contact.customerId,
    customName: contact.customerName,
  }));
