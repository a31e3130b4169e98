import { loadWarehousePlaces, loadWarehouses } from '#/modules/stock';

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
    // Several warehouses can have a place of this name.
    name: [place.name ?? place.warehouseLocationName ?? '--', place.warehouseName].filter(Boolean).join(' '),
  }));
}
