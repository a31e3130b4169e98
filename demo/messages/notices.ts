import { daysAgo, monthsAgo } from '../moments';
import type { Organisation, User } from '../people/people';
import { pick } from '../rows';

/** The receiver of a notice and the time it was sent. The number is used to vary its texts. */
interface Occasion {
  number: number;
  user: User;
  organisation?: Organisation;
  time: string;
}

type About = (occasion: Occasion) => Record<string, unknown>;

const workflows = ['采购申请', '加班申请', '费用报销', '设备维修申请', '供应商准入'];
const products = ['深沟球轴承 6204-2RS', '内六角螺栓 M8×30', '铝型材 4040', '液压缸 HSG-63'];
const colleague = ({ number, organisation }: Occasion) =>
  organisation ? pick(organisation.staff, number).name : '系统';
const day = (time: string) => time.slice(0, 10).replaceAll('-', '');
const month = ({ number }: Occasion) => monthsAgo(1 + ((number + 2) % 3));

const interview: About = ({ number }) => ({
  interviewManageId: `interview-${number}`,
  userName: '秦立新',
  interviewType: '现场面试',
  postName: '模具工程师',
  interviewTime: daysAgo(-1, '14:30'),
  address: number % 2 ? null : '行政楼 302 会议室',
});

const confirmation: About = occasion => ({
  id: `confirmation-${month(occasion)}`,
  attendanceConfirmMonth: month(occasion),
  salaryConfirmMonth: month(occasion),
  userName: occasion.user.name,
  userWorkNum: `HJ${occasion.user.id.slice(-2).padStart(4, '0')}`,
  attendanceDays: 21.5,
  lostAttendanceDays: 0.5,
  beIssuedTotal: 9860.5,
  paidInTotal: '8123.40',
  sendTime: occasion.time,
});

const approval: About = occasion => ({
  taskId: `task-${occasion.number}`,
  applicantId: 'person-0-1',
  applicantName: colleague(occasion),
  activityId: `activity-${occasion.number}`,
  instanceId: `instance-${occasion.number}`,
  definitionId: `definition-${occasion.number % workflows.length}`,
  version: 1,
  noticeType: 0,
  workflowName: pick(workflows, occasion.number),
  noticeTime: occasion.time,
  starTime: occasion.time,
  commentUserName: colleague(occasion),
  commentTime: occasion.time,
  instanceStatues: '审批中',
  isRestart: false,
});

const toDo = ({ number, user, time }: Occasion, title: string) => ({
  id: `todo-${user.phone.slice(-2)}-${number}`,
  title,
  startedAt: time,
  endAt: daysAgo(-2, '18:00'),
  degreeType: number % 4,
  creationTime: time,
  businessData: null,
});

/** Half of the work to-dos are approvals. The others are about the attendance of the day on which they were sent. */
const workToDo: About = occasion => {
  const { number, user, organisation, time } = occasion;
  if (number % 4 >= 2)
    return toDo(occasion, `${Number(time.slice(5, 7))}-${Number(time.slice(8, 10))}日考勤异常`);
  return {
    ...toDo(occasion, '采购申请待您审批'),
    businessData: JSON.stringify({
      instanceId: `instance-${number}`,
      taskId: `task-${number}`,
      userId: user.id,
      tantenId: organisation?.id,
      activityId: `activity-${number}`,
    }),
  };
};

const chores = ['更新岗位技能矩阵', '整理本月设备点检记录', '核对备件库存', '提交班组周报'];
const personalToDo: About = occasion => toDo(occasion, pick(chores, occasion.number));

const machine = (status: string): About => {
  return ({ number, time }) => ({
    machineName: pick(['一号门考勤机', '食堂考勤机'], number),
    status,
    notifyTime: time,
  });
};

const subscription: About = ({ number, time }) => ({
  editionName: '专业版',
  openDate: daysAgo(300).slice(0, 10),
  endDate: daysAgo(-65).slice(0, 10),
  notifyTime: time,
  changeTime: time,
  changeObject: '用户数',
  orderType: '续费',
  orderNo: `DD${day(time)}${number}`,
  creationTime: time,
  usableUserCount: 200,
  usedUserCount: 186,
  usableSmsCount: 95,
  usableReceiveCluesCount: 12,
  thresholdValue: 100,
  remark: '如有疑问请联系客户经理',
});

const warning = (businessData: About): About => {
  return occasion => ({
    id: `warning-${occasion.number}`,
    warmingNo: `YJ${String(occasion.number).padStart(5, '0')}`,
    warningModel: 1,
    warningModelText: '业务预警',
    noticeTime: occasion.time,
    businessData: businessData(occasion),
  });
};

const event = (fromName: string, letters: string, eventName: string, content: string) =>
  warning(({ number, time }) => ({
    fromName,
    orderNo: `${letters}${day(time)}${number}`,
    eventName,
    baseAgs: '3 天',
    warningAgs: '5 天',
    content,
  }));

const stock = warning(({ number }) => ({
  productName: pick(products, number),
  wareHoursName: '原料仓',
  baseAgs: '200',
  warningAgs: '46',
  warehouseWarmingStock: '低于安全库存',
  productSkuCode: `SKU${1000 + number}`,
  specification: '标准件',
}));

/** Always about the same record of the sample firm, so that the names fit when it opens. */
const comment = (record: string): About => {
  return occasion => ({
    id: `comment-${occasion.number}`,
    noticeTime: occasion.time,
    businessData: {
      id: `${record}-3`,
      customerName: '南京金鼎重工有限公司',
      recordCreationTime: daysAgo(9),
      senderName: colleague(occasion),
      sendTime: occasion.time,
      noticeContent: '客户对报价有疑问，已约下周一再谈。',
    },
  });
};

/** Every kind of notice: its module, its name, its title, and what its payload says. */
export const notices: [module: string, name: string, title: string, about: About][] = [
  ['OA', 'WorkerToDoNoticeName', '工作待办', workToDo],
  ['OA', 'PersonalToDoNoticeName', '个人待办', personalToDo],
  ['BPM', 'WorkflowApproveNotification', '待审批提醒', approval],
  ['BPM', 'WorkflowApproveCCNotification', '审批抄送', approval],
  ['BPM', 'WorkflowApproveCommentNotification', '审批评论', approval],
  ['BPM', 'WorkflowApproveWarmingNotification', '审批预警', approval],
  ['HCM', 'Interview', '面试通知', interview],
  ['HCM', 'AttendanceConfirmNotification', '考勤确认', confirmation],
  ['HCM', 'SalaryConfirmNotification', '工资确认', confirmation],
  ['HCM', 'AttendanceMachineOnline', '考勤机上线', machine('上线')],
  ['HCM', 'AttendanceMachineOffline', '考勤机离线', machine('离线')],
  ['WMS', 'WarehouseWarningNotification', '库存预警', stock],
  [
    'WMS',
    'EventWarningNotification',
    '仓储事件预警',
    event('其他入库单', 'QTRK', '单据驳回', '入库单被驳回，请修改后重新提交'),
  ],
  [
    'WMS',
    'TimeOutWarningNotification',
    '单据超时预警',
    event('采购入库单', 'CGRK', '超时', '入库单超过 3 天未审核'),
  ],
  ['CRM', 'CRMVisitRecordNotification', '拜访记录评论', comment('visit')],
  ['CRM', 'CRMFollowUpLogNotification', '跟进记录评论', comment('follow-up')],
  [
    'CRM',
    'CRMEventWarningNotification',
    '客户事件预警',
    event('客户', 'KH', '即将掉入公海', '客户 5 天未跟进'),
  ],
  [
    'OMS',
    'OmsEventWarningNotification',
    '订单事件预警',
    event('销售订单', 'XSDD', '交期临近', '订单交期不足 3 天，尚未出库'),
  ],
  [
    'SCM',
    'SCMEventWarningNotification',
    '采购事件预警',
    event('采购订单', 'CGDD', '到货延期', '供应商未按期到货'),
  ],
  [
    'PDC',
    'PDCEventWarningNotification',
    '产品事件预警',
    event('产品 BOM', 'BOM', '版本变更', 'BOM 已升版，请核对在制工单'),
  ],
  ['Basic', 'CreateTenant', '开通通知', subscription],
  ['Basic', 'ExpireRemindTenant', '到期提醒', subscription],
  ['Basic', 'RestoreTenant', '恢复通知', subscription],
  ['Basic', 'ForceShutdownTenant', '强制停机通知', subscription],
  ['Basic', 'ChangeTenant', '变更通知', subscription],
  ['Basic', 'StopTenant', '停机通知', subscription],
  ['Basic', 'UserOrder', '订单通知', subscription],
  ['Basic', 'TenantSmsWarning', '短信余额预警', subscription],
  ['Basic', 'ReceiveClueWarning', '线索余额预警', subscription],
  ['Basic', 'TenantUserWarning', '用户数预警', subscription],
];
