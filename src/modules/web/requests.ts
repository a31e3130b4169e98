import { XHttp } from '#/core/XHttp';
import { required } from '#/records/codec';
import { ApprovalUploadAttachmentResponseModel } from './records/ApprovalUploadAttachmentResponseModel';

export const uploadAttachment = (file: File) =>
  XHttp.upload(
    '/api/approval/upload-attachment',
    { file },
    { scope: 'host', as: required(ApprovalUploadAttachmentResponseModel) },
  );

export const downloadAttachment = (fileName: string) =>
  XHttp.downloadFile('/api/approval/get-attachment/', { method: 'POST', params: { fileName } });

/** Whether any server answers at this address. It sends no token, and the browser hides what the answer says. */
export const isReachable = (url: string) =>
  fetch(url, { method: 'HEAD', mode: 'no-cors', cache: 'no-store', credentials: 'omit' }).then(
    () => true,
    () => false,
  );
