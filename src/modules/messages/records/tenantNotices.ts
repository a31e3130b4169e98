/*
 * Describes what the platform tells an organisation about its subscription, quotas, orders and
 * attendance machines. One helper wraps each kind's fields in the same envelope, with `App` beside
 * `id`, `name` and `ModuleName`. None of these fields is required, so a reader must be ready for a
 * null `App` as well as for null fields inside it.
 */
import { dateTime, integer, type RecordFields, type RecordOf, record, text, untyped } from '#/records/codec';

/** Notices of the platform about an organisation and its machines. Anything may be missing from them. */
const platformNotice = <App extends RecordFields>(name: string, app: App) =>
  record(name, { App: record('App', app), id: text, name: text, ModuleName: text });

/**
 * Spread into the kinds that concern an edition; their cards show both names.
 */
const subscription = { organizationName: text, editionName: text };
/**
 * The tenant and company keys that the subscription kinds share.
 */
const tenant = { tenantId: text, tenantName: text, companyId: text, companyName: text };

/** The organisation was opened or restored, is about to expire, or was shut down. */
export const CreateTenantResponseModel = platformNotice('CreateTenantResponseModel', {
  ...subscription,
  openDate: text,
  endDate: text,
  remark: text,
  ...tenant,
});
export type CreateTenantResponseModel = RecordOf<typeof CreateTenantResponseModel>;

/**
 * `changeTime` is a `dateTime`, whereas the opening and end dates of `CreateTenantResponseModel`
 * are plain `text` and stay as the server wrote them, such as "2026/5/1".
 */
export const ChangeTenantResponseModel = platformNotice('ChangeTenantResponseModel', {
  ...subscription,
  changeTime: dateTime,
  changeObject: text,
  remark: text,
  ...tenant,
});
export type ChangeTenantResponseModel = RecordOf<typeof ChangeTenantResponseModel>;

/**
 * The stop time is in `notifyTime` here. A forced shutdown is read with
 * `CreateTenantResponseModel` instead and takes it from `endDate`.
 */
export const StopTenantResponseModel = platformNotice('StopTenantResponseModel', {
  ...subscription,
  notifyTime: dateTime,
  remark: text,
  ...tenant,
});
export type StopTenantResponseModel = RecordOf<typeof StopTenantResponseModel>;

/**
 * The counts are integers, and 0 is a real value that differs from null: the card shows "0" for
 * the one and nothing for the other.
 */
export const TenantUserWarningResponseModel = platformNotice('TenantUserWarningResponseModel', {
  ...subscription,
  usableUserCount: integer,
  usedUserCount: integer,
  thresholdValue: integer,
  ...tenant,
  remark: text,
});
export type TenantUserWarningResponseModel = RecordOf<typeof TenantUserWarningResponseModel>;

export const ReceiveClueWarningResponseModel = platformNotice('ReceiveClueWarningResponseModel', {
  ...subscription,
  usableReceiveCluesCount: integer,
  thresholdValue: integer,
  ...tenant,
  remark: text,
});
export type ReceiveClueWarningResponseModel = RecordOf<typeof ReceiveClueWarningResponseModel>;

export const TenantSmsWarningResponseModel = platformNotice('TenantSmsWarningResponseModel', {
  ...subscription,
  usableSmsCount: integer,
  thresholdValue: integer,
  ...tenant,
  remark: text,
});
export type TenantSmsWarningResponseModel = RecordOf<typeof TenantSmsWarningResponseModel>;

/**
 * Has no edition or company fields, so it lists its keys itself instead of spreading the two
 * groups above.
 */
export const UserOrderResponseModel = platformNotice('UserOrderResponseModel', {
  organizationName: text,
  orderType: text,
  orderNo: text,
  creationTime: dateTime,
  remark: text,
  tenantId: text,
  tenantName: text,
});
export type UserOrderResponseModel = RecordOf<typeof UserOrderResponseModel>;

/** An attendance machine came online or went offline. */
export const AttendanceMachineOnlineResponseModel = platformNotice('AttendanceMachineOnlineResponseModel', {
  machineName: text,
  status: text,
  notifyTime: dateTime,
  remark: text,
  companyName: untyped,
});
export type AttendanceMachineOnlineResponseModel = RecordOf<typeof AttendanceMachineOnlineResponseModel>;
