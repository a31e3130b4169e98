import { path } from '#/core/http/path';
import { XHttp } from '#/core/http/XHttp';
import { required } from '#/records/codec';
import { Funds } from './funds/records/Funds';
import {
  ProductionDailySummary,
  ProductionPagedReports,
  ProductionReportDetail,
} from './production/records/productionFigures';
import { WarehouseOverview } from './stock/records/stockFigures';
import { GoodsAndPayment, PlaceOrder } from './trade/records/tradeFigures';

export const loadFunds = (signal: AbortSignal) =>
  XHttp.get('/api/mcs/funds/data', { as: required(Funds), signal });

export const loadPlaceOrder = (signal: AbortSignal) =>
  XHttp.postJson('/api/mcs/sales-procure/place-order', undefined, { as: required(PlaceOrder), signal });

export const loadGoodsAndPayment = (signal: AbortSignal) =>
  XHttp.postJson('/api/mcs/sales-procure/goods-and-payment', undefined, {
    as: required(GoodsAndPayment),
    signal,
  });

export const loadWarehouseOverview = (signal: AbortSignal) =>
  XHttp.get('/api/mcs/warehouse-statistics/data', { as: required(WarehouseOverview), signal });

export const loadProductionSummary = (date: string, signal: AbortSignal) =>
  XHttp.get('/api/mcs/production/report-work/production-gross', {
    params: { date },
    as: required(ProductionDailySummary),
    signal,
  });

export const loadReportsOfDay = (startDate: string, page: object, signal: AbortSignal) =>
  XHttp.postJson(
    '/api/mcs/production/report-work/list',
    { ...page, startDate },
    { as: required(ProductionPagedReports), signal },
  );

export const loadReportCosts = (id: string, signal: AbortSignal) =>
  XHttp.get(path`/api/mcs/production/report-work/info/${id}`, {
    as: required(ProductionReportDetail),
    signal,
  });
