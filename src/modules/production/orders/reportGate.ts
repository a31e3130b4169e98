import { refusal } from '#/core/http/CallFailed';
import { reasonIn } from '#/core/http/handleError';
import { path } from '#/core/http/path';
import { decoded, XHttp } from '#/core/http/XHttp';
import { busyHere } from '#/kit/load/busyHere';
import { REWORK_ORDER } from '#/modules/production/shared/codes';
import { confirm } from '#/ui/overlays/overlays';

// Before a work-order report is begun, the server is asked whether the order may be reported.
// Both functions answer false if the user has said no or gone back. They throw if the server says no.

const CHECK_PATH = '/api/mes/work-order-report-work/check-work-order-report-work/';

interface Order {
  id: string | null;
  workOrderQuantity: number | null;
}

/** `workOrderType` is left out only by the pages 生产报工 and 工单详情. */
export function mayReport({ id, workOrderQuantity }: Order, workOrderType?: 0 | 1) {
  const body = {
    productionWorkOrderId: id ?? '',
    currentWorkReportQuantity: workOrderQuantity ?? 0,
    workOrderType,
  };
  const unreadable = workOrderType === REWORK_ORDER ? '获取返工报工信息失败，请重试' : undefined;
  return passes(XHttp.postJson(CHECK_PATH, body, { readsCode: true }), unreadable);
}

/** For an order that was scanned on the home page of the reports. */
export const mayReportScanned = ({ id }: Order) =>
  passes(XHttp.post(CHECK_PATH + path`${id ?? ''}`, { readsCode: true }));

/** Code 0 means yes. Code 1 is a warning, and the user may still go on. */
async function passes(asking: Promise<unknown>, unreadable?: string): Promise<boolean> {
  const arrived = await busyHere(asking.then(answer => ({ answer: decoded(answer) })));
  if (!arrived) return false;
  if (!arrived.answer || typeof arrived.answer !== 'object') throw refusal(unreadable);
  const { code, message } = Object(arrived.answer);
  if (code === 0) return true;
  if (code === 1) return confirm(String(message || '是否继续报工？'), { title: '提示' });
  throw refusal(reasonIn(arrived.answer) ?? '当前工单不可报工');
}
