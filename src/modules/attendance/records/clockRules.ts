import { flag, integer, listOf, orElse, type RecordOf, real, record, text, untyped } from '#/records/codec';

export const AttendanceClockLocation = record('AttendanceClockLocation', {
  id: text,
  title: text,
  address: text,
  longitude: real,
  latitude: real,
  /** In metres. */
  validRange: integer,
});
export type AttendanceClockLocation = RecordOf<typeof AttendanceClockLocation>;

export const AttendanceClockWifi = record('AttendanceClockWifi', {
  id: text,
  title: text,
  macAddress: text,
  /** When networks are scanned, this one counts only with the signal that its grade asks for. */
  isVerificationSignal: flag,
  /** The grade, one of `wifiSignalList`. */
  wifiSignal: integer,
});
export type AttendanceClockWifi = RecordOf<typeof AttendanceClockWifi>;

/** How the server is shown that somebody is at work. */
export const AttendanceClockMethod = record('AttendanceClockMethod', {
  enableLocation: flag,
  enableWifi: flag,
  /** 2: any network in reach counts; otherwise only the one that the phone uses. */
  wifiMode: integer,
  enableBluetooth: flag,
  enablePositionOfMachine: flag,
  attendanceClockLocations: orElse(listOf(AttendanceClockLocation), null),
  attendanceClockWifis: orElse(listOf(AttendanceClockWifi), null),
});
export type AttendanceClockMethod = RecordOf<typeof AttendanceClockMethod>;

/** What clocking in from elsewhere needs. */
export const AttendanceOutsideRule = record('AttendanceOutsideRule', {
  enableOutsideClock: flag,
  enableOutsideApproval: flag,
  outsideApprovalType: untyped,
  enableOutsideRemark: flag,
  enableOutsidePhotograph: flag,
  enableUserHideAddr: flag,
  enableOutsideUpdateInside: flag,
  enableLocationFineTuning: flag,
  /** In metres. */
  fineTuningRange: integer,
});
export type AttendanceOutsideRule = RecordOf<typeof AttendanceOutsideRule>;

const AttendanceCameraCheckRuleOutputDto = record('AttendanceCameraCheckRuleOutputDto', {
  attendanceGroupsId: text,
  enableCameraCheck: flag,
  enableFaceCheck: flag,
  enableFaceStrictMode: flag,
});

const AttendanceRestCheckRuleOutputDto = record('AttendanceRestCheckRuleOutputDto', {
  attendanceGroupsId: text,
  restCheckNeedApprove: flag,
  restCheckOndutyOffdutyInterval: integer,
  restCheckOffdutyOndutyInterval: integer,
  restCheckType: integer,
  restCheckStartTime: text,
});

export const AttendanceGroupInfo = record('AttendanceGroupInfo', {
  id: text,
  displayName: text,
  /** Sent with every clock-in, which the server refuses when the rules have changed since. */
  lastModifyTime: text,
  attendanceClockMethod: AttendanceClockMethod,
  attendanceOutsideRule: AttendanceOutsideRule,
  attendanceCameraCheckRuleOutputDto: AttendanceCameraCheckRuleOutputDto,
  attendanceRestCheckRuleOutputDto: AttendanceRestCheckRuleOutputDto,
});
export type AttendanceGroupInfo = RecordOf<typeof AttendanceGroupInfo>;

/** What kind of day it is for the user. */
export const AttendanceGroupConfigFlagOutputDto = record('AttendanceGroupConfigFlagOutputDto', {
  /** 0 fixed shifts, 1 scheduled shifts, 2 free working hours. */
  attendanceGroupType: integer,
  /** 1 workday, 2 rest day. Not for scheduled shifts. */
  dayType: integer,
  /** On a special date: 0 clock in, 1 no need to. */
  specialDayClockType: integer,
  holiDayFlag: flag,
  holiDayIsRestFlag: flag,
  /** Of scheduled shifts: 0 none yet, 1 scheduled, 2 rest, 3 taken back. */
  scheduleState: integer,
  isNotShitCheckPunch: flag,
  isNotShitAnyPunch: flag,
  shiftDescribe: text,
  restCheckType: integer,
});
export type AttendanceGroupConfigFlagOutputDto = RecordOf<typeof AttendanceGroupConfigFlagOutputDto>;

export const WifiSignalList = record('WifiSignalList', {
  wifiSignal: integer,
  wifiSignalName: text,
  /** The weakest signal that still counts. */
  wifiSignalVaule: integer,
});
export type WifiSignalList = RecordOf<typeof WifiSignalList>;

/** The rules by which the user clocks in. */
export const ClockConfigResponseModel = record('ClockConfigResponseModel', {
  groupInfo: AttendanceGroupInfo,
  attendanceGroupConfigFlagOutputDto: AttendanceGroupConfigFlagOutputDto,
  wifiSignalList: orElse(listOf(WifiSignalList), null),
});
export type ClockConfigResponseModel = RecordOf<typeof ClockConfigResponseModel>;
