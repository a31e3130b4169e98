import { XHttp } from '#/core/XHttp';
import { listOf } from '#/records/codec';
import { GoOutSettingResponseModel } from './records/GoOutSettingResponseModel';

export const outingTypes = (signal?: AbortSignal) =>
  XHttp.postJson('/api/gooutregistrationsetting/list', undefined, {
    as: listOf(GoOutSettingResponseModel),
    signal,
  });
