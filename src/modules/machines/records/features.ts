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
  organizationUnitId: required(text),
  organizationUnitName: asText,
  postId: required(text),
  postName: asText,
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
