import { listOf, type RecordOf, record, required, text, untyped } from '#/records/codec';

export const EmployeeDatum = record('EmployeeDatum', {
  /** "Phone" stands at the number that can be called. */
  key: text,
  value: text,
  name: text,
});
export type EmployeeDatum = RecordOf<typeof EmployeeDatum>;

export const EmployeeInfoResponseModel = record('EmployeeInfoResponseModel', {
  id: text,
  pic: untyped,
  name: text,
  roleNames: required(listOf(untyped)),
  data: required(listOf(EmployeeDatum)),
});
export type EmployeeInfoResponseModel = RecordOf<typeof EmployeeInfoResponseModel>;
