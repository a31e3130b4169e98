import { listPage } from '#/kit/list/ListPage';
import { pagedRows } from '#/kit/list/serverRows';
import { stateFilter } from '#/kit/status/states';
import { customerMapButton } from '#/modules/customers/home/mapButton';
import {
  FollowRecordAddPage,
  type RolePerson,
  SelectRoleGroupsPage,
  VisitRecordAddPage,
} from '#/modules/customers/pages';
import { push } from '#/stack';
import { callsOfOwner, followUpsOfOwner, noCallFilter, visitsOfOwner } from './activityTabs';
import {
  CallRecordDetailResponseModel as Call,
  FollowuplogDetailResponseModel as FollowUp,
  VisitrecordDetailResponseModel as Visit,
} from './records/activities';

const search = { hint: '请输入客户名称', name: 'customerName' };
const created = { kind: 'period', label: '创建时间', what: '创建', pair: 'timeDate' } as const;

export const FollowRecordPage = listPage<FollowUp>({
  ...followUpsOfOwner,
  search,
  filters: {
    content: { kind: 'text', label: '跟进内容', hint: '请输入跟进内容' },
    followUpWay: stateFilter('跟进方式', 'CRM.Opportunity.FollowUpWayEnum'),
    followed: {
      kind: 'period',
      label: '跟进时间',
      what: '跟进',
      pair: 'followUpDate',
      ends: ['startFollowUpTime', 'endFollowUpTime'],
    },
    created: { ...created, ends: ['startCreationTime', 'endCreationTime'] },
  },
  load: pagedRows('/api/followuplog/list', FollowUp),
  create: { label: '新建', open: () => push(FollowRecordAddPage, {}) },
  corner: customerMapButton({}),
});

export const VisitRecordPage = listPage<Visit>({
  ...visitsOfOwner,
  search,
  filters: {
    visitContent: { kind: 'text', label: '拜访内容', hint: '请输入拜访内容' },
    createName: { kind: 'text', label: '创建人', hint: '请输入创建人' },
    visited: {
      kind: 'period',
      label: '拜访时间',
      what: '拜访',
      pair: 'visitDate',
      ends: ['visitDateTimeStart', 'visitDateTimeEnd'],
    },
    created: { ...created, ends: ['creationTimeStart', 'creationTimeEnd'] },
  },
  load: pagedRows('/api/visitrecord/page', Visit),
  create: { label: '新建', open: () => push(VisitRecordAddPage, {}) },
  corner: customerMapButton({}),
});

export const CallRecordPage = listPage<Call>({
  ...callsOfOwner,
  search: { hint: '请输入电话号码', name: 'callNumer' },
  filters: {
    callName: { kind: 'text', label: '通话对象', hint: '请输入通话对象' },
    customName: { kind: 'text', label: '所属客户', hint: '请输入所属客户' },
    callType: stateFilter('通话对象类型', 'CRM.Opportunity.CallTypeEnum'),
    userId: {
      kind: 'picked',
      label: '发起通话人',
      pick: (chosen: readonly RolePerson[]) =>
        push(SelectRoleGroupsPage, { title: '发起通话人', multiSelect: true, chosen }),
      nameOf: ({ name }: RolePerson) => name,
      send: ({ id }: RolePerson) => id,
    },
    connectStatus: stateFilter('接通状态', 'CRM.Opportunity.ConnectStatusEnum'),
    length: { kind: 'range', label: '通话时长', unit: '秒', ends: ['startduration', 'endduration'] },
    started: {
      kind: 'period',
      label: '开始拨打时间',
      what: '跟进',
      pair: 'timeData',
      ends: ['startTime', 'endTime'],
    },
  },
  load: pagedRows('/api/callrecord/page', Call, noCallFilter),
});
