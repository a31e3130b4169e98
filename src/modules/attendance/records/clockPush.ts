import { dateTime, flag, integer, type RecordOf, record, text } from '#/records/codec';

/** What clocking in now would be recorded as. */
export const PreUserClockPushResponseModel = record('PreUserClockPushResponseModel', {
  successful: flag,
  clockTime: dateTime,
  recordType: integer,
  recordTypeText: text,
  abnormalMinutes: integer,
});
export type PreUserClockPushResponseModel = RecordOf<typeof PreUserClockPushResponseModel>;

/** A photo taken for a clock-in. Without a `name` it was not stored. */
export const ClockpicResponseModel = record('ClockpicResponseModel', { content: text, name: text });
export type ClockpicResponseModel = RecordOf<typeof ClockpicResponseModel>;

/** A clock-in. All keys are sent, null where there is nothing to say. */
export interface UserClockPushRequestModel {
  /** The user was told that something is unusual about it. */
  exceptFlag: boolean | null;
  userId: string | null;
  groupId: string | null;
  clockTime: string | null;
  /** 0 at work, 1 elsewhere. */
  clockType: number | null;
  equipmentType: number | null;
  /** 0 by place, 1 by Wi-Fi, null when neither fits. */
  clockMethods: number | null;
  clockConfigTime: string | null;
  attendanceRecordAddress: string | null;
  attendanceRecordMark: string | null;
  invalidReason: string | null;
  attendanceRecordPicOne: string | null;
  attendanceRecordPicTwo: string | null;
  attendanceRecordRegion: string | null;
  equipment: string | null;
  coordinates: string | null;
}

export const UserClockPushResponseModel = record('UserClockPushResponseModel', {
  successful: flag,
  clockTime: text,
  recordType: integer,
  abnormalMinutes: integer,
  displayName: text,
});
export type UserClockPushResponseModel = RecordOf<typeof UserClockPushResponseModel>;
