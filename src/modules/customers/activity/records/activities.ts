import { dateTime, integer, type RecordOf, record, text } from '#/records/codec';
import { asNumber, asText, rowsOf } from '#/records/lenient';

/** `userId` and `userName` are those of a contact person. */
const ActivityContact = record('ActivityContact', {
  userId: text,
  userName: text,
});

/** What follow-ups and visits share. `pictureCollection` holds the names of the pictures, joined by commas. */
export const ActivityRecord = record('ActivityRecord', {
  id: text,
  customerBaseInfoId: text,
  customerName: asText,
  businessType: asNumber,
  businessTypeText: text,
  businessId: asText,
  businessNum: asText,
  pictureCollection: asText,
  createName: asText,
  creatorId: text,
  creationTime: dateTime,
  commentCount: integer,
  unViewCommentCount: integer,
});
export type ActivityRecord = RecordOf<typeof ActivityRecord>;

/** A follow-up, also in a list. Its time is a text, because an edit must send it back as it came. */
export const FollowuplogDetailResponseModel = record('FollowuplogDetailResponseModel', {
  ...ActivityRecord.fields,
  followUpLogContactss: rowsOf(ActivityContact),
  followUpLogContactssText: asText,
  followUpTime: text,
  followUpWay: integer,
  followUpWayText: asText,
  content: asText,
});
export type FollowuplogDetailResponseModel = RecordOf<typeof FollowuplogDetailResponseModel>;

/** A visit, also in a list. Its time is a text, because an edit must send it back as it came. */
export const VisitrecordDetailResponseModel = record('VisitrecordDetailResponseModel', {
  ...ActivityRecord.fields,
  visitContactss: rowsOf(ActivityContact),
  visitContactssText: text,
  visitDateTime: text,
  visitContent: asText,
  longitude: asNumber,
  latitude: asNumber,
  address: asText,
  correlationId: text,
  correlationName: text,
  instanceId: text,
});
export type VisitrecordDetailResponseModel = RecordOf<typeof VisitrecordDetailResponseModel>;

/** A call, also in a list. `callTime` is its length in seconds. The server spells "callNumer" so. */
export const CallRecordDetailResponseModel = record('CallRecordDetailResponseModel', {
  id: text,
  callType: integer,
  callId: text,
  callName: text,
  customId: text,
  customName: text,
  callNumer: text,
  connectStatus: integer,
  startTime: dateTime,
  callTime: integer,
  modelType: text,
  remark: asText,
  userId: text,
  userName: text,
});
export type CallRecordDetailResponseModel = RecordOf<typeof CallRecordDetailResponseModel>;
