import { dateOnly, dateTime, flag, integer, type RecordOf, record, required, text, untyped } from './codec';

/** The newest version of the app, and whether the running one is out of date. */
export const AppHistoryVersionResponseModel = record('AppHistoryVersionResponseModel', {
  isUpdateVersion: required(flag),
  id: untyped,
  appId: untyped,
  uploadWrapName: untyped,
  uploadWrapFileId: untyped,
  versionNo: untyped,
  versionMD5Value: untyped,
  releaseTime: untyped,
  releaseTimeText: untyped,
  releaseTimeFullText: untyped,
  /** 0: the update is forced. */
  appUpdateType: untyped,
  appUpdateTypeText: untyped,
  versionDescribe: untyped,
  creatorId: untyped,
  creatorName: untyped,
  creationTime: untyped,
  creattionTimeText: untyped,
});
export type AppHistoryVersionResponseModel = RecordOf<typeof AppHistoryVersionResponseModel>;

/** One of the versions released so far. */
export const AppHistoryVersionListResponseModel = record('AppHistoryVersionListResponseModel', {
  id: text,
  appId: text,
  uploadWrapName: text,
  uploadWrapFileId: text,
  versionNo: text,
  versionMD5Value: text,
  releaseTime: text,
  releaseTimeText: dateOnly,
  releaseTimeFullText: dateTime,
  appUpdateType: integer,
  appUpdateTypeText: text,
  versionDescribe: text,
  creatorId: text,
  creationTime: dateTime,
  creattionTimeText: dateTime,
});
export type AppHistoryVersionListResponseModel = RecordOf<typeof AppHistoryVersionListResponseModel>;
