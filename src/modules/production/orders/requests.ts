/*
 * Loads production and rework orders with their products, progress and materials. Each call hands
 * `as` the record that decodes the answer. Loads by id wrap it in `required`, while the two
 * lookups by number don't, so their callers must handle null, as `scanWorkOrder` does with `??
 * undefined`. The progress of a whole rework order takes a detour through the paged list.
 */
import { refusal } from '#/core/http/CallFailed';
import { path } from '#/core/http/path';
import { XHttp } from '#/core/http/XHttp';
import { listOf, pageOf, required } from '#/records/codec';
import {
  ProductionWorkOrderMaterialCostListResponseModel,
  ProductionWorkOrderProductResponseModel,
  ProductionWorkOrderProgressResponseModel,
  ReworkOrderProgress,
} from './records/figures';
import { ReworkOrderPageItem } from './records/orderRows';
import { ProductionWorkOrderDetailResponseModel, ReworkOrderDetailResponseModel } from './records/orders';

export const loadWorkOrder = (id: string, signal?: AbortSignal) =>
  XHttp.get(path`/api/mes/productionWorkOrder/${id}/detail`, {
    as: required(ProductionWorkOrderDetailResponseModel),
    signal,
  });

/** Null if no order has this number. */
export const loadWorkOrderByNo = (no: string, signal?: AbortSignal) =>
  XHttp.get('/api/mes/productionWorkOrder/detail-no/', {
    params: { no },
    as: ProductionWorkOrderDetailResponseModel,
    signal,
  });

/**
 * Sent as a POST although it only reads: the id is in the path and no body goes along.
 */
export const loadProductsOfOrder = (id: string, signal: AbortSignal) =>
  XHttp.post(path`/api/mes/productionWorkOrder/${id}/product`, {
    as: required(listOf(ProductionWorkOrderProductResponseModel)),
    signal,
  });

export const loadProgressOfOrder = (id: string, signal: AbortSignal) =>
  XHttp.get(path`/api/mes/process-report-work/production-progress/${id}`, {
    as: required(listOf(ProductionWorkOrderProgressResponseModel)),
    signal,
  });

export const loadMaterialsOfOrder = (id: string, signal: AbortSignal) =>
  XHttp.get(path`/api/mes/productionWorkOrder/material-cost-list/${id}`, {
    as: required(listOf(ProductionWorkOrderMaterialCostListResponseModel)),
    signal,
  });

export const loadReworkOrder = (id: string, signal?: AbortSignal) =>
  XHttp.get(path`/api/mes/reworkOrder/${id}/detail`, {
    as: required(ReworkOrderDetailResponseModel),
    signal,
  });

/**
 * Null if no rework order has this number, because `required` is left out here as well.
 */
export const loadReworkOrderByNo = (no: string, signal: AbortSignal) =>
  XHttp.get('/api/mes/reworkOrder/detail-no', { params: { no }, as: ReworkOrderDetailResponseModel, signal });

export const loadReworkProgress = (id: string, signal: AbortSignal) =>
  XHttp.get(path`/api/mes/reworkOrder/production-progress/${id}`, {
    as: required(listOf(ReworkOrderProgress)),
    signal,
  });

export const REWORK_PAGE_PATH = '/api/mes/reworkOrder/page';

/** The progress of a whole rework order is sent only in the rows of the list. */
export async function loadReworkSummary(id: string, signal: AbortSignal) {
  // The list is narrowed to this one id, so a single row from the start is enough.
  const body = { reworkOrderIds: [id], skipCount: 0, maxResultCount: 1 };
  const { items } = await XHttp.postJson(REWORK_PAGE_PATH, body, {
    as: required(pageOf(ReworkOrderPageItem)),
    signal,
  });
  // The row is matched by id and not taken as `items[0]`, so that the figures of another order
  // can't pass as this one's.
  const summary = items.find(row => row.id === id);
  // An empty page ends here too, so a caller gets either a summary or an exception, never
  // undefined.
  if (!summary) throw refusal('返工工单汇总不存在');
  return summary;
}
