import { useState } from 'react';
import { showDateTime } from '#/core/format/dates';
import { signedInUser } from '#/core/session/signedInUser';
import type { ListDefinition } from '#/kit/list/definition';
import { ChoiceTab } from '#/kit/list/PickerPage';
import { recordCard } from '#/kit/list/recordCard';
import { pagedRows } from '#/kit/list/serverRows';
import { type Page, usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { BottomBar } from '#/ui/page/BottomBar';
import { Screen } from '#/ui/page/Screen';
import { TabPages } from '#/ui/page/TabPages';
import { AttendanceTripLisItem } from './records/AttendanceTripListNoauthResponseModel';
import { GooutListItem } from './records/outingApprovals';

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
}

const applicant = () => signedInUser().userId ?? '';

const applicantOf = ({ userName }: Approval) => `申请人：${userName ?? '--'}`;
const duration = (row: { totalTimeText: string | null; vacationUnitTypeText: string | null }) =>
  `${row.totalTimeText ?? '--'}${row.vacationUnitTypeText ?? '--'}`;

const trips: ListDefinition<AttendanceTripLisItem> = {
  title: '出差记录',
  search: { hint: '请输入出差事由搜索', name: 'description' },
  load: pagedRows('/api/attendanceTrip/list-noauth', AttendanceTripLisItem, () => ({
    workflowBusiness: 1,
    filterType: 1,
    checkList: [{ userId: applicant() }],
  })),
  Card: recordCard<AttendanceTripLisItem>({
    title: applicantOf,
    fields: [
      ['创建时间', 'createTime', showDateTime],
      ['出差时长', duration],
      ['同行人员', 'peerPersonnel'],
      ['出差事由', 'description'],
    ],
  }),
};

const outings: ListDefinition<GooutListItem> = {
  title: '外出记录',
  search: { hint: '请输入外出事由搜索', name: 'reason' },
  load: pagedRows('/api/goout/list-noauth', GooutListItem, () => ({
    workflowBusiness: 1,
    userIds: [applicant()],
  })),
  Card: recordCard<GooutListItem>({
    title: applicantOf,
    fields: [
      ['创建时间', 'creationTime', showDateTime],
      ['外出时长', duration],
      ['外出事由', row => (typeof row.reason === 'string' ? row.reason : null)],
    ],
  }),
};

/** `correlationType` 1 offers going out only, 2 business trips only. Only one record can be marked in both tabs. */
const SelectApprovalPage: Page<{ correlationType?: number }, ApprovalLink> = ({ correlationType }) => {
  const { close } = usePage<ApprovalLink>();
  const [link, setLink] = useState(noLink);
  const tab = <Row extends Approval>(kind: string, definition: ListDefinition<Row>) => ({
    title: `${kind}记录`,
    content: (
      <ChoiceTab
        definition={definition}
        args={{}}
        chosen={[link.correlationId]}
        onChoose={(row, isChosen) => setLink(isChosen ? linkTo(row, kind) : noLink)}
      />
    ),
  });
  const tripTab = tab('出差', trips);
  const outingTab = tab('外出', outings);
  const only = { 1: outingTab, 2: tripTab }[correlationType ?? 0];

  return (
    <Screen title={only?.title ?? '选择出差/外出记录'}>
      {only?.content ?? <TabPages tabs={[tripTab, outingTab]} />}
      <BottomBar>
        <span className="self-center whitespace-nowrap text-soft">已选 ({link === noLink ? 0 : 1})</span>
        <Button onClick={() => close(link)}>确定</Button>
      </BottomBar>
    </Screen>
  );
};

const noLink: ApprovalLink = { correlationId: '', correlationName: '', instanceId: '' };

/** `kind` is 出差 or 外出. */
function linkTo({ id, userName, instanceId }: Approval, kind: string): ApprovalLink {
  return {
    correlationId: id ?? '',
    correlationName: `${userName ? `${userName}的` : ''}${kind}审批`,
    instanceId: instanceId ?? '',
  };
}

export default SelectApprovalPage;
