import { dateTime, integer, listOf, type RecordOf, record, required, text, untyped } from '#/records/codec';

/** What became of an instruction for one employee. */
const InstructionContent = record('InstructionContent', {
  employeeFeatureId: required(text),
  userId: required(text),
  userName: required(text),
  executeStatus: required(integer),
  executeStatusText: required(text),
  failReason: text,
});

export const MachineInstruction = record('MachineInstruction', {
  executeDuration: text,
  id: required(text),
  instructionType: required(integer),
  instructionTypeText: required(text),
  attendanceMachinesId: required(text),
  machineName: required(text),
  deviceId: untyped,
  deviceNo: required(text),
  sendStatus: required(integer),
  sendStatusText: required(text),
  /** 1 in progress, 2 completed. */
  executeProgress: required(integer),
  executeProgressText: required(text),
  creatorName: text,
  creationTime: dateTime,
  executeTime: dateTime,
  instructionContent: required(listOf(InstructionContent)),
  instructionContentText: required(text),
});
export type MachineInstruction = RecordOf<typeof MachineInstruction>;

/** What the server told a machine to do. */
export const AttendanceMachineInstructionResponseModel = record('AttendanceMachineInstructionResponseModel', {
  totalCount: required(integer),
  items: required(listOf(MachineInstruction)),
});
export type AttendanceMachineInstructionResponseModel = RecordOf<
  typeof AttendanceMachineInstructionResponseModel
>;
