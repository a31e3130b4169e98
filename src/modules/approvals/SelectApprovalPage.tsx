import { useState } from 'react';
import { AccountManager } from '#/core/AccountManager';
import { showDateTime } from '#/core/dates';
import { XHttp } from '#/core/XHttp';
import type { ListDefinition } from '#/kit/list/definition';
import { ChoiceTab } from '#/kit/list/PickerPage';
import { recordCard } from '#/kit/list/recordCard';
import { required } from '#/records/codec';
import { type Page, usePage } from '#/stack';
import { BottomBar, Button, Screen } from '#/ui/basics';
import { VipTabBarView } from '#/ui/form/VipTabBarView';
import {
  type AttendanceTripLisItem,
  AttendanceTripListNoauthResponseModel,
} from './records/AttendanceTripListNoauthResponseModel';
import { type GooutListItem, GooutListNoauthResponseModel } from './records/GooutListNoauthResponseModel';

/** An approval that a form is linked to; all three are empty when none was chosen. */
export interface ApprovalLink {
  correlationId: string;
  correlationName: string;
  instanceId: string;
}

interface Approval {
  id: string | null;
  userName: string | null;
  instanceId: string | null;
  /** 出差 or 外出. */
  kind: string;
}

const applicant = () => AccountManager.state.userInfo?.userDto.id ?? '';
const ask = { workflowBusiness: 1 };

const applicantOf = ({ userName }: Approval) => `申请人：${userName ?? '--'}`;
const duration = (row: { totalTimeText: string | null; vacationUnitTypeText: string | null }) =>
  `${row.totalTimeText ?? '--'}${row.vacationUnitTypeText ?? '--'}`;

const trips: ListDefinition<AttendanceTripLisItem & Approval> = {
  title: '出差记录',
  search: { hint: '请输入出差事由搜索', name: 'description' },
  keyOf: row => row.id!,
  async load({ body, signal }) {
    const { items } = await XHttp.postJson(
      '/api/attendanceTrip/list-noauth',
      { ...body, ...ask, filterType: 1, checkList: [{ userId: applicant() }] },
      { as: required(AttendanceTripListNoauthResponseModel), signal },
    );
    return { items: items.map(row => ({ ...row, kind: '出差' })) };
  },
  Card: recordCard<AttendanceTripLisItem & Approval>({
    title: applicantOf,
    fields: [
      ['创建时间', 'createTime', showDateTime],
      ['出差时长', duration],
      ['同行人员', 'peerPersonnel'],
      ['出差事由', 'description'],
    ],
  }),
};

const outings: ListDefinition<GooutListItem & Approval> = {
  title: '外出记录',
  search: { hint: '请输入外出事由搜索', name: 'reason' },
  keyOf: row => row.id!,
  async load({ body, signal }) {
    const { items } = await XHttp.postJson(
      '/api/goout/list-noauth',
      { ...body, ...ask, userIds: [applicant()] },
      { as: required(GooutListNoauthResponseModel), signal },
    );
    return { items: items.map(row => ({ ...row, kind: '外出' })) };
  },
  Card: recordCard<GooutListItem & Approval>({
    title: applicantOf,
    fields: [
      ['创建时间', 'creationTime', showDateTime],
      ['外出时长', duration],
      ['外出事由', row => (typeof row.reason === 'string' ? row.reason : null)],
    ],
  }),
};

/** `correlationType` 1 offers going out only, 2 business trips only. One record is marked at most, in whichever tab. */
const SelectApprovalPage: Page<{ correlationType?: number }, ApprovalLink> = ({ correlationType }) => {
  const { close } = usePage<ApprovalLink>();
  const [chosen, setChosen] = useState<Approval>();
  const choice = { args: {}, chosen: chosen?.id ?? undefined, onChoose: (row?: Approval) => setChosen(row) };

  const tripTab = { title: '出差记录', content: <ChoiceTab definition={trips} {...choice} /> };
  const outingTab = { title: '外出记录', content: <ChoiceTab definition={outings} {...choice} /> };
  const only = { 1: outingTab, 2: tripTab }[correlationType ?? 0];

  return (
    <Screen title={only?.title ?? '选择出差/外出记录'}>
      {only?.content ?? <VipTabBarView tabs={[tripTab, outingTab]} />}
      <BottomBar>
        <span className="self-center whitespace-nowrap text-soft">已选 ({chosen ? 1 : 0})</span>
        <Button onClick={() => close(linkTo(chosen))}>确定</Button>
      </BottomBar>
    </Screen>
  );
};

export function linkTo(approval: Approval | undefined): ApprovalLink {
  if (!approval) return { correlationId: '', correlationName: '', instanceId: '' };
  const { id, userName, instanceId, kind } = approval;
  return {
    correlationId: id ?? '',
    correlationName: `${userName ? `${userName}的` : ''}${kind}审批`,
    instanceId: instanceId ?? '',
  };
}

export default SelectApprovalPage;
