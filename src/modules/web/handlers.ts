import { AccountManager } from '#/core/AccountManager';
import { fieldsOf } from '#/core/fieldsOf';
import { showError, UNKNOWN_ERROR } from '#/core/handleError';
import { busy, notice } from '#/core/notices';
import { decoded, XHttp } from '#/core/XHttp';
import { openFile } from '#/phone/files';
import { openLink } from '#/phone/links';
import { pickPicture, takePicture } from '#/phone/pictures';
import { required } from '#/records/codec';
import { previewPictures } from '#/ui/overlays';
import type { CallPage, Handlers } from './answerFrame';
import { ApprovalUploadAttachmentResponseModel } from './records/AttachmentUploadResponseModel';

/** How long a refusal can be read before the page closes. */
const READING_TIME = 3_000;

export interface Identity {
  hostToken: string;
  /** Of the organisation that the page works in. */
  token: string;
  tenantId: string;
  userInfo: string;
}

interface Surroundings {
  identity: Identity;
  callPage: CallPage;
  setTitle(title: string): void;
  close(): void;
}

/** All that a web page can ask for. Arguments come as JSON text, and from outside: each is checked where it is used. */
export function webHandlers({ identity, callPage, setTitle, close }: Surroundings): Handlers {
  const { hostToken, ...userInfo } = identity;
  return {
    getHostToken: () => ({ hostToken }),
    getUserInfo: () => userInfo,
    setTitle: title => setTitle(String(title ?? '')),
    goBack: () => close(),

    async uploadImageAction(json) {
      const { fieldName, type } = fieldsOf(decoded(json));
      const choose = type === 0 ? takePicture : type === 1 ? pickPicture : undefined;
      const picture = await choose?.();
      if (picture) await tried(upload(picture, String(fieldName), callPage));
    },

    handleScanInductionCode(json) {
      const { code, message } = fieldsOf(decoded(json));
      if (code === 1) {
        notice.success('提交申请成功');
        close();
      } else if (code === 401) {
        notice.error('请重新登录');
        AccountManager.expire();
      } else {
        notice.error(typeof message === 'string' && message ? message : UNKNOWN_ERROR);
        setTimeout(close, READING_TIME);
      }
    },

    async handleFilePreview(json) {
      const { type, fileName } = fieldsOf(decoded(json));
      if (typeof fileName !== 'string' || !fileName) return;
      if (type === '0') await tried(download(fileName));
      if (type === '1') await openLink(fileName);
      if (type === '2') void previewPictures([fileName]);
    },
  };
}

async function upload(picture: File, fieldName: string, callPage: CallPage) {
  const reply = await busy(
    XHttp.upload(
      '/api/approval/upload-attachment',
      { file: picture },
      { scope: 'host', as: required(ApprovalUploadAttachmentResponseModel) },
    ),
    '图片上传中',
  );
  const { content, blobName, miMeType } = reply.file;
  callPage('emitUpLoadImageResult', {
    fieldName,
    content: String(content),
    blobName: String(blobName),
    miMeType: String(miMeType),
  });
}

async function download(fileName: string) {
  const url = '/api/approval/get-attachment/';
  const file = await busy(XHttp.downloadFile(url, { method: 'POST', params: { fileName } }));
  await openFile(file, fileName);
}

/** What the web page cannot see to is told here; its own form stays as it is. */
const tried = (work: Promise<void>) => work.catch(showError);
