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

export const MachineMember = record('MachineMember', {
  attendanceMachineId: required(text),
  machineName: untyped,
  employeeFeatureId: required(text),
  userId: required(text),
  userName: untyped,
  workNo: untyped,
  organizationUnitId: untyped,
  organizationUnitName: untyped,
  postId: required(text),
  postName: untyped,
  hasFace: required(flag),
  hasFingerprint: required(flag),
  hasNFC: required(flag),
  featureText: untyped,
  /** Whether the machine has learnt what the server knows of the employee. */
  syncStatus: required(integer),
  syncStatusText: untyped,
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
  employeeImg: untyped,
  ...MachineMember.fields,
  organizationUnitId: required(text),
  creationTime: required(dateTime),
  attendanceGroupDisplayName: untyped,
});
export type FeatureMachineEmployeeInfoResponseModel = RecordOf<
  typeof FeatureMachineEmployeeInfoResponseModel
>;
