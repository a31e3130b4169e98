import { XHttp } from '#/core/XHttp';
import { listOf, pageOf, required } from '#/records/codec';
import { DocumentTag } from '#/records/DocumentTag';
import { ProductUnits } from './records/ProductUnits';

/** The tags that the organisation offers for one form. */
export const tagsOfForm = (formCode: string) =>
  XHttp.get('/api/wmsTag', { params: { formCode }, as: listOf(DocumentTag) });

export const unitsOfProducts = async (ids: readonly string[], signal?: AbortSignal) =>
  (await XHttp.postJson('/api/product/units', { ids }, { as: required(pageOf(ProductUnits)), signal })).items;
