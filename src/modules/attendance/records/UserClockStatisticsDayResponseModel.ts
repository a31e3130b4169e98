import { flag, integer, listOf, orElse, type RecordOf, record, text } from '#/records/codec';

/** A clock-in that the shift asks for, and what became of it. */
export const RecordList = record('RecordList', {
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
export type RecordList = RecordOf<typeof RecordList>;

/** An approval that has to do with the day. */
export const WorkflowDto = record('WorkflowDto', {
  id: text,
  instanceId: text,
  workflowName: text,
  workflowStatus: integer,
  workflowStatusText: text,
});
export type WorkflowDto = RecordOf<typeof WorkflowDto>;

export const UserClockStatisticsDayResponseModel = record('UserClockStatisticsDayResponseModel', {
  title: text,
  sheetName: text,
  clockInfo: text,
  isWorkflow: flag,
  /** A day of rest. */
  isReset: flag,
  recordList: orElse(listOf(RecordList), null),
  workflowDtos: orElse(listOf(WorkflowDto), null),
});
export type UserClockStatisticsDayResponseModel = RecordOf<typeof UserClockStatisticsDayResponseModel>;
