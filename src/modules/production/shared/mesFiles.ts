import type { AttachmentBlobConfig } from '#/kit/files/attachments';

/** Where production keeps the files of its documents. */
export const mesFiles: AttachmentBlobConfig = {
  uploadPicturePath: '/api/mes-blob/upload-picture',
  uploadFilePath: '/api/mes-blob/upload-file',
  blobModule: 'mes-blob',
};
