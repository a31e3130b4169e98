import type { Form } from '#/kit/form/Form';
import { loadCustomerCredit, loadDefaultContact, loadFirstAddress } from './requests';
import type { OrderDraft } from './rules/OrderDraft';

/** The server's types for a mobile and a fixed phone. */
const PHONE_TYPES: (number | null)[] = [1, 2];

/** Fills in the credit, the contact and the address of each new customer. Only the newest customer's answers count. */
export function followCustomer(form: Form<OrderDraft>, closed: AbortSignal) {
  let customerId: string | null | undefined;
  let requests = new AbortController();
  function follow() {
    if (form.values.customer?.id === customerId) return;
    customerId = form.values.customer?.id;
    requests.abort();
    requests = new AbortController();
    if (customerId) fillFromCustomer(form, customerId, requests.signal);
  }
  follow();
  form.watch(follow);
  closed.addEventListener('abort', () => requests.abort());
}

/** Does not replace what the user has entered meanwhile. */
function fillFromCustomer(form: Form<OrderDraft>, customerId: string, signal: AbortSignal) {
  function ask<Answer>(
    load: (customerId: string, signal: AbortSignal) => Promise<Answer>,
    changesOf: (answer: Answer, draft: OrderDraft) => Partial<OrderDraft>,
  ) {
    form.ask(async () => {
      try {
        const answer = await load(customerId, signal);
        if (!signal.aborted) form.fill(changesOf(answer, form.values));
      } catch (error) {
        if (!signal.aborted) throw error;
      }
    });
  }

  ask(loadCustomerCredit, credit => ({ credit }));
  ask(loadFirstAddress, (address, draft) => ({ receiveAddress: draft.receiveAddress ?? address ?? null }));
  ask(loadDefaultContact, (contact, { contactName, contactPhone }) => {
    // If the user has typed a name, don't fill in the phone of the default contact.
    if (!contact || contactName) return {};
    const phone = contact.contactInfos.find(
      ({ contactType, contactNumber }) => PHONE_TYPES.includes(contactType) && contactNumber !== null,
    );
    return { contactName: contact.name ?? '', contactPhone: contactPhone || (phone?.contactNumber ?? '') };
  });
}
