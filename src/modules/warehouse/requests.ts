import { XHttp } from '#/core/XHttp';
import { PLACES_PATH, STOCKS_PATH, WarehouseListItem, WarehouseLocation } from '#/modules/stock';
import { listOf, pageOf, required } from '#/records/codec';
import { DocumentTag } from '#/records/DocumentTag';
import { asText } from '#/records/lenient';
import { ProductUnits } from './records/ProductUnits';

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
