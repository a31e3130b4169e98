import { type TokenScope, XHttp } from '#/core/http/XHttp';
import { required } from '#/records/codec';
import { ApprovalUploadAttachmentResponseModel } from './records/approvalFiles';

export const uploadAttachment = (file: File) =>
  XHttp.upload(
    '/api/approval/upload-attachment',
    { file },
    { scope: 'host', as: required(ApprovalUploadAttachmentResponseModel) },
  );

export const downloadAttachment = (fileName: string, scope?: TokenScope) =>
  XHttp.downloadFile('/api/approval/get-attachment/', { method: 'POST', scope, params: { fileName } });

/**
 * False if no server answers at this address, or if it answers with an error. No token is sent.
 * A server that does not allow CORS hides its status: then any answer counts.
 */
export function isPageThere(url: string) {
  const ask = (mode: RequestMode) =>
    fetch(url, { method: 'HEAD', mode, cache: 'no-store', credentials: 'omit' });
  // 405 and 501 only say that the server does not know HEAD.
  return ask('cors')
    .catch(() => ask('no-cors'))
    .then(
      ({ status }) => status < 400 || status === 405 || status === 501,
      () => false,
    );
}
