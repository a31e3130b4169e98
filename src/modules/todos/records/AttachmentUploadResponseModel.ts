import { type RecordOf, record, required, text } from '#/records/codec';

/** A file given to the to-do editor: the name that the user chose, and the one it is stored under. */
export const AttachmentUploadResponseModel = record('AttachmentUploadResponseModel', {
  orgName: required(text),
  name: required(text),
});
export type AttachmentUploadResponseModel = RecordOf<typeof AttachmentUploadResponseModel>;
