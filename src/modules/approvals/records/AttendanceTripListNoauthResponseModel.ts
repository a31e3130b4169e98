import { dateTime, integer, type RecordOf, real, record, text } from '#/records/codec';

/** One of the user's own approvals for a business trip. */
export const AttendanceTripLisItem = record('AttendanceTripLisItem', {
  id: text,
  userId: text,
  userName: text,
  organizationUnitId: text,
  organizationUnitName: text,
  workNo: text,
  postName: text,
  tripNum: integer,
  tripDay: real,
  tripMinute: integer,
  totalTimeText: text,
  vacationUnitType: integer,
  vacationUnitTypeText: text,
  unit: text,
  peerPersonnel: text,
  description: text,
  picture: text,
  approvalStatus: integer,
  approvalStatusText: text,
  handleResult: integer,
  handleResultText: text,
  sourceType: integer,
  sourceText: text,
  createTime: dateTime,
  instanceId: text,
});
export type AttendanceTripLisItem = RecordOf<typeof AttendanceTripLisItem>;
