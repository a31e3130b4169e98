import { path } from '#/core/http/path';
import { XHttp } from '#/core/http/XHttp';
import { listOf, orElse } from '#/records/codec';
import { GoOutSettingResponseModel } from './records/GoOutSettingResponseModel';
import { GooutregistrationGetInfoResponseModel } from './records/GooutregistrationGetInfoResponseModel';

/** The server may answer nothing if the organisation has set up no types. */
export const loadOutingTypes = async (signal?: AbortSignal) =>
  (await XHttp.postJson('/api/gooutregistrationsetting/list', undefined, {
    as: orElse(listOf(GoOutSettingResponseModel), null),
    signal,
  })) ?? [];

/** The approval that a registration is linked to. `id` is that of the registration. */
export const loadLinkedApproval = (id: string | null, signal: AbortSignal) =>
  XHttp.get(path`/api/gooutregistration/${id}`, { as: GooutregistrationGetInfoResponseModel, signal });
