import { dateTime, integer, type Kind, type RecordOf, record, text } from './codec';

/** A file that belongs to a document. Its size is a text to show, and type 0 is a picture. */
export const DocumentFile = record('DocumentFile', {
  id: text,
  tenantId: text,
  fileName: text,
  serverFileName: text,
  fileSize: text,
  creatorId: text,
  uploadUserName: text,
  creationTime: dateTime,
  fileType: integer,
});
export type DocumentFile = RecordOf<typeof DocumentFile>;

/** Files are sent back as they came. Some kinds of document keep their own id in them, under this key. */
export const documentFileOf = (ownerKey: string): Kind<DocumentFile> =>
  record('DocumentFile', { [ownerKey]: text, ...DocumentFile.fields });
