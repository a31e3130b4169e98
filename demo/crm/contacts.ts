/*
 * Manages a customer's contact persons and delivery addresses in the arrays of the session's CRM
 * store. Creating and editing share one builder each, which looks up the customer, checks the
 * required field and lays the form over an empty record. An edit then restores the owner from the
 * stored record and adds who changed it and when. Searches combine text filters that all have to
 * hold, and an empty filter lets every record pass.
 */
import { type Api, paged, Refusal, type Session } from '../Api';
import { daysAgo } from '../moments';
import { matching, rowOf } from '../rows';
import { crmOf } from './store/Crm';
import { isInPeriod, madeBy, ownerOf, personOf, visibleTo } from './store/common';
import { addressReply, type Contact, contactReply, newAddress, newContact } from './store/contacts';

/** Contact persons and delivery addresses. */
export function contactsRoutes(api: Api) {
  contacts(api);
  addresses(api);
}

/** By the type of the list: 威望 and 合作程度. */
const baseInfos: Record<number, string[]> = {
  1: ['说话算数', '较有影响', '影响一般'],
  2: ['坚定支持', '愿意合作', '态度中立', '倾向对手'],
};

/** Whether one of the texts contains what was searched for. */
const hasText = (searched: string | undefined, ...texts: (string | null)[]) =>
  !searched || texts.some(text => text?.includes(searched));

const numbersOf = ({ contactInfos }: Contact) => contactInfos.map(info => info.contactNumber);

function contacts(api: Api) {
  /** The contact as a form describes it. What the form leaves out is empty. */
  function contactFrom(session: Session, body: Contact, before?: Contact): Contact {
    const crm = crmOf(session);
    // The name is checked and the customer looked up before a new id is drawn. With `before` the
    // contact keeps its id, and no new one is used.
    if (!body.name) throw new Refusal(400, '联系人姓名不能为空');
    const customer = rowOf(crm.customers, body.customerId);
    const made = madeBy(personOf(session));
    const empty = newContact(before?.id ?? crm.newId('contact'), body.name, customer, made);
    // Later spreads win: the empty contact, then the form, then, for an edit, the earlier owner
    // and `isDefault`. So an edit can change neither of these, whatever the form sends. For a new
    // contact `before` is undefined, and spreading that adds nothing.
    return { ...empty, ...body, ...(before && { ...ownerOf(before), isDefault: before.isDefault }) };
  }

  // The ids are built from the type and the position counted from 1, so type 2 gives
  // `base-info-2-1` to `base-info-2-4`. Reordering the texts would give them other ids. An unknown
  // type yields undefined.
  api.post(
    '/api/basic/base-info-setting/list',
    ({ body: { baseInfoType } }) =>
      baseInfos[baseInfoType]?.map((name, index) => ({ id: `base-info-${baseInfoType}-${index + 1}`, name })),
    'tenant',
  );

  api.post(
    '/api/contactperson/app-list',
    ({ session, body }) => {
      // Only `importance` goes to `matching`. The other fields are searches for part of a text,
      // and some look in several places: `name` also finds a phone number, and `customerName` also
      // finds the customer's number.
      const found = matching(visibleTo(session, crmOf(session).contacts), {
        importance: body.importance,
      }).filter(
        contact =>
          hasText(body.name, contact.name, ...numbersOf(contact)) &&
          hasText(body.customerName, contact.customerName, contact.customerNo) &&
          hasText(body.contactNumber, ...numbersOf(contact)) &&
          isInPeriod(contact.creationTime, body.startTime, body.endTime),
      );
      return paged(found.map(contactReply), body);
    },
    'tenant',
  );

  api.get(
    '/api/contactperson/customerId',
    ({ session, query }) => {
      // The query carries texts, so `isDefault` is compared with 'true'. Any other value, also
      // 'false', leaves default and other contacts in the list.
      const found = crmOf(session).contacts.filter(
        contact =>
          contact.customerId === query.customerId &&
          hasText(query.queryString, contact.name, ...numbersOf(contact)) &&
          (query.isDefault !== 'true' || contact.isDefault),
      );
      return paged(found.map(contactReply), query);
    },
    'tenant',
  );

  api.get(
    '/api/contactperson/get-info/:id',
    ({ session, params }) => contactReply(rowOf(crmOf(session).contacts, params.id)),
    'tenant',
  );

  api.post(
    '/api/contactperson/create',
    ({ session, body }) => {
      const contact = contactFrom(session, body);
      crmOf(session).contacts.unshift(contact);
      // The answer is the bare id as text, not an object.
      return new Response(contact.id);
    },
    'tenant',
  );

  api.put(
    '/api/contactperson/update',
    ({ session, query, body }) => {
      const { contacts } = crmOf(session);
      const before = rowOf(contacts, query.id);
      const { id, name } = personOf(session);
      // A new object takes the place of the old one, at the same position in the list. If
      // `contactFrom` refuses the form, the assignment does not happen and the stored contact
      // stays as it was.
      contacts[contacts.indexOf(before)] = {
        ...contactFrom(session, body, before),
        lastModifierId: id,
        lastModifierUserName: name,
        lastModificationTime: daysAgo(0),
      };
    },
    'tenant',
  );

  api.delete(
    '/api/contactperson/delete',
    ({ session, query }) => {
      const { contacts, followUps, visits } = crmOf(session);
      const contact = rowOf(contacts, query.ids);
      // A contact who appears in any follow-up or visit cannot be deleted, since those rows refer
      // to the contact's id as `userId`. One mention is enough.
      const met = [
        ...followUps.flatMap(row => row.followUpLogContactss),
        ...visits.flatMap(row => row.visitContactss),
      ];
      if (met.some(({ userId }) => userId === contact.id))
        throw new Refusal(403, '该联系人已关联跟进记录或拜访记录，不允许删除');
      contacts.splice(contacts.indexOf(contact), 1);
      return new Response('删除成功');
    },
    'tenant',
  );
}

function addresses(api: Api) {
  // The form is spread over the new address, so its values win over those taken from the customer.
  function addressFrom(session: Session, id: string, body: Record<string, string>) {
    const customer = rowOf(crmOf(session).customers, body.customerId);
    if (!body.detailAddress) throw new Refusal(400, '详细地址不能为空');
    return { ...newAddress(id, customer, madeBy(personOf(session))), ...body };
  }

  api.post(
    '/api/receiveAddress/page',
    ({ session, body }) => {
      const { customerName, contactPersonName, customerAddressType } = body;
      const found = matching(visibleTo(session, crmOf(session).addresses), { customerAddressType }).filter(
        address =>
          hasText(customerName, address.customerName, address.customerNo) &&
          hasText(contactPersonName, address.contactPersonName, address.contactPhone),
      );
      return paged(found.map(addressReply), body);
    },
    'tenant',
  );

  api.get(
    '/api/receiveAddress/:id',
    ({ session, params }) => addressReply(rowOf(crmOf(session).addresses, params.id)),
    'tenant',
  );

  api.post(
    '/api/receiveAddress',
    ({ session, body }) => {
      // The address is built completely before `unshift` runs, so a refused form adds nothing to
      // the list.
      const crm = crmOf(session);
      crm.addresses.unshift(addressFrom(session, crm.newId('address'), body));
    },
    'tenant',
  );

  api.put(
    '/api/receiveAddress/:id',
    ({ session, params, body }) => {
      const address = rowOf(crmOf(session).addresses, params.id);
      const { id, name } = personOf(session);
      // All arguments are worked out before the first one is copied. `ownerOf(address)` therefore
      // still reads the old owner, and being later in the list it wins over the one that
      // `addressFrom` sets. A refused form leaves the address untouched.
      Object.assign(address, addressFrom(session, address.id, body), ownerOf(address), {
        lastModifierId: id,
        lastModifierName: name,
        lastModificationTime: daysAgo(0),
      });
    },
    'tenant',
  );

  api.delete(
    '/api/receiveAddress/:id',
    ({ session, params }) => {
      const { addresses } = crmOf(session);
      // The row is looked up in the same array that is spliced, so `indexOf` finds it by identity.
      addresses.splice(addresses.indexOf(rowOf(addresses, params.id)), 1);
    },
    'tenant',
  );
}
