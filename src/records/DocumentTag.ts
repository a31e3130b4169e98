import { dateTime, type RecordOf, record, text } from './codec';

/** A word that an organisation marks its documents with. Forms send only the ids of the chosen ones. */
export const DocumentTag = record('DocumentTag', {
  id: text,
  tenantId: text,
  moduleCode: text,
  tagGroupId: text,
  tagName: text,
  backgroundColor: text,
  fontColor: text,
  creationTime: dateTime,
  creatorId: text,
  lastModificationTime: dateTime,
  lastModifierId: text,
});
export type DocumentTag = RecordOf<typeof DocumentTag>;
