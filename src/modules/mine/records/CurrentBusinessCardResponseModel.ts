import { type RecordOf, record, text } from '#/records/codec';

/** One row of the user's business card. */
export const CurrentBusinessCardResponseModel = record('CurrentBusinessCardResponseModel', {
  fieldName: text,
  fieldShowName: text,
  fieldValue: text,
  /** HTML: the duties of a department or a post. */
  fieldDesc: text,
});
export type CurrentBusinessCardResponseModel = RecordOf<typeof CurrentBusinessCardResponseModel>;
