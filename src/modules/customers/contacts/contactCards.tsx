import { CallButton } from '#/kit/contacts/CallButton';
import { recordCard } from '#/kit/list/recordCard';
import type { ContactPersonItem } from './records/contactPersons';
import { phoneNumbersOf, phonesOfContact } from './rules/contactPhones';

export const ContactCard = recordCard<ContactPersonItem>({
  title: ({ name }) => name,
  fields: [
    ['客户', 'customerName'],
    ['电话', contact => phoneNumbersOf(contact).join(', ') || null],
  ],
});

export const ContactCardWithCall = ({ row }: { row: ContactPersonItem }) => (
  <div className="flex items-center gap-12">
    <div className="min-w-0 flex-1">
      <ContactCard row={row} />
    </div>
    {row.contactInfos.length > 0 && <CallButton phones={phonesOfContact(row)} />}
  </div>
);
