import { path } from '#/core/path';
import { XHttp } from '#/core/XHttp';
import { loadWarehousePlaces, loadWarehouses } from '#/modules/stock';
import { listOf } from '#/records/codec';
import { DocumentTag } from '#/records/DocumentTag';
import { bareOrPagedRows } from '#/records/lenient';
import { AllocationApplyHead, AllocationApplyLine, AllocationSentLine } from './records/allocations';
import { OutboundHead } from './records/outboundDocuments';
import type { OutboundLineCore } from './records/outboundLines';
import { ProposedStockGroup } from './records/ProposedStock';
import { inOrderOfSending } from './rules/allocations';
import { isStillToOrder, type LineOrigin } from './rules/outboundLine';
import { proposalRequest, proposedLines } from './rules/proposal';

export const ALLOCATION_APPLIES_PATH = '/api/wms/warehouseAllocationApply/';
export const ALLOCATION_OUTBOUND_PATH = '/api/wms/allocationOutboundOrder';

/** The tags that the organisation offers for one form. */
export const loadTagsOfForm = (formCode: string) =>
  XHttp.get('/api/wmsTag', { params: { formCode }, as: listOf(DocumentTag) });

/** The first of the warehouses that are in use. */
export const loadFirstWarehouse = async (signal: AbortSignal) =>
  (await loadWarehouses({ maxResultCount: 1, skipCount: 0, status: 1 }, signal))[0];

/** A list in a sheet has one page only: a few rows at first, and all hits of a search. */
const onlyPage = (text: string) => ({ skipCount: 0, maxResultCount: text ? 999 : 20 });

/** Without a text: only warehouses that are in use. */
export async function loadMatchingWarehouses(text: string, signal: AbortSignal) {
  const body = { keyword: text || null, ...onlyPage(text), ...(!text && { status: 1 }) };
  const warehouses = await loadWarehouses(body, signal);
  return warehouses.map(({ id, warehouseName }) => ({ id: id ?? '', name: warehouseName ?? '--' }));
}

/** Places of all warehouses. */
export async function loadMatchingPlaces(text: string, signal: AbortSignal) {
  const body = { id: null, isEnable: true, ...onlyPage(text), ...(text && { code: text }) };
  const places = await loadWarehousePlaces(body, signal);
  return places.map(place => ({
    id: place.id ?? '',
    name: place.name ?? place.warehouseLocationName ?? '--',
  }));
}

/** Whether an outside firm may get more than was applied for. False if that can't be found out. */
export async function loadOverIssuance(signal: AbortSignal) {
  const params = { type: 11, key: 'SCM.OutsourcedMaterialIssuance.OutboundAllowOverIssuanceQty' };
  const asked = XHttp.getString('/api/system-setting/value', { params, signal, quiet: true });
  return { allowOverIssuance: String(await asked.catch(() => null)).toLowerCase() === 'true' };
}

/** Whether the organisation lets the server choose the stock of new orders. False if that can't be found out. */
export async function loadProposesStock(signal: AbortSignal) {
  const params = { type: 2, key: 'WMS.OuboundAutoFillingRule' };
  const rule = await XHttp.get('/api/wms/setting/value', { params, signal, quiet: true }).catch(() => null);
  return Object(rule).isAutoFilling === true;
}

/** The lines of a new order, with the stock that the server has chosen for what is still to order. */
export async function loadLinesWithProposedStock(
  applied: readonly OutboundLineCore[],
  origin: LineOrigin,
  signal: AbortSignal,
) {
  if (!origin.warehouseId) throw new Error('Missing warehouse');
  const asked = applied.filter(isStillToOrder);
  if (!asked.length) return [];
  const groups = await XHttp.postJson(
    '/api/wms/warehousesstocksquery/sku-atuo-outbound',
    proposalRequest(asked, origin.warehouseId),
    { as: listOf(ProposedStockGroup), signal, quiet: true },
  );
  return proposedLines(
    asked,
    groups.flatMap(({ items }) => items),
    origin,
  );
}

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
export async function loadOrdersOnTheirWay(
  sourceNo: string,
  signal: AbortSignal,
  { orderNo = '', quiet = false },
) {
  const asked = { inWarehouseStatus: 0, sourceNo, toExamineStatus: 2, ...(orderNo && { orderNo }) };
  const as = bareOrPagedRows(OutboundHead);
  return inOrderOfSending(
    await XHttp.postJson(`${ALLOCATION_OUTBOUND_PATH}/select-list`, asked, { as, signal, quiet }),
  );
}

/** What an outbound order of an allocation has sent. */
export const loadLinesOnTheirWay = (orderId: string | null, signal: AbortSignal) =>
  XHttp.get(ALLOCATION_OUTBOUND_PATH + path`/${orderId}/product-detail`, {
    as: bareOrPagedRows(AllocationSentLine),
    signal,
    quiet: true,
  });
