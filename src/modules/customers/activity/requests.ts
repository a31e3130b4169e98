import { XHttp } from '#/core/http/XHttp';
import { required } from '#/records/codec';
import { VisitRule } from './records/VisitRule';

/** How many metres the place of a visit may lie from the phone. 0 if there is no limit. */
export async function loadFineTuningRange(signal?: AbortSignal) {
  const rule = await XHttp.get('/api/rule-setting/reminder-visit-info', { as: required(VisitRule), signal });
  const isLimited = rule.positionSwitch?.toLowerCase() === 'true';
  return (isLimited && Number.parseInt(rule.positionRange ?? '', 10)) || 0;
}
