import { isClearRefusal } from '#/core/http/CallFailed';
import { path } from '#/core/http/path';
import { type TokenScope, XHttp } from '#/core/http/XHttp';
import { required } from '#/records/codec';
import { FollowuplogDetailResponseModel, VisitrecordDetailResponseModel } from './records/activities';
import { VisitRule } from './records/VisitRule';

interface Options {
  scope?: TokenScope;
  signal: AbortSignal;
}

export const loadFollowUp = (id: string | null, options: Options) =>
  XHttp.get(path`/api/followuplog/detail/${id}`, {
    as: required(FollowuplogDetailResponseModel),
    ...options,
  });

export const loadVisit = (id: string | null, options: Options) =>
  XHttp.get(path`/api/visitrecord/detail/${id}`, {
    as: required(VisitrecordDetailResponseModel),
    ...options,
  });

/** How many metres the place of a visit may lie from the phone. 0 if there is no limit, or if the server refuses to tell. */
export async function loadFineTuningRange(signal?: AbortSignal) {
  const rule = await XHttp.get('/api/rule-setting/reminder-visit-info', {
    as: required(VisitRule),
    signal,
  }).catch(error => {
    if (!isClearRefusal(error)) throw error;
  });
  const isLimited = rule?.positionSwitch?.toLowerCase() === 'true';
  return (isLimited && Number.parseInt(rule.positionRange ?? '', 10)) || 0;
}
