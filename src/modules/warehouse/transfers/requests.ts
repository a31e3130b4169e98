import { path } from '#/core/http/path';
import { XHttp } from '#/core/http/XHttp';
import { OutboundHead } from '#/modules/warehouse/outbound/records/documents';
import { bareOrPagedRows } from '#/records/lenient';
import { AllocationApplyHead, AllocationApplyLine, AllocationSentLine } from './records/allocations';
import { inOrderOfSending } from './rules/allocations';

export const ALLOCATION_APPLIES_PATH = '/api/wms/warehouseAllocationApply/';
export const ALLOCATION_OUTBOUND_PATH = '/api/wms/allocationOutboundOrder';

/** The applies for an allocation that have something left to send, or to receive. */
export const loadOpenAllocationApplies = (no: string, isWarehousing: boolean, signal: AbortSignal) =>
  XHttp.get(`${ALLOCATION_APPLIES_PATH}list/${isWarehousing ? 'warehousing' : 'outBound'}`, {
    params: { no },
    as: bareOrPagedRows(AllocationApplyHead),
    signal,
  });

export const loadLinesOfAllocationApply = (applyId: string, keyword: string, signal: AbortSignal) =>
  XHttp.get(ALLOCATION_APPLIES_PATH + path`${applyId}/products`, {
    params: { keyword },
    as: bareOrPagedRows(AllocationApplyLine),
    signal,
  });

/** The outbound orders of an apply that are reviewed and not received yet, the oldest first. */
export async function loadOrdersOnTheirWay(sourceNo: string, signal: AbortSignal, { orderNo = '' } = {}) {
  const asked = { inWarehouseStatus: 0, sourceNo, toExamineStatus: 2, ...(orderNo && { orderNo }) };
  const as = bareOrPagedRows(OutboundHead);
  return inOrderOfSending(
    await XHttp.postJson(`${ALLOCATION_OUTBOUND_PATH}/select-list`, asked, { as, signal }),
  );
}

/** What an outbound order of an allocation has sent. */
export const loadLinesOnTheirWay = (orderId: string | null, signal: AbortSignal) =>
  XHttp.get(ALLOCATION_OUTBOUND_PATH + path`/${orderId}/product-detail`, {
    as: bareOrPagedRows(AllocationSentLine),
    signal,
  });
