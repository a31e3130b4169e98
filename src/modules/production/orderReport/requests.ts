import { CallFailed, refusal } from '#/core/http/CallFailed';
import { allReasonsIn, UNKNOWN_ERROR } from '#/core/http/handleError';
import { orIfRefused } from '#/core/http/orIfRefused';
import { path } from '#/core/http/path';
import { XHttp } from '#/core/http/XHttp';
import { REWORK_ORDER } from '#/modules/production/shared/codes';
import { integer, type Kind, record, required } from '#/records/codec';
import { ProductCapacity } from './records/orderReportForm';

const REPORTS_PATH = '/api/mes/work-order-report-work/';

/** True: an order has one report, of at least its quantity. False: it can have several, each up to its quantity. */
export const loadMayExceedOrder = async (signal: AbortSignal) =>
  (await XHttp.get(
    '/api/mes/produceSetting/get-isPermitWorkOrderReportWorkQuantityExceedtWorkOrderQuantity',
    { signal },
  ).catch(orIfRefused(false))) === true;

export const loadSavedOrderReport = <Report>(id: string, as: Kind<Report>, signal: AbortSignal) =>
  XHttp.get(REPORTS_PATH + path`/info-no-auth/${id}`, { as: required(as), signal });

const IssueLimit = record('IssueLimit', { materialIssueLimit: integer });

/** Loads the issue limit from the order, because a saved report does not have it. */
export const loadIssueLimit = (orderId: string, workOrderType: number, signal: AbortSignal) =>
  XHttp.get(
    workOrderType === REWORK_ORDER
      ? path`/api/mes/reworkOrder/${orderId}/detail`
      : path`/api/mes/productionWorkOrder/${orderId}/info`,
    { as: IssueLimit, signal },
  ).catch(orIfRefused(null, { quiet: true }));

export const loadStandardCapacity = async (id: string, signal?: AbortSignal) =>
  (await XHttp.get('/api/product/details', { params: { id }, as: ProductCapacity, signal }))
    ?.productBasicInfo;

export const saveOrderReport = (id: string | undefined, body: object) =>
  XHttp.postJson(REPORTS_PATH + (id ? path`/update/${id}` : '/create'), body);

/** Why a new piece can't get this serial number. Undefined if it can. */
export async function refusalOfOutputSerial(serial: string, skuId: string | null, signal: AbortSignal) {
  const body = { skuId: skuId ?? '', sequenceNo: [serial] };
  const answer = Object(
    await XHttp.postJson('/api/sequenceNo/check-sequenceno', body, { readsCode: true, signal }),
  );
  if (answer.errorCount !== 0) return allReasonsIn(answer) ?? UNKNOWN_ERROR;
}

/** Answers the serial numbers that the server has rejected, maybe none. Undefined if the report is confirmed. */
export async function confirmOrderReport(body: object): Promise<string[] | undefined> {
  const answer = await XHttp.postJson(`${REPORTS_PATH}/confirm-report-work`, body, { readsCode: true });
  if (answer == null) throw new CallFailed('empty', undefined, { error: { message: '发生错误' } });
  const { code, data } = Object(answer);
  if (code === 0) return undefined;
  if (code !== 1) throw refusal(allReasonsIn(answer) ?? '发生错误');
  const serials = (Array.isArray(data) ? data : []).map(entry => String(entry?.sequenceNo ?? ''));
  return [...new Set(serials)].filter(Boolean);
}
