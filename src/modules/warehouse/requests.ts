import { XHttp } from '#/core/XHttp';
import { WarehouseListItem } from '#/modules/stock';
import { listOf, pageOf, required } from '#/records/codec';
import { DocumentTag } from '#/records/DocumentTag';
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
