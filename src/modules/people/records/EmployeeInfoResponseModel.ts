import { listOf, type RecordOf, record, required, text, untyped } from '#/records/codec';

export const Datum = record('Datum', {
  /** "Phone" stands at the number that can be called. */
  key: text,
  value: text,
  name: text,
});
export type Datum = RecordOf<typeof Datum>;

export const EmployeeInfoResponseModel = record('EmployeeInfoResponseModel', {
  id: text,
  pic: untyped,
  name: text,
  roleNames: required(listOf(untyped)),
  data: required(listOf(Datum)),
});
export type EmployeeInfoResponseModel = RecordOf<typeof EmployeeInfoResponseModel>;

/** One line of the user's own card. */
export const CurrentBusinessCardResponseModel = record('CurrentBusinessCardResponseModel', {
  fieldName: text,
  fieldShowName: text,
  fieldValue: text,
  fieldDesc: text,
});
export type CurrentBusinessCardResponseModel = RecordOf<typeof CurrentBusinessCardResponseModel>;
