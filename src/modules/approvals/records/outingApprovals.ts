import { dateTime, integer, listOf, type RecordOf, real, record, text, untyped } from '#/records/codec';

/** One day of an approval. */
const GoOutDetail = record('GoOutDetail', {
  vacationUnitTypeText: text,
  unitTypeText: text,
  goOutLengthText: text,
  date: dateTime,
  vacationUnitType: integer,
  goOutDayLength: real,
  goOutLength: integer,
  shiftTime: text,
});

/** One of the user's own approvals for going out. */
export const GooutListItem = record('GooutListItem', {
  id: text,
  userId: text,
  userName: text,
  organizationUnitId: text,
  organizationUnitName: text,
  workNo: text,
  postId: text,
  postName: text,
  beginTime: dateTime,
  endTime: dateTime,
  totalDay: real,
  totalTime: integer,
  totalTimeText: text,
  vacationUnitType: integer,
  vacationUnitTypeText: text,
  unitTypeText: text,
  reason: untyped,
  picture: untyped,
  approvalStatus: integer,
  approvalStatusText: text,
  sourceType: integer,
  sourceTypeText: text,
  handleResult: integer,
  handleResultText: text,
  goOutDetails: listOf(GoOutDetail),
  creationTime: dateTime,
  instanceId: text,
});
export type GooutListItem = RecordOf<typeof GooutListItem>;
