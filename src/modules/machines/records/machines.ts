import { flag, integer, type RecordOf, record, required, text } from '#/records/codec';
import { asText } from '#/records/lenient';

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
  modelImage: asText,
  machineName: asText,
  deviceId: asText,
  deviceNo: asText,
  deviceName: asText,
  deviceType: asText,
  manufacturerName: asText,
  mac: asText,
  description: asText,
  ...abilities,
  creatorName: asText,
  attendanceMachineEmployeeCount: required(integer),
  attendanceMachineInstructionCount: required(integer),
});
export type AttendanceMachinesInfoResponseModel = RecordOf<typeof AttendanceMachinesInfoResponseModel>;
