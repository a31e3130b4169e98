import { flag, integer, listOf, orElse, type RecordOf, record, text } from '#/records/codec';

/** A clock-in that the shift asks for, and what became of it. */
export const DayClockRecord = record('DayClockRecord', {
  sheetTime: text,
  clockTime: text,
  /** Start of work; otherwise its end. */
  isWorker: flag,
  isClock: flag,
  recordType: integer,
  recordTypeText: text,
  exceptionComment: text,
  clockAddress: text,
  orgRecordId: text,
  addressLatitude: text,
  /** 0 by place, 1 by Wi-Fi, 3 by attendance machine. */
  clockMethods: integer,
  clockSqName: text,
  clockSqMac: text,
});
export type DayClockRecord = RecordOf<typeof DayClockRecord>;

/** An approval that has to do with the day. */
export const ClockWorkflow = record('ClockWorkflow', {
  id: text,
  instanceId: text,
  workflowName: text,
  workflowStatus: integer,
  workflowStatusText: text,
});
export type ClockWorkflow = RecordOf<typeof ClockWorkflow>;

export const UserClockStatisticsDayResponseModel = record('UserClockStatisticsDayResponseModel', {
  title: text,
  sheetName: text,
  clockInfo: text,
  isWorkflow: flag,
  /** A day of rest. */
  isReset: flag,
  recordList: orElse(listOf(DayClockRecord), null),
  workflowDtos: orElse(listOf(ClockWorkflow), null),
});
export type UserClockStatisticsDayResponseModel = RecordOf<typeof UserClockStatisticsDayResponseModel>;
