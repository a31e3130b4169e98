import { dateTime, flag, integer, listOf, type RecordOf, record, required, text } from '#/records/codec';
import { asText } from '#/records/lenient';

export const MachineMember = record('MachineMember', {
  attendanceMachineId: required(text),
  machineName: asText,
  employeeFeatureId: required(text),
  userId: required(text),
  userName: asText,
  workNo: asText,
  organizationUnitId: asText,
  organizationUnitName: asText,
  postId: text,
  postName: asText,
  hasFace: required(flag),
  hasFingerprint: required(flag),
  hasNFC: required(flag),
  featureText: asText,
  /** Whether the machine has learnt what the server knows of the employee. */
  syncStatus: required(integer),
  syncStatusText: asText,
  syncTime: dateTime,
  isInMachine: required(flag),
  creationTime: dateTime,
  attendanceGroupDisplayName: text,
});
export type MachineMember = RecordOf<typeof MachineMember>;

/** The employees who can clock in at a machine. */
export const FeatureMachineEmployeeResponseModel = record('FeatureMachineEmployeeResponseModel', {
  totalCount: required(integer),
  items: required(listOf(MachineMember)),
});
export type FeatureMachineEmployeeResponseModel = RecordOf<typeof FeatureMachineEmployeeResponseModel>;

export const FeatureMachineEmployeeInfoResponseModel = record('FeatureMachineEmployeeInfoResponseModel', {
  employeeImg: asText,
  ...MachineMember.fields,
  creationTime: required(dateTime),
  attendanceGroupDisplayName: asText,
});
export type FeatureMachineEmployeeInfoResponseModel = RecordOf<
  typeof FeatureMachineEmployeeInfoResponseModel
>;
