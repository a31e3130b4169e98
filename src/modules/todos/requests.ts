import { CallFailed, isClearRefusal, refusal } from '#/core/http/CallFailed';
import { type TokenScope, XHttp } from '#/core/http/XHttp';
import type { SendOptions } from '#/kit/files/Uploads';
import { answeredTrue } from '#/records/answeredTrue';
import { flag, listOf, record, required, text } from '#/records/codec';
import { AttachmentUploadResponseModel } from './records/AttachmentUploadResponseModel';
import { UserDateScheduleDayResponseModel, UserDateScheduleMonthResponseModel } from './records/schedule';
import { type AgencyAttachment, PersonalAgencyDetailsResponseModel } from './records/toDoDetails';

/** To-dos and the schedule belong to the account, not to an organisation. */
const scope = 'host';

export const loadToDo = (id: string, signal: AbortSignal) =>
  XHttp.get('/api/user-work/get-info-by-id', {
    scope,
    signal,
    params: { id },
    as: required(PersonalAgencyDetailsResponseModel),
  });

const FollowState = record('FollowState', { isCollection: flag });

/** Undefined if the server does not say. */
const isFollowed = (id: string) =>
  XHttp.get('/api/user-work/get-info-by-id', { scope, params: { id }, as: FollowState }).then(
    toDo => toDo?.isCollection,
    error => {
      if (!isClearRefusal(error)) throw error;
    },
  );

/** The last request for each to-do. Its answer may still be to come. */
const lastToggles = new Map<string, Promise<unknown>>();

/**
 * Follows the to-do, or stops following it. The server only turns the state round, so a second request could undo
 * the first, or what the user has done on a computer. That is why the state is read before it.
 */
export async function setAttention(id: string, isWanted: boolean) {
  await lastToggles.get(id)?.catch(() => {});
  if ((await isFollowed(id)) === isWanted) return;
  const toggle = XHttp.get('/api/user-work/todo-attention', { scope, params: { id }, as: answeredTrue });
  lastToggles.set(id, toggle);
  await toggle;
}

/** Finishes the user's own part. */
export const markComplete = (id: string) =>
  XHttp.postUrlencoded('/api/user-work/user-task-mark', { id }, { scope, as: answeredTrue });

export const deleteToDo = (id: string) =>
  XHttp.get('/api/user-work/common/delete-by-id', { scope, params: { id }, as: answeredTrue });

/** Makes a new entry, or replaces the one with this id. */
export async function saveToDo(body: object, id?: string) {
  const action = id === undefined ? 'create' : 'update';
  const answer = await XHttp.postJson(`/api/user-work/personal/${action}`, body, { scope, params: { id } });
  if (answer === false) throw refusal();
  if (answer == null) throw new CallFailed('empty');
}

export const uploadToDoFile = (file: File, options: SendOptions) =>
  XHttp.upload(
    '/api/user-work/attachment/upload',
    { file },
    { ...options, scope, as: required(AttachmentUploadResponseModel) },
  );

export const downloadToDoFile = ({ blobName, fileName }: AgencyAttachment, signal: AbortSignal) =>
  XHttp.downloadFile('/api/user-work/attachment/get-by-name', {
    scope,
    signal,
    name: fileName,
    params: { filename: blobName },
  });

/** The applications that work to-dos come from. */
export const loadSourceNames = (token?: TokenScope) =>
  XHttp.get('/api/common/app-name', { scope: token, as: required(listOf(text)) });

/** `date` is any day of the month. */
export const loadScheduleMonth = (date: string, signal: AbortSignal) =>
  XHttp.postUrlencoded(
    '/api/user-date-schedule/month',
    { date },
    { scope, signal, as: required(listOf(UserDateScheduleMonthResponseModel)) },
  );

export const loadScheduleDay = (day: string, signal: AbortSignal) =>
  XHttp.postUrlencoded(
    '/api/user-date-schedule/day',
    { date: `${day} 00:00:00.000` },
    { scope, signal, as: required(UserDateScheduleDayResponseModel) },
  );
