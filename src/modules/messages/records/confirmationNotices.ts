/*
 * Describes the two monthly sheets that an employee confirms, salary and attendance. Both spread
 * the same employee and sending fields into their own `App`, which must be present.
 */
import { dateTime, type RecordOf, record, required, text, untyped } from '#/records/codec';

/**
 * Shared by both records, so a change here alters both payloads.
 */
const employee = { userName: text, userWorkNum: text };
/**
 * Only `sendTime` is required. The attendance record spreads this group and then sets
 * `companyName` to `untyped`; that override works only because it stands after the spread.
 */
const sent = {
  sendTime: required(dateTime),
  companyId: text,
  companyName: text,
  tenantId: text,
  tenantName: text,
  userId: text,
};

/** A month's salary sheet waits for the employee's confirmation. */
export const NotificationSalaryConfirmResponseModel = record('NotificationSalaryConfirmResponseModel', {
  App: required(
    record('App', {
      id: text,
      salaryConfirmMonth: text,
      ...employee,
      beIssuedTotal: untyped,
      paidInTotal: untyped,
      ...sent,
    }),
  ),
});
export type NotificationSalaryConfirmResponseModel = RecordOf<typeof NotificationSalaryConfirmResponseModel>;

/** A month's attendance sheet waits for the employee's confirmation. */
export const NotificationAttendanceConfirmResponseModel = record(
  'NotificationAttendanceConfirmResponseModel',
  {
    App: required(
      record('App', {
        id: text,
        attendanceConfirmMonth: text,
        ...employee,
        attendanceDays: untyped,
        lostAttendanceDays: untyped,
        ...sent,
        companyName: untyped,
      }),
    ),
  },
);
export type NotificationAttendanceConfirmResponseModel = RecordOf<
  typeof NotificationAttendanceConfirmResponseModel
>;
