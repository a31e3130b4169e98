import type { ComponentType } from 'react';
import { APIS } from '#/core/config/RequestConfig';
import { XEvent } from '#/core/XEvent';
import { openApprovalForm } from '#/modules/approvals';
import { ClockInHomePage } from '#/modules/attendance';
import { McsPage } from '#/modules/cockpit';
import { CrmHomePage, FollowRecordPage, VisitRecordPage } from '#/modules/customers';
import { InterviewPage } from '#/modules/interviews';
import { OmsWorkbenchPage } from '#/modules/orders';
import { GoOutRegistrationHomePage } from '#/modules/outings';
import { WmsWorkbenchPage } from '#/modules/warehouse';
import { WebPage } from '#/modules/web';
import type { UserInfoResponseModel } from '#/records/userInfo';
import { push } from '#/stack';
import { ClockIcon, CustomerIcon, OrderIcon, WarehouseIcon } from '#/ui/icons';
import {
  ApprovalIcon,
  ChartIcon,
  ExpenseIcon,
  FactoryIcon,
  FollowIcon,
  GaugeIcon,
  InterviewIcon,
  OutingIcon,
  TripIcon,
  VisitIcon,
} from './icons';
import { openProduction } from './openProduction';

export interface Entry {
  title: string;
  Icon: ComponentType<{ className?: string }>;
  colour: string;
  /** Does not wait until the user has been read again. */
  opensAtOnce?: true;
  open(user: UserInfoResponseModel): unknown;
}

export const quickFunctions: readonly Entry[] = [
  {
    title: '打卡',
    Icon: ClockIcon,
    colour: '#4977fc',
    opensAtOnce: true,
    open: user => push(ClockInHomePage, { user }),
  },
  {
    title: '面试',
    Icon: InterviewIcon,
    colour: '#8a6cf0',
    open: ({ userDto: { id, name } }) => push(InterviewPage, { userId: id, userName: String(name ?? '') }),
  },
  {
    title: '考勤统计',
    Icon: ChartIcon,
    colour: '#22a8c9',
    open: user => push(ClockInHomePage, { user, initialIndex: 1 }),
  },
  {
    title: '外出登记',
    Icon: OutingIcon,
    colour: '#31b98e',
    open: () => push(GoOutRegistrationHomePage, {}),
  },
  {
    title: '差旅报销',
    Icon: TripIcon,
    colour: '#f0922e',
    open: user => openApprovalForm('FMS.TravelReimbursement', user),
  },
  {
    title: '日常报销',
    Icon: ExpenseIcon,
    colour: '#e8688f',
    open: user => openApprovalForm('FMS.DailyReimbursement', user),
  },
  { title: '跟进记录', Icon: FollowIcon, colour: '#4977fc', open: () => push(FollowRecordPage, {}) },
  { title: '拜访记录', Icon: VisitIcon, colour: '#31b98e', open: () => push(VisitRecordPage, {}) },
];

/** The one whose waiting tasks are counted. */
export const approvals: Entry = {
  title: '流程审批',
  Icon: ApprovalIcon,
  colour: '#4977fc',
  async open(user) {
    await push(WebPage, { title: '流程审批', url: APIS.BPM_URL, user });
    XEvent.post('refreshTaskCenterCount');
  },
};

export const applications: readonly Entry[] = [
  approvals,
  { title: '客户管理', Icon: CustomerIcon, colour: '#f0922e', open: () => push(CrmHomePage, {}) },
  { title: '订单管理', Icon: OrderIcon, colour: '#e8688f', open: () => push(OmsWorkbenchPage, {}) },
  { title: '仓储管理', Icon: WarehouseIcon, colour: '#31b98e', open: () => push(WmsWorkbenchPage, {}) },
  { title: '生产管理', Icon: FactoryIcon, colour: '#22a8c9', open: openProduction },
  { title: '经营驾驶舱', Icon: GaugeIcon, colour: '#8a6cf0', open: () => push(McsPage, {}) },
];
