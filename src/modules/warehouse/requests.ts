import { XHttp } from '#/core/XHttp';
import { PLACES_PATH, STOCKS_PATH, WarehouseListItem, WarehouseLocation } from '#/modules/stock';
import { listOf, pageOf, required } from '#/records/codec';
import { DocumentTag } from '#/records/DocumentTag';
import { asText } from '#/records/lenient';
import type { OutboundLineCore } from './records/outboundLines';
import { ProductUnits } from './records/ProductUnits';
import { ProposedStockGroup } from './records/ProposedStock';
import { isStillToOrder, type LineOrigin } from './rules/outboundLine';
import { proposalRequest, proposedLines } from './rules/proposal';

/** The tags that the organisation offers for one form. */
export const tagsOfForm = (formCode: string) =>
  XHttp.get('/api/wmsTag', { params: { formCode }, as: listOf(DocumentTag) });

export const unitsOfProducts = async (ids: readonly string[], signal?: AbortSignal) =>
  (await XHttp.postJson('/api/product/units', { ids }, { as: required(pageOf(ProductUnits)), signal })).items;

/** The first of the warehouses that are in use. */
export async function firstWarehouseOfList(signal: AbortSignal) {
  const body = { maxResultCount: 1, skipCount: 0, status: 1 };
  const as = required(pageOf(WarehouseListItem));
  return (await XHttp.postJson('/api/wms/warehouse/list-public', body, { as, signal })).items[0];
}

/** A list in a sheet has one page only: a few rows at first, and all hits of a search. */
const onlyPage = (text: string) => ({ skipCount: 0, maxResultCount: text ? 999 : 20 });

/** Without a text: only warehouses that are in use. */
export async function searchWarehouses(text: string, signal: AbortSignal) {
  const body = { keyword: text || null, ...onlyPage(text), ...(!text && { status: 1 }) };
  const as = required(pageOf(WarehouseListItem));
  const { items } = await XHttp.postJson('/api/wms/warehouse/list-public', body, { as, signal });
  return items.map(({ id, warehouseName }) => ({ id: id ?? '', name: warehouseName ?? '--' }));
}

/** Places of all warehouses. */
export async function searchPlaces(text: string, signal: AbortSignal) {
  const body = { id: null, isEnable: true, ...onlyPage(text), ...(text && { code: text }) };
  const { items } = await XHttp.postJson(PLACES_PATH, body, {
    as: required(pageOf(WarehouseLocation)),
    signal,
  });
  return items.map(place => ({
    id: place.id ?? '',
    name: place.name ?? place.warehouseLocationName ?? '--',
  }));
}

/** Those of the serial numbers that the server knows. The stock is asked too, but only a failure of that counts. */
export async function knownSerials(serials: readonly string[], signal: AbortSignal) {
  const known = await XHttp.postJson('/api/sequenceNo/isany', serials, {
    as: required(listOf(asText)),
    signal,
  });
  await XHttp.postJson(`${STOCKS_PATH}sequenceNo-isany`, serials, { signal });
  return new Set(known);
}

/** Whether an outside firm may get more than was applied for. False if that can't be found out. */
export async function loadOverIssuance(signal: AbortSignal) {
  const params = { type: 11, key: 'SCM.OutsourcedMaterialIssuance.OutboundAllowOverIssuanceQty' };
  const asked = XHttp.getString('/api/system-setting/value', { params, signal, quiet: true });
  return { allowOverIssuance: String(await asked.catch(() => null)).toLowerCase() === 'true' };
}

/** Whether the organisation lets the server choose the stock of new orders. False if that can't be found out. */
export async function proposesStock(signal: AbortSignal) {
  const params = { type: 2, key: 'WMS.OuboundAutoFillingRule' };
  const rule = await XHttp.get('/api/wms/setting/value', { params, signal, quiet: true }).catch(() => null);
  return Object(rule).isAutoFilling === true;
}

/** The lines of a new order, with the stock that the server has chosen for what is still to order. */
export async function linesWithProposedStock(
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
