import { RequestConfig } from '#/core/config/RequestConfig';
import { localIso } from '#/core/format/dates';
import { attachmentSize } from '#/core/format/formats';
import { fileInPath } from '#/core/http/path';
import { AccountManager } from '#/core/session/AccountManager';

/** A file of a document. Other keys are kept and sent back unchanged. */
export interface Attachment {
  uploadUserName?: string | null;
  creatorId?: string | null;
  /** 0: a picture. */
  fileType?: number | null;
  creationTime?: string | null;
  fileSize?: string | null;
  fileName?: string | null;
  /** The name under which the server keeps it. */
  serverFileName?: string | null;
  [key: string]: unknown;
}

/** Where a module keeps the files of its documents. */
export interface AttachmentBlobConfig {
  uploadPicturePath: string;
  uploadFilePath: string;
  blobModule: string;
}

export const MAX_ATTACHMENTS = 10;
const FILE_LIMIT_BYTES = 20 * 1024 * 1024;

/** The message if a file can't be sent. A file in another app or in the cloud may not be readable. */
export async function fileProblem(file: File): Promise<string | undefined> {
  try {
    await file.slice(0, 1).arrayBuffer();
  } catch {
    return '文件读取失败，请重新选择';
  }
  return file.size >= FILE_LIMIT_BYTES ? '文件大小必须小于20MB' : undefined;
}

const PICTURE_ENDINGS = ['ico', 'jpeg', 'jpg', 'png', 'webp', 'bmp', 'gif'];

/** Decided by the name only. A photo in a format that browsers can't show counts as a file. */
export const isImageFileName = (name: string) =>
  name.includes('.') && PICTURE_ENDINGS.includes(name.split('.').at(-1)!.toLowerCase());

/** The stored name in the reply to an upload: `{ name }` or only the name. Empty if the reply is an error page. */
export function serverFileName(reply: unknown): string {
  const name = typeof reply === 'object' && reply ? (reply as { name?: unknown }).name : reply;
  const text = String(name ?? '').trim();
  return text.length <= 260 && !/[<\n]/.test(text) ? text : '';
}

/** The address of a stored file; empty when the record names none. */
export function fileUrl(
  { blobModule }: AttachmentBlobConfig,
  blobFileType: number,
  { fileType, serverFileName }: Attachment,
  tenantId: string,
): string {
  if (!serverFileName?.trim()) return '';
  const [path, key] = fileType === 0 ? ['get-picture', 'picType'] : ['get-file', 'fileType'];
  const name = fileInPath(serverFileName);
  const tenant = encodeURIComponent(tenantId);
  return `${RequestConfig.kURLServer}api/${blobModule}/${path}/${name}?${key}=${blobFileType}&__tenant=${tenant}`;
}

/** The record of a file that has just been uploaded. */
export function newAttachment(name: string, size: number, serverFileName: string): Attachment {
  const user = AccountManager.state.userInfo?.userDto;
  return {
    uploadUserName: text(user?.name),
    creatorId: text(user?.id),
    fileType: isImageFileName(name) ? 0 : 1,
    creationTime: localIso(new Date()),
    fileSize: attachmentSize(size),
    fileName: name,
    serverFileName,
  };
}

const text = (value: unknown) => (typeof value === 'string' ? value : null);
