/*
 * Describes the warnings and comments that business modules send. The helper puts each kind's own
 * details into `businessData` within `App`, next to the general fields and a `noticeTime`. Card
 * readers later merge both levels into one set of values, in which a key of `businessData`
 * replaces the same key of `App`, as happens with `id` in the comment record.
 */
import { dateTime, integer, type RecordFields, type RecordOf, record, text, untyped } from '#/records/codec';

/** Notices of the business modules. Anything may be missing from them. */
const businessNotice = <App extends RecordFields, Data extends RecordFields>(
  name: string,
  app: App,
  data: Data,
) =>
  record(name, {
    App: record('App', { ...app, noticeTime: dateTime, businessData: record('BusinessData', data) }),
    id: text,
    name: text,
    ModuleName: text,
  });

/**
 * The `App` level of the three warning kinds. The tenant's name comes from here, the details of
 * the card from `businessData`.
 */
const warning = {
  id: text,
  tenantId: untyped,
  tenantName: text,
  warmingNo: text,
  warningModel: integer,
  warningModelText: text,
};

/**
 * Read for several notification names, one per business module, so a change here affects all of
 * them.
 */
export const EventWarningResponseModel = businessNotice('EventWarningResponseModel', warning, {
  fromName: text,
  orderNo: text,
  eventName: text,
  content: text,
});
export type EventWarningResponseModel = RecordOf<typeof EventWarningResponseModel>;

/** A document has passed its time limit. */
export const TimeOutWarningResponseModel = businessNotice('TimeOutWarningResponseModel', warning, {
  fromName: text,
  orderNo: text,
  baseAgs: text,
  warningAgs: text,
  content: text,
});
export type TimeOutWarningResponseModel = RecordOf<typeof TimeOutWarningResponseModel>;

/**
 * Stock limits and levels are texts, not numbers, so they are shown as sent and must be converted
 * before any calculation.
 */
export const WarehouseWarningResponseModel = businessNotice('WarehouseWarningResponseModel', warning, {
  productName: text,
  wareHoursName: text,
  baseAgs: text,
  warningAgs: text,
  warehouseWarmingStock: text,
  productSkuCode: text,
  specification: text,
  content: text,
});
export type WarehouseWarningResponseModel = RecordOf<typeof WarehouseWarningResponseModel>;

/** Somebody commented on a visit or follow-up record. */
export const CrmRecordCommentResponseModel = businessNotice(
  'CrmRecordCommentResponseModel',
  { id: text, tenantId: text, tenantName: text },
  {
    id: text,
    customerName: text,
    recordCreationTime: dateTime,
    senderName: text,
    sendTime: dateTime,
    noticeContent: text,
  },
);
export type CrmRecordCommentResponseModel = RecordOf<typeof CrmRecordCommentResponseModel>;
