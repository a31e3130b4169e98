import { XHttp } from '#/core/XHttp';
import { listOf } from '#/records/codec';
import { DocumentTag } from '#/records/DocumentTag';

/** The tags that the organisation offers for one form. */
export const tagsOfForm = (formCode: string) =>
  XHttp.get('/api/wmsTag', { params: { formCode }, as: listOf(DocumentTag) });
