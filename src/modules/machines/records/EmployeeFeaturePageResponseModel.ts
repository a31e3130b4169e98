import {
  dateTime,
  flag,
  integer,
  listOf,
  type RecordOf,
  record,
  required,
  text,
  untyped,
} from '#/records/codec';

const enrolled = { hasFace: required(flag), hasFingerprint: required(flag), hasNFC: required(flag) };

export const EmployeeFeatureItem = record('EmployeeFeatureItem', {
  userId: text,
  userName: text,
  workNo: text,
  organizationUnitId: text,
  organizationUnitName: text,
  postId: text,
  postName: text,
  ...enrolled,
  creationTime: dateTime,
});
export type EmployeeFeatureItem = RecordOf<typeof EmployeeFeatureItem>;

/** Employees, with what machines can know them by. */
export const EmployeeFeaturePageResponseModel = record('EmployeeFeaturePageResponseModel', {
  items: listOf(EmployeeFeatureItem),
  totalCount: integer,
});
export type EmployeeFeaturePageResponseModel = RecordOf<typeof EmployeeFeaturePageResponseModel>;

export const EmployeeFeatureInfoResponseModel = record('EmployeeFeatureInfoResponseModel', {
  employeeImg: untyped,
  userId: required(text),
  userName: untyped,
  workNo: untyped,
  organizationUnitId: required(text),
  organizationUnitName: untyped,
  postId: required(text),
  postName: untyped,
  ...enrolled,
  employeeFeatureId: text,
});
export type EmployeeFeatureInfoResponseModel = RecordOf<typeof EmployeeFeatureInfoResponseModel>;

export const EmployeeFeatureEmployeeFaceResponseModel = record('EmployeeFeatureEmployeeFaceResponseModel', {
  id: required(text),
  employeeFeatureId: required(text),
  photo: required(text),
  lastModifierId: required(text),
  lastModifierName: required(text),
  lastModificationTime: required(dateTime),
});
export type EmployeeFeatureEmployeeFaceResponseModel = RecordOf<
  typeof EmployeeFeatureEmployeeFaceResponseModel
>;
