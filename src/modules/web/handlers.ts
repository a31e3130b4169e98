import { fieldsOf } from '#/core/fieldsOf';
import { UNKNOWN_ERROR } from '#/core/http/handleError';
import { decoded, type TokenScope } from '#/core/http/XHttp';
import { busy, notice } from '#/core/notices';
import { AccountManager } from '#/core/session/AccountManager';
import { busyHere } from '#/kit/load/busyHere';
import { openFile } from '#/phone/files';
import { host } from '#/phone/host';
import { openLink } from '#/phone/links';
import { pickPicture, takePicture } from '#/phone/pictures';
import { confirm, previewPictures } from '#/ui/overlays/overlays';
import type { CallPage, WebHandlers } from './answerFrame';
import { downloadAttachment, uploadAttachment } from './requests';

/** How long the user can read a refusal before the page closes. */
const CLOSE_DELAY_MS = 3_000;

/** What a web page is told about the user. */
export interface WebIdentity {
  hostToken: string;
  /** The token of the organisation that the page works in. */
  token: string;
  tenantId: string;
  userInfo: string;
}

interface HandlerContext {
  identity: WebIdentity;
  scope?: TokenScope;
  callPage: CallPage;
  setTitle(title: string): void;
  close(): void;
}

/** All that a web page can ask for. Arguments are JSON texts from outside, so each handler checks its own. */
export function webHandlers({ identity, scope, callPage, setTitle, close }: HandlerContext): WebHandlers {
  const { hostToken, ...userInfo } = identity;
  return {
    getHostToken: () => ({ hostToken }),
    getUserInfo: () => userInfo,
    setTitle: title => setTitle(String(title ?? '')),
    goBack: () => close(),

    async uploadImageAction(json) {
      const { fieldName, type } = fieldsOf(decoded(json));
      const choose = type === 0 ? takePicture : type === 1 ? pickPicture : undefined;
      const needsTap = !('showPicker' in HTMLInputElement.prototype);
      if (!choose || (needsTap && !(await askInSafari('选择图片上传？')))) return;
      const picture = await choose();
      if (picture) await upload(picture, String(fieldName), callPage);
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
        setTimeout(close, CLOSE_DELAY_MS);
      }
    },

    async handleFilePreview(json) {
      const { type, fileName } = fieldsOf(decoded(json));
      if (typeof fileName !== 'string' || !fileName) return;
      if (type === '0') await download(fileName, scope);
      if (type === '1' && (host.links || (await askInSafari(`打开 ${fileName}？`)))) await openLink(fileName);
      if (type === '2') void previewPictures([fileName]);
    },
  };
}

/**
 * After a tap in the frame, Safari opens no new window, and before version 16 no file chooser. It gives no error. So
 * the app asks the user first: the answer is a tap on the app itself.
 */
const askInSafari = (question: string) => !navigator.vendor.startsWith('Apple') || confirm(question);

async function upload(picture: File, fieldName: string, callPage: CallPage) {
  const reply = await busy(uploadAttachment(picture), '图片上传中');
  const { content, blobName, miMeType } = reply.file;
  callPage('emitUpLoadImageResult', {
    fieldName,
    content: String(content),
    blobName: String(blobName),
    miMeType: String(miMeType),
  });
}

async function download(fileName: string, scope?: TokenScope) {
  const file = await busyHere(downloadAttachment(fileName, scope));
  if (file) await openFile(file, fileName);
}
