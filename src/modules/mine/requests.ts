import { ApkIdUtil } from '#/core/config/ApkIdUtil';
import { path } from '#/core/http/path';
import { XHttp } from '#/core/http/XHttp';
import { logoStore } from '#/kit/files/pictureStores';
import { answeredTrue } from '#/records/answeredTrue';
import { AppHistoryVersionListResponseModel } from '#/records/appVersions';
import { integer, listOf, required } from '#/records/codec';
import type { UpdatePersonalinfoRequestModel } from '#/records/userInfo';
import { CurrentBusinessCardResponseModel } from './records/CurrentBusinessCardResponseModel';
import {
  UserCertificationLastResponseModel,
  type UserCertificationRequestModel,
  UserCertificationResponseModel,
} from './records/certification';
import { RecordOfflineResponseModel, RecordOnlineItem, RecordOnlineResponseModel } from './records/signIns';

const scope = 'host';

export const updatePersonalInfo = (details: UpdatePersonalinfoRequestModel) =>
  XHttp.put('/api/identity/users/update-personalinfo', details, { scope, as: answeredTrue });

export const uploadAvatar = (picture: File) =>
  XHttp.upload('/api/account/profile-picture/', { type: '2', imageContent: picture }, { scope });

export const loadBusinessCard = (signal: AbortSignal) =>
  XHttp.get('/api/employee-addressbook/addressbook-info/', {
    as: required(listOf(CurrentBusinessCardResponseModel)),
    signal,
  });

export const loadVersionHistory = (signal: AbortSignal) =>
  XHttp.get(path`/api/appHistoryVersion/${ApkIdUtil.getApkIdByEnv()}/appClient`, {
    scope,
    as: required(listOf(AppHistoryVersionListResponseModel)),
    signal,
  });

// Sign-ins

export const loadSignInCount = (signal: AbortSignal) =>
  XHttp.get('/api/login-record/online-count', { scope, as: required(integer), signal });

export async function loadSignIns(signal: AbortSignal) {
  const [online, offline] = await Promise.all([
    XHttp.get('/api/login-record/online', { scope, as: required(RecordOnlineResponseModel), signal }),
    XHttp.get('/api/login-record/offline', { scope, as: required(RecordOfflineResponseModel), signal }),
  ]);
  return { current: online.items, past: offline.items };
}

export const loadSignIn = (id: string, signal: AbortSignal) =>
  XHttp.get(path`/api/login-record/detail/${id}`, { scope, as: required(RecordOnlineItem), signal });

export const endSignIn = (id: string) => XHttp.post(path`/api/login-record/logout/${id}`, { scope });

// Real-name certification

export const requestCertification = (request: UserCertificationRequestModel) =>
  XHttp.postJson('/api/user-certification/certification-new', request, {
    scope,
    as: required(UserCertificationResponseModel),
  });

/** Null if the user has made no request yet. */
export const loadLastCertification = (signal: AbortSignal) =>
  XHttp.get('/api/user-certification/last', { scope, as: UserCertificationLastResponseModel, signal });

export const certificateStore = { ...logoStore, fields: { type: '2' } };

/** The browser keeps no copy of this download, as it would of a picture that it loads by itself. */
export const loadCertificatePhoto = (name: string, signal: AbortSignal) =>
  XHttp.downloadFile(certificateStore.urlOf(name), { scope, signal });
