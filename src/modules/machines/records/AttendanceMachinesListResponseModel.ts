import { flag, integer, type RecordOf, record, required, text, untyped } from '#/records/codec';

const abilities = {
  faceRecognition: required(flag),
  fingerprintRecognition: required(flag),
  nfcRecognition: required(flag),
  accessControlFunction: required(flag),
};

export const AttendanceMachinesListResponseModel = record('AttendanceMachinesListResponseModel', {
  id: required(text),
  machineName: text,
  userCount: required(integer),
  ...abilities,
});
export type AttendanceMachinesListResponseModel = RecordOf<typeof AttendanceMachinesListResponseModel>;

export const AttendanceMachinesInfoResponseModel = record('AttendanceMachinesInfoResponseModel', {
  id: required(text),
  modelImage: untyped,
  machineName: untyped,
  deviceId: untyped,
  deviceNo: untyped,
  deviceName: untyped,
  deviceType: untyped,
  manufacturerName: untyped,
  mac: untyped,
  description: untyped,
  ...abilities,
  creatorName: untyped,
  attendanceMachineEmployeeCount: required(integer),
  attendanceMachineInstructionCount: required(integer),
});
export type AttendanceMachinesInfoResponseModel = RecordOf<typeof AttendanceMachinesInfoResponseModel>;
