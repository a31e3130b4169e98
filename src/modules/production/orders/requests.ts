import { path } from '#/core/path';
import { XHttp } from '#/core/XHttp';
import { required } from '#/records/codec';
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

export const loadReworkOrder = (id: string, signal?: AbortSignal) =>
  XHttp.get(path`/api/mes/reworkOrder/${id}/detail`, {
    as: required(ReworkOrderDetailResponseModel),
    signal,
  });
