import { APIS } from '#/core/config/RequestConfig';
import { ClockInHomePage, SalaryConfirmPage, StatisticsNotConfirmNewPage } from '#/modules/attendance';
import { type ActivityDetailArgs, FollowRecordDetailPage, VisitRecordDetailPage } from '#/modules/customers';
import { InterviewPage } from '#/modules/interviews';
import { AgencyPage, PersonalAgencyDetailsPage } from '#/modules/todos';
import { WebPage } from '#/modules/web';
import { type Page, push } from '#/stack';
import { agencyUserOf } from './agencyUserOf';
import {
  NotificationWorkflowapproveccResponseModel,
  NotificationWorkflowapprovecommentResponseModel,
  NotificationWorkflowapproveResponseModel,
  NotificationWorkflowapprovewarmingResponseModel,
} from './records/approvalNotices';
import {
  NotificationAttendanceConfirmResponseModel,
  NotificationSalaryConfirmResponseModel,
} from './records/confirmationNotices';
import { NotificationInterviewResponseModel } from './records/NotificationInterviewResponseModel';
import {
  AttendanceMachineOnlineResponseModel,
  ChangeTenantResponseModel,
  CreateTenantResponseModel,
  ReceiveClueWarningResponseModel,
  StopTenantResponseModel,
  TenantSmsWarningResponseModel,
  TenantUserWarningResponseModel,
  UserOrderResponseModel,
} from './records/tenantNotices';
import { NotificationTodoResponseModel } from './records/toDoNotices';
import {
  CrmRecordCommentResponseModel,
  EventWarningResponseModel,
  TimeOutWarningResponseModel,
  WarehouseWarningResponseModel,
} from './records/warnings';
import {
  type NotificationKind,
  notificationKind,
  type TargetOpening,
  target,
} from './rules/notificationKind';

const approval = { 审批名称: 'workflowName', 审批ID: 'instanceId' } as const;
const applicant = { ...approval, 申请人: 'applicantName', 申请时间: 'starTime' } as const;
const employee = { 员工名称: 'userName', 员工工号: 'userWorkNum', 创建时间: 'sendTime' } as const;
const toDo = { 待办标题: 'title', 开始时间: 'startedAt', 截止时间: 'endAt', 重要程度: 'degreeType' } as const;
const edition = { 组织名称: 'organizationName', 版本名称: 'editionName', 租户名称: 'tenantName' } as const;

const machine = notificationKind({
  record: AttendanceMachineOnlineResponseModel,
  company: 'companyName',
  rows: {
    设备名称: 'machineName',
    类型: 'status',
    时间: 'notifyTime',
    备注: 'remark',
  },
  target: null,
});
const tenant = notificationKind({
  record: CreateTenantResponseModel,
  company: 'organizationName',
  rows: {
    ...edition,
    开通时间: 'openDate',
    到期时间: 'endDate',
    备注: 'remark',
  },
  target: null,
});
const event = notificationKind({
  record: EventWarningResponseModel,
  company: 'tenantName',
  rows: {
    单据类型: 'fromName',
    单据编号: 'orderNo',
    触警类型: 'eventName',
    触警内容: 'content',
  },
  target: null,
});
const commentOn = (page: Page<ActivityDetailArgs, 'refresh'>) =>
  notificationKind({
    record: CrmRecordCommentResponseModel,
    company: 'tenantName',
    rows: {
      所属客户: 'customerName',
      创建时间: 'recordCreationTime',
      评论人: 'senderName',
      评论时间: 'sendTime',
      内容提醒: 'noticeContent',
    },
    target: target({
      needs: ['tenantId', 'businessData.id'],
      open: ({ values, scope, user }) => void push(page, { id: values['businessData.id'], scope, user }),
    }),
  });

type Where = Pick<TargetOpening<never>, 'scope' | 'user'>;

const openApproval = ({ scope, user }: Where, query: Record<string, string>) =>
  void push(WebPage, {
    title: '审批',
    url: `${APIS.BPM_Details_URL}?${new URLSearchParams(query)}`,
    scope,
    user,
  });

/** Who only gets a copy has no task. */
const approvalCopy = target({
  needs: ['tenantId', 'instanceId', 'noticeType'],
  open: ({ values: { instanceId, noticeType }, ...where }) =>
    openApproval(where, { instanceId, id: '', noticeType }),
});

const openStatistics = ({ scope, user }: Where) =>
  void push(ClockInHomePage, { user, initialIndex: 1, scope });

const openToDos =
  (startIndex: 0 | 1) =>
  ({ user }: Where) =>
    void push(AgencyPage, { ...agencyUserOf(user), startIndex });

const personalToDo = target({
  needs: ['id'],
  scope: 'host',
  open: ({ values: { id }, user }) => void push(PersonalAgencyDetailsPage, { ...agencyUserOf(user), id }),
});

/** Every kind of notification, by the server's name: how it is read, what its card shows, and what a tap opens. */
const kinds: Record<string, NotificationKind> = {
  Interview: notificationKind({
    record: NotificationInterviewResponseModel,
    company: 'companyName',
    rows: {
      应聘人: 'userName',
      面试类型: 'interviewType',
      面试岗位: 'postName',
      面试地点: 'address',
      面试时间: 'interviewTime',
    },
    target: target({
      needs: ['tenantId'],
      open: ({ scope, user }) => void push(InterviewPage, { ...agencyUserOf(user), scope }),
    }),
  }),
  AttendanceConfirmNotification: notificationKind({
    record: NotificationAttendanceConfirmResponseModel,
    company: 'companyName',
    rows: {
      考勤月份: 'attendanceConfirmMonth',
      ...employee,
    },
    target: target({
      needs: ['tenantId', 'id', 'attendanceConfirmMonth'],
      open: ({ values, scope }) =>
        void push(StatisticsNotConfirmNewPage, { id: values.id, time: values.attendanceConfirmMonth, scope }),
    }),
  }),
  SalaryConfirmNotification: notificationKind({
    record: NotificationSalaryConfirmResponseModel,
    company: 'companyName',
    rows: {
      工资月份: 'salaryConfirmMonth',
      ...employee,
    },
    target: target({
      needs: ['tenantId', 'id', 'salaryConfirmMonth'],
      open: ({ values, scope }) =>
        void push(SalaryConfirmPage, { id: values.id, time: values.salaryConfirmMonth, scope }),
    }),
  }),
  WorkflowApproveNotification: notificationKind({
    record: NotificationWorkflowapproveResponseModel,
    company: 'companyName',
    rows: applicant,
    target: target({
      needs: ['tenantId', 'instanceId', 'taskId', 'noticeType', 'activityId'],
      async open({ values: { instanceId, taskId, noticeType, activityId }, isWaiting, ...where }) {
        const isDone = !(await isWaiting({ instanceId, taskId }));
        openApproval(where, { instanceId, id: taskId, noticeType: isDone ? '-1' : noticeType, activityId });
      },
    }),
  }),
  WorkflowApproveCCNotification: notificationKind({
    record: NotificationWorkflowapproveccResponseModel,
    company: 'companyName',
    rows: applicant,
    target: {
      list: approvalCopy,
      banner: approvalCopy,
      code: target({
        needs: ['tenantId', 'instanceId', 'taskId', 'noticeType'],
        open: ({ values: { instanceId, taskId, noticeType }, ...where }) =>
          openApproval(where, { instanceId, id: taskId, noticeType }),
      }),
    },
  }),
  WorkflowApproveCommentNotification: notificationKind({
    record: NotificationWorkflowapprovecommentResponseModel,
    company: 'companyName',
    rows: {
      ...approval,
      评论人: 'commentUserName',
      评论时间: 'commentTime',
    },
    target: target({
      needs: ['tenantId', 'instanceId', 'noticeType'],
      open: ({ values: { instanceId, noticeType }, ...where }) =>
        openApproval(where, { instanceId, noticeType }),
    }),
  }),
  WorkflowApproveWarmingNotification: notificationKind({
    record: NotificationWorkflowapprovewarmingResponseModel,
    company: 'companyName',
    rows: {
      ...approval,
      审批状态: 'instanceStatues',
      申请时间: 'starTime',
    },
    target: target({
      needs: ['tenantId', 'instanceId', 'noticeType', 'isRestart'],
      open: ({ values: { instanceId, noticeType, isRestart }, ...where }) =>
        openApproval(where, { instanceId, noticeType, isRestart }),
    }),
  }),
  // A work to-do that stands for an approval opens that approval instead: see `openTarget`.
  WorkerToDoNoticeName: notificationKind({
    record: NotificationTodoResponseModel,
    company: 'tenantName',
    rows: toDo,
    target: {
      list: target({ needs: [], scope: 'host', open: openToDos(0) }),
      banner: target({ needs: [], open: openStatistics }),
      code: target({ needs: ['tenantId'], open: openStatistics }),
    },
  }),
  PersonalToDoNoticeName: notificationKind({
    record: NotificationTodoResponseModel,
    company: null,
    rows: toDo,
    target: {
      list: target({ needs: [], scope: 'host', open: openToDos(1) }),
      banner: personalToDo,
      code: personalToDo,
    },
  }),
  AttendanceMachineOnline: machine,
  AttendanceMachineOffline: machine,
  CreateTenant: tenant,
  ExpireRemindTenant: tenant,
  RestoreTenant: tenant,
  ForceShutdownTenant: notificationKind({
    record: CreateTenantResponseModel,
    company: 'organizationName',
    rows: {
      ...edition,
      停机时间: 'endDate',
      停机原因: 'remark',
    },
    target: null,
  }),
  ChangeTenant: notificationKind({
    record: ChangeTenantResponseModel,
    company: 'organizationName',
    rows: {
      ...edition,
      变更时间: 'changeTime',
      变更项目: 'changeObject',
      变更内容: 'remark',
    },
    target: null,
  }),
  StopTenant: notificationKind({
    record: StopTenantResponseModel,
    company: 'organizationName',
    rows: {
      ...edition,
      停机时间: 'notifyTime',
      停机原因: 'remark',
    },
    target: null,
  }),
  UserOrder: notificationKind({
    record: UserOrderResponseModel,
    company: 'organizationName',
    rows: {
      组织名称: 'organizationName',
      订单类型: 'orderType',
      订单号: 'orderNo',
      提交时间: 'creationTime',
      备注: 'remark',
    },
    target: null,
  }),
  TenantSmsWarning: notificationKind({
    record: TenantSmsWarningResponseModel,
    company: 'organizationName',
    rows: {
      ...edition,
      短信余额: 'usableSmsCount',
      预警阀值: 'thresholdValue',
      备注: 'remark',
    },
    target: null,
  }),
  ReceiveClueWarning: notificationKind({
    record: ReceiveClueWarningResponseModel,
    company: 'organizationName',
    rows: {
      ...edition,
      线索余额: 'usableReceiveCluesCount',
      线索预警阀值: 'thresholdValue',
      备注: 'remark',
    },
    target: null,
  }),
  TenantUserWarning: notificationKind({
    record: TenantUserWarningResponseModel,
    company: 'organizationName',
    rows: {
      ...edition,
      可用人数: 'usableUserCount',
      已用人数: 'usedUserCount',
      人数预警阀值: 'thresholdValue',
      备注: 'remark',
    },
    target: null,
  }),
  WarehouseWarningNotification: notificationKind({
    record: WarehouseWarningResponseModel,
    company: 'tenantName',
    rows: {
      触警产品: 'productName',
      触警仓库: 'wareHoursName',
      产品编码: 'productSkuCode',
      规格形号: 'specification',
      基准参数: 'baseAgs',
      触警类型: 'warehouseWarmingStock',
      报警值: 'warningAgs',
    },
    target: null,
  }),
  EventWarningNotification: event,
  CRMEventWarningNotification: event,
  OmsEventWarningNotification: event,
  SCMEventWarningNotification: event,
  PDCEventWarningNotification: event,
  TimeOutWarningNotification: notificationKind({
    record: TimeOutWarningResponseModel,
    company: 'tenantName',
    rows: {
      单据类型: 'fromName',
      单据编号: 'orderNo',
      基准参数: 'baseAgs',
      报警值: 'warningAgs',
      触警内容: 'content',
    },
    target: null,
  }),
  CRMVisitRecordNotification: commentOn(VisitRecordDetailPage),
  CRMFollowUpLogNotification: commentOn(FollowRecordDetailPage),
};

/** Undefined for a name that this version of the app does not know. */
export const notificationKindOf = (name: string) => (Object.hasOwn(kinds, name) ? kinds[name] : undefined);
