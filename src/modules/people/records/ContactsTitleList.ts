import { type RecordOf, record, text } from '#/records/codec';

/** A person who was chosen. Filters store it as JSON. */
export const ContactsTitleList = record('ContactsTitleList', {
  /** The id of the employee. */
  id: text,
  displayName: text,
  userId: text,
  /** The id of the account, which is the same in all organisations. */
  hostId: text,
});
export type ContactsTitleList = RecordOf<typeof ContactsTitleList>;
