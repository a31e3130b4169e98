import { RequestConfig } from '#/core/config/RequestConfig';
import { fileInPath } from '#/core/http/path';
import { type TokenScope, XHttp } from '#/core/http/XHttp';
import { AccountManager } from '#/core/session/AccountManager';
import type { SendOptions } from './Uploads';

/** Where the server keeps the pictures of a field, and how it names them. */
export interface PictureStore {
  uploadUrl: string;
  fields?: Record<string, string>;
  params?: Record<string, string>;
  scope?: TokenScope;
  /** The name under which the picture is kept, from the reply to its upload. */
  nameOf(reply: unknown): unknown;
  /** The address at which it can be seen. */
  urlOf(name: string): string;
}

export const tenantId = () => String(AccountManager.state.userInfo?.userDto.tenantId ?? '');

type Folder = 'crm-blob' | 'oms-blob' | 'file';

/** `tenant` is the id of the organisation that keeps the picture. */
export const pictureUrl = (folder: Folder, picType: number, name: string, tenant = tenantId()) =>
  `${RequestConfig.kURLServer}api/${folder}/get-picture/${fileInPath(name)}?picType=${picType}&__tenant=${encodeURIComponent(tenant)}`;

/** The pictures that a module keeps for one kind of document. */
export const pictureFolder = (
  folder: Folder,
  picType: number,
  params?: Record<string, string>,
): PictureStore => ({
  uploadUrl: `/api/${folder}/upload-picture`,
  fields: { picType: String(picType) },
  params,
  nameOf: reply => Object(reply).name,
  urlOf: name => pictureUrl(folder, picType, name),
});

const applicationPicture = (name: string) => RequestConfig.kPictureFileUrl + fileInPath(name);

/** The logos of organisations. */
export const logoStore: PictureStore = {
  uploadUrl: '/api/application/picture-upload',
  scope: 'host',
  nameOf: reply => (Array.isArray(reply) ? reply[0] : undefined),
  urlOf: applicationPicture,
};

/** Business licences: the reply also holds what was read from the picture. */
export const licenceStore: PictureStore = {
  uploadUrl: '/api/ocr/upload-businessbicense',
  scope: 'host',
  nameOf: reply => Object(reply).imageId,
  urlOf: applicationPicture,
};

/** Sends a picture and answers the name under which it is kept. */
export async function storePicture(store: PictureStore, picture: File, options: SendOptions) {
  const { uploadUrl, fields, params, scope, nameOf } = store;
  const reply = await XHttp.upload(
    uploadUrl,
    { ...fields, imageContent: picture },
    { ...options, params, scope },
  );
  const name = nameOf(reply);
  if (typeof name !== 'string' || !name) throw new Error(`${uploadUrl} names no picture`);
  return { name, reply };
}
