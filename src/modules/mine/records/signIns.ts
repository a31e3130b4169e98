import { dateTime, flag, listOf, type RecordOf, record, text, untyped } from '#/records/codec';

/** A device on which the user signed in. */
export const RecordOnlineItem = record('RecordOnlineItem', {
  id: text,
  hostUserId: text,
  deviceId: text,
  deviceName: text,
  deviceType: text,
  loginTime: dateTime,
  isOnline: flag,
  clientId: text,
  remark: untyped,
});
export type RecordOnlineItem = RecordOf<typeof RecordOnlineItem>;

export const RecordOnlineResponseModel = record('RecordOnlineResponseModel', {
  items: listOf(RecordOnlineItem),
});
export type RecordOnlineResponseModel = RecordOf<typeof RecordOnlineResponseModel>;

export const RecordOfflineResponseModel = record(
  'RecordOfflineResponseModel',
  RecordOnlineResponseModel.fields,
);
export type RecordOfflineResponseModel = RecordOf<typeof RecordOfflineResponseModel>;
