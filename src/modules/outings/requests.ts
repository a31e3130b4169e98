import { path } from '#/core/http/path';
import { XHttp } from '#/core/http/XHttp';
import { listOf, required } from '#/records/codec';
import { GoOutSettingResponseModel } from './records/GoOutSettingResponseModel';
import { GooutregistrationGetInfoResponseModel } from './records/GooutregistrationGetInfoResponseModel';

export const loadOutingTypes = (signal?: AbortSignal) =>
  XHttp.postJson('/api/gooutregistrationsetting/list', undefined, {
    as: required(listOf(GoOutSettingResponseModel)),
    signal,
  });

/** The approval that a registration is linked to. `id` is that of the registration. */
export const loadLinkedApproval = (id: string | null, signal: AbortSignal) =>
  XHttp.get(path`/api/gooutregistration/${id}`, { as: GooutregistrationGetInfoResponseModel, signal });
