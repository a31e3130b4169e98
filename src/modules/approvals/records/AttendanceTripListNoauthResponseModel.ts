import { dateTime, integer, listOf, type RecordOf, real, record, text } from '#/records/codec';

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

/** The user's own approvals for business trips. */
export const AttendanceTripListNoauthResponseModel = record('AttendanceTripListNoauthResponseModel', {
  totalCount: integer,
  items: listOf(AttendanceTripLisItem),
});
export type AttendanceTripListNoauthResponseModel = RecordOf<typeof AttendanceTripListNoauthResponseModel>;
