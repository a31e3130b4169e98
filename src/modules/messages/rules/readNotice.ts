/*
 * Turns the payload of a notification into the company and labelled rows of its card. A table maps
 * each notification name to a reader, which `kind` builds from a record, the key of the company
 * and the keys of the rows. `readNotice` picks the reader; the reader checks the payload against
 * the record, merges `App` with its `businessData`, and formats each value through `shown`.
 * Formatting depends on the key's name, so renaming a key in a record can change how its value
 * looks.
 */
import { formatDateTime } from '#/core/dates';
import {
  AttendanceMachineOnlineResponseModel,
  ChangeTenantResponseModel,
  CreateTenantResponseModel,
  ReceiveClueWarningResponseModel,
  StopTenantResponseModel,
  TenantSmsWarningResponseModel,
  TenantUserWarningResponseModel,
  UserOrderResponseModel,
} from '#/modules/messages/records/CreateTenantResponseModel';
import {
  CrmRecordCommentResponseModel,
  EventWarningResponseModel,
  TimeOutWarningResponseModel,
  WarehouseWarningResponseModel,
} from '#/modules/messages/records/EventWarningResponseModel';
import { NotificationInterviewResponseModel } from '#/modules/messages/records/NotificationInterviewResponseModel';
import {
  NotificationAttendanceConfirmResponseModel,
  NotificationSalaryConfirmResponseModel,
} from '#/modules/messages/records/NotificationSalaryConfirmResponseModel';
import { NotificationTodoResponseModel } from '#/modules/messages/records/NotificationTodoResponseModel';
import {
  NotificationWorkflowapproveccResponseModel,
  NotificationWorkflowapprovecommentResponseModel,
  NotificationWorkflowapproveResponseModel,
  NotificationWorkflowapprovewarmingResponseModel,
} from '#/modules/messages/records/NotificationWorkflowapproveResponseModel';
import type { Kind } from '#/records/codec';

/** What the card of a notification tells. */
export interface Notice {
  /** The organisation that it comes from; empty where it concerns only the user. */
  company: string;
  /**
   * Pairs rather than an object, in the order in which the card shows them.
   */
  rows: readonly (readonly [label: string, value: string])[];
}

/** A value that the payload holds for the app, or in the business data within. */
type KeyOf<App> = keyof App | (App extends { businessData: infer Data } ? keyof NonNullable<Data> : never);

/** How a kind is read: with which record, and what stands on its card. */
function kind<App extends object>(
  record: Kind<{ App: App | null }>,
  company: (keyof App & string) | undefined,
  rows: Record<string, KeyOf<App> & string>,
) {
  // Runs for each notification, while `kind` itself runs once when the table is built. `fromJson`
  // throws on a payload that does not fit, and `readNotice` catches that.
  return (payload: unknown): Notice => {
    // Some kinds may come without these, and then tell nothing.
    const app: { businessData?: unknown } = record.fromJson(payload).App ?? {};
    // Makes both levels reachable by a plain key; `businessData` comes last and wins where both
    // have the key. `Object()` turns null or undefined into an empty object. A to-do may carry a
    // string here, which spreads into keys such as "0" and "1" that no row asks for.
    const values: Record<string, unknown> = { ...app, ...Object(app.businessData) };
    // Without a company key the text is empty, as for personal to-dos. The rows keep the order in
    // which the table lists their labels, so shared labels that are spread first also come first
    // on the card.
    return {
      company: company ? shown(company, values) : '',
      rows: Object.entries(rows).map(([label, key]) => [label, shown(key, values)]),
    };
  };
}

/**
 * Formats one value by the name of its key. The second parameter picks just that key out of the
 * merged values; a key that is absent gives undefined.
 */
function shown(key: string, { [key]: value }: Record<string, unknown>): string {
  // The value is an index: 0 gives 普通 and 3 gives 重要且紧急. Null becomes -1 and so an empty text;
  // without that, `Number(null)` would be 0 and a missing degree would show as 普通. Numbers past
  // the end also give an empty text.
  if (key === 'degreeType') return ['普通', '重要', '紧急', '重要且紧急'][Number(value ?? -1)] ?? '';
  // Only null or undefined becomes "--"; an empty address stays empty.
  if (key === 'address') return String(value ?? '--');
  // `starTime`, `startedAt` and `endAt` match and are formatted as times. `openDate` and `endDate`
  // do not, so they appear as sent. `??` keeps a count of 0 as "0", where `||` would drop it.
  return /(Time|At)$/.test(key) ? formatDateTime(value as string | null) : String(value ?? '');
}

/**
 * `as const` keeps the keys as literal types. Widened to `string`, they would no longer fit the
 * keys that `kind` accepts for a record.
 */
const approval = { 审批名称: 'workflowName', 审批ID: 'instanceId' } as const;
/**
 * For the approval kinds whose record has an applicant. Comments and reminders have none and
 * spread only `approval`.
 */
const applicant = { ...approval, 申请人: 'applicantName', 申请时间: 'starTime' } as const;
/**
 * The month differs between the two sheets, so each kind puts its own row before these.
 */
const employee = { 员工名称: 'userName', 员工工号: 'userWorkNum', 创建时间: 'sendTime' } as const;
/**
 * Used for both to-do kinds, which differ only in whether a company is named.
 */
const toDo = { 待办标题: 'title', 开始时间: 'startedAt', 截止时间: 'endAt', 重要程度: 'degreeType' } as const;
/**
 * `organizationName` is also the company of the kinds that spread this, so it appears both there
 * and as a row.
 */
const edition = { 组织名称: 'organizationName', 版本名称: 'editionName', 租户名称: 'tenantName' } as const;

/**
 * One reader for both machine notices; the `status` row carries the state that the server sent.
 */
const machine = kind(AttendanceMachineOnlineResponseModel, 'companyName', {
  设备名称: 'machineName',
  类型: 'status',
  时间: 'notifyTime',
  备注: 'remark',
});
/**
 * Serves opening, expiry reminder and restoring. A forced shutdown uses the same record, but
 * labels `endDate` as the stop time and `remark` as the reason, and leaves out the opening date.
 */
const tenant = kind(CreateTenantResponseModel, 'organizationName', {
  ...edition,
  开通时间: 'openDate',
  到期时间: 'endDate',
  备注: 'remark',
});
/**
 * The company comes from `App`, the four rows from `businessData`. If the latter is missing, the
 * card still appears, with empty rows.
 */
const event = kind(EventWarningResponseModel, 'tenantName', {
  单据类型: 'fromName',
  单据编号: 'orderNo',
  触警类型: 'eventName',
  触警内容: 'content',
});
/**
 * Covers comments on visits and on follow-ups. The two times are different: when the record was
 * made, and when the comment was sent.
 */
const comment = kind(CrmRecordCommentResponseModel, 'tenantName', {
  所属客户: 'customerName',
  创建时间: 'recordCreationTime',
  评论人: 'senderName',
  评论时间: 'sendTime',
  内容提醒: 'noticeContent',
});

/**
 * The keys must equal the server's `notificationName` exactly, including case. A name without an
 * entry gets no notice. The compiler checks the row keys against each record, but not the names
 * here.
 */
const kinds: Record<string, (payload: unknown) => Notice> = {
  Interview: kind(NotificationInterviewResponseModel, 'companyName', {
    应聘人: 'userName',
    面试类型: 'interviewType',
    面试岗位: 'postName',
    面试地点: 'address',
    面试时间: 'interviewTime',
  }),
  AttendanceConfirmNotification: kind(NotificationAttendanceConfirmResponseModel, 'companyName', {
    考勤月份: 'attendanceConfirmMonth',
    ...employee,
  }),
  SalaryConfirmNotification: kind(NotificationSalaryConfirmResponseModel, 'companyName', {
    工资月份: 'salaryConfirmMonth',
    ...employee,
  }),
  WorkflowApproveNotification: kind(NotificationWorkflowapproveResponseModel, 'companyName', applicant),
  WorkflowApproveCCNotification: kind(NotificationWorkflowapproveccResponseModel, 'companyName', applicant),
  WorkflowApproveCommentNotification: kind(NotificationWorkflowapprovecommentResponseModel, 'companyName', {
    ...approval,
    评论人: 'commentUserName',
    评论时间: 'commentTime',
  }),
  WorkflowApproveWarmingNotification: kind(NotificationWorkflowapprovewarmingResponseModel, 'companyName', {
    ...approval,
    审批状态: 'instanceStatues',
    申请时间: 'starTime',
  }),
  WorkerToDoNoticeName: kind(NotificationTodoResponseModel, 'tenantName', toDo),
  PersonalToDoNoticeName: kind(NotificationTodoResponseModel, undefined, toDo),
  AttendanceMachineOnline: machine,
  AttendanceMachineOffline: machine,
  CreateTenant: tenant,
  ExpireRemindTenant: tenant,
  RestoreTenant: tenant,
  ForceShutdownTenant: kind(CreateTenantResponseModel, 'organizationName', {
    ...edition,
    停机时间: 'endDate',
    停机原因: 'remark',
  }),
  ChangeTenant: kind(ChangeTenantResponseModel, 'organizationName', {
    ...edition,
    变更时间: 'changeTime',
    变更项目: 'changeObject',
    变更内容: 'remark',
  }),
  StopTenant: kind(StopTenantResponseModel, 'organizationName', {
    ...edition,
    停机时间: 'notifyTime',
    停机原因: 'remark',
  }),
  UserOrder: kind(UserOrderResponseModel, 'organizationName', {
    组织名称: 'organizationName',
    订单类型: 'orderType',
    订单号: 'orderNo',
    提交时间: 'creationTime',
    备注: 'remark',
  }),
  TenantSmsWarning: kind(TenantSmsWarningResponseModel, 'organizationName', {
    ...edition,
    短信余额: 'usableSmsCount',
    预警阀值: 'thresholdValue',
    备注: 'remark',
  }),
  ReceiveClueWarning: kind(ReceiveClueWarningResponseModel, 'organizationName', {
    ...edition,
    线索余额: 'usableReceiveCluesCount',
    线索预警阀值: 'thresholdValue',
    备注: 'remark',
  }),
  TenantUserWarning: kind(TenantUserWarningResponseModel, 'organizationName', {
    ...edition,
    可用人数: 'usableUserCount',
    已用人数: 'usedUserCount',
    人数预警阀值: 'thresholdValue',
    备注: 'remark',
  }),
  WarehouseWarningNotification: kind(WarehouseWarningResponseModel, 'tenantName', {
    触警产品: 'productName',
    触警仓库: 'wareHoursName',
    产品编码: 'productSkuCode',
    规格形号: 'specification',
    基准参数: 'baseAgs',
    触警类型: 'warehouseWarmingStock',
    报警值: 'warningAgs',
  }),
  EventWarningNotification: event,
  CRMEventWarningNotification: event,
  OmsEventWarningNotification: event,
  SCMEventWarningNotification: event,
  PDCEventWarningNotification: event,
  TimeOutWarningNotification: kind(TimeOutWarningResponseModel, 'tenantName', {
    单据类型: 'fromName',
    单据编号: 'orderNo',
    基准参数: 'baseAgs',
    报警值: 'warningAgs',
    触警内容: 'content',
  }),
  CRMVisitRecordNotification: comment,
  CRMFollowUpLogNotification: comment,
};

/** Reads a notification by its name. Undefined for a kind that nobody knows, or a payload that cannot be read. */
export function readNotice(name: string, payload: unknown): Notice | undefined {
  // Covers the record check as well as the formatting, so no error from either reaches the caller.
  try {
    // The own-key check matters for names such as "toString": a plain lookup would find the
    // inherited function and return its text instead of a `Notice`.
    return Object.hasOwn(kinds, name) ? kinds[name]!(payload) : undefined;
  } catch {
    // The same result as for an unknown name, so callers cannot tell the two apart; `readCard`
    // then returns no card for this item.
    return undefined;
  }
}
