import { integer, type RecordOf, record, text } from './codec';

/** A member of one of the server's code lists: users see the description, records carry the value. */
export const CommonEnumResponseModel = record('CommonEnumResponseModel', {
  name: text,
  /** Null in the entry "全部" that pages put before the server's members. */
  value: integer,
  description: text,
});
export type CommonEnumResponseModel = RecordOf<typeof CommonEnumResponseModel>;
