import { XHttp } from '#/core/http/XHttp';
import { listOf, pageOf, required } from '#/records/codec';
import { asText } from '#/records/lenient';
import { ProductAndSkuItem } from './records/catalogue';
import { LocationStock } from './records/stock';
import { ProductUnits } from './records/units';
import { WarehouseListItem, WarehouseLocation } from './records/warehouses';

export const STOCKS_PATH = '/api/wms/warehousesstocks/';
export const WAREHOUSES_PATH = '/api/wms/warehouse/list-public';
export const PLACES_PATH = '/api/wms/warehouseLocations/list-public';
export const CATALOGUE_PATH = '/api/sku/product-and-sku/page';
export const ENABLED_PRODUCTS = { productEnabled: true, skuEnabled: true };

/** How many rows are compared with a scanned code. */
const MAX_SCAN_ROWS = 50;

export const loadWarehouses = async (body: object, signal: AbortSignal) =>
  (await XHttp.postJson(WAREHOUSES_PATH, body, { as: required(pageOf(WarehouseListItem)), signal })).items;

export const loadWarehousePlaces = async (body: object, signal: AbortSignal) =>
  (await XHttp.postJson(PLACES_PATH, body, { as: required(pageOf(WarehouseLocation)), signal })).items;

export const loadProductUnits = async (ids: readonly string[], signal?: AbortSignal) =>
  (await XHttp.postJson('/api/product/units', { ids }, { as: required(pageOf(ProductUnits)), signal })).items;

/** Places of all warehouses whose code contains this one. */
export const loadPlacesWithCode = (code: string, signal: AbortSignal) =>
  XHttp.postJson(
    PLACES_PATH,
    { maxResultCount: MAX_SCAN_ROWS, skipCount: 0, code },
    { as: required(pageOf(WarehouseLocation)), signal },
  );

export const loadProductsWithText = (text: string, signal: AbortSignal) =>
  XHttp.postJson(
    CATALOGUE_PATH,
    { maxResultCount: MAX_SCAN_ROWS, skipCount: 0, ...ENABLED_PRODUCTS, text },
    { as: required(pageOf(ProductAndSkuItem)), signal },
  );

export interface PlaceFor {
  warehouseId: string | null;
  skuId: string | null;
}

/** The place with this code, if goods of the SKU can be put there. */
export const loadPlaceWithCode = (code: string, { warehouseId, skuId }: PlaceFor, signal: AbortSignal) =>
  XHttp.postJson(
    '/api/wms/warehouseLocations/code-info-public',
    {
      isLocationLog: true,
      ...(warehouseId !== '' && { warehouseId }),
      ...(skuId !== '' && { skuId }),
      code,
      isEnable: true,
    },
    { as: WarehouseLocation, signal },
  );

/** The place where a SKU lies, if the warehouse has it in one place only. */
export async function loadOnlyPlaceOf(
  { productId, skuId }: { productId: string | null; skuId: string | null },
  warehouseId: string | null,
) {
  const body = {
    maxResultCount: 100,
    skipCount: 0,
    boolAvailableStockCount: true,
    productId: productId ?? '',
    skuId: skuId ?? '',
    warehouseId: warehouseId ?? '',
  };
  const as = required(pageOf(LocationStock));
  const { items, totalCount } = await XHttp.postJson(`${STOCKS_PATH}warehouselocation-list`, body, { as });
  return totalCount === 1 ? items.find(place => (place.availableStockCount ?? 0) > 0) : undefined;
}

const asSerials = required(listOf(asText));
const SERIALS_IN_STOCK_PATH = `${STOCKS_PATH}sequenceNo-isany`;

const loadKnownSerials = (serials: readonly string[], signal: AbortSignal) =>
  XHttp.postJson('/api/sequenceNo/isany', serials, { as: asSerials, signal });

/** Returns the serial numbers that the server knows. The second request must succeed, but its answer is not used. */
export async function knownSerials(serials: readonly string[], signal: AbortSignal) {
  const known = await loadKnownSerials(serials, signal);
  await XHttp.postJson(SERIALS_IN_STOCK_PATH, serials, { signal });
  return new Set(known);
}

/** Why a serial number can't come into the warehouse. Undefined if it can. */
export async function refusalOfNewSerial(serial: string, signal: AbortSignal) {
  const known = await loadKnownSerials([serial], signal);
  if (!known.length) return 'PLM不存在';
  const inStock = await XHttp.postJson(SERIALS_IN_STOCK_PATH, known, { as: asSerials, signal });
  return inStock.length ? 'WMS已在库' : undefined;
}
