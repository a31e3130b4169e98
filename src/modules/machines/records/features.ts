import { dateTime, flag, type RecordOf, record, required, text } from '#/records/codec';
import { asText } from '#/records/lenient';

const enrolled = { hasFace: required(flag), hasFingerprint: required(flag), hasNFC: required(flag) };

/** An employee, with what machines can know them by. */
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

export const EmployeeFeatureInfoResponseModel = record('EmployeeFeatureInfoResponseModel', {
  employeeImg: asText,
  userId: required(text),
  userName: asText,
  workNo: asText,
  organizationUnitId: text,
  organizationUnitName: asText,
  postId: text,
  postName: asText,
  ...enrolled,
  employeeFeatureId: text,
});
export type EmployeeFeatureInfoResponseModel = RecordOf<typeof EmployeeFeatureInfoResponseModel>;

export const EmployeeFeatureEmployeeFaceResponseModel = record('EmployeeFeatureEmployeeFaceResponseModel', {
  id: required(text),
  employeeFeatureId: required(text),
  photo: required(text),
  lastModifierId: text,
  lastModifierName: text,
  lastModificationTime: dateTime,
});
export type EmployeeFeatureEmployeeFaceResponseModel = RecordOf<
  typeof EmployeeFeatureEmployeeFaceResponseModel
>;
