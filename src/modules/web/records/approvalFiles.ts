import { flag, type RecordOf, record, required, text } from '#/records/codec';

const FileClass = record('FileClass', {
  content: text,
  fileName: text,
  blobName: text,
  size: text,
  miMeType: text,
});

/** A picture uploaded for a web page. */
export const ApprovalUploadAttachmentResponseModel = record('ApprovalUploadAttachmentResponseModel', {
  flag: flag,
  message: text,
  file: required(FileClass),
});
export type ApprovalUploadAttachmentResponseModel = RecordOf<typeof ApprovalUploadAttachmentResponseModel>;
