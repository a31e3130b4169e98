import { flag, integer, type RecordOf, record, text } from '#/records/codec';

/** A kind of going out that the organisation has set up. */
export const GoOutSettingResponseModel = record('GoOutSettingResponseModel', {
  id: text,
  name: text,
  /** The approval that a registration refers to: 1 going out, 2 a business trip, otherwise none. */
  correlationType: integer,
  /** A registration needs a picture. */
  isImage: flag,
  description: text,
  isDefault: flag,
});
export type GoOutSettingResponseModel = RecordOf<typeof GoOutSettingResponseModel>;
