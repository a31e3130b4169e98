import { XHttp } from '#/core/http/XHttp';
import { loadWarehouses } from '#/modules/stock';
import { listOf } from '#/records/codec';
import { DocumentTag } from '#/records/DocumentTag';

/** The tags that the organisation offers for one form. */
export const loadTagsOfForm = (formCode: string) =>
  XHttp.get('/api/wmsTag', { params: { formCode }, as: listOf(DocumentTag) });

/** The first of the warehouses that are in use. */
export const loadFirstWarehouse = async (signal: AbortSignal) =>
  (await loadWarehouses({ maxResultCount: 1, skipCount: 0, status: 1 }, signal))[0];
