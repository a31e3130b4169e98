import { useState } from 'react';
import { showDateTime } from '#/core/format/dates';
import { XHttp } from '#/core/http/XHttp';
import { notice, toast } from '#/core/notices';
import { useStore } from '#/core/Store';
import { XEvent } from '#/core/XEvent';
import { sendChange } from '#/kit/actions/sendChange';
import type { ListDefinition } from '#/kit/list/definition';
import { Rows } from '#/kit/list/Rows';
import { useList } from '#/kit/list/useList';
import { BatchTickIcon } from '#/modules/machines/icons';
import { MembersAddPage, type MembersArgs, MembersDetailsPage } from '#/modules/machines/pages';
import { FeatureMachineEmployeeResponseModel, type MachineMember } from '#/modules/machines/records/members';
import { removeMachineMembers } from '#/modules/machines/requests';
import { required } from '#/records/codec';
import { pauseTaps, push } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { IconButton } from '#/ui/buttons/IconButton';
import { Tick } from '#/ui/inputs/Tick';
import { BottomBar } from '#/ui/page/BottomBar';
import { Card } from '#/ui/page/Card';
import { Screen } from '#/ui/page/Screen';
import { NameBadge } from '#/ui/people/NameBadge';

const MemberCard = ({ row }: { row: MachineMember }) => (
  <>
    <NameBadge name={row.userName} size={36} />
    <div className="grid min-w-0 flex-1 grid-cols-[1fr_auto] items-baseline gap-x-8 gap-y-2 text-12 text-faint">
      <span className="truncate text-15 text-ink">{row.userName}</span>
      <span>{showDateTime(row.creationTime)}</span>
      <span className="truncate">{row.machineName}</span>
      <span className="text-right">{row.syncStatusText}</span>
    </div>
  </>
);

const members: ListDefinition<MachineMember, MembersArgs> = {
  title: '成员管理',
  keyOf: ({ employeeFeatureId }) => employeeFeatureId,
  refreshOn: ['option_machine_employee'],
  load: ({ body, signal }, { attendanceMachineId }) =>
    XHttp.postJson(
      '/api/employee-feature/machine-employee-page',
      { ...body, attendanceMachineId },
      { as: required(FeatureMachineEmployeeResponseModel), signal },
    ),
  Card: MemberCard,
};

export default function MembersManagePage(args: MembersArgs) {
  const [isBatch, setIsBatch] = useState(false);
  const load: typeof members.load = async query => {
    const page = await members.load(query, args);
    if (list.state.loading === 'refresh') endBatch();
    return page;
  };
  const list = useList({ ...members, load }, args, { choosesMany: true, forgetsMarks: 'hidden' });
  const { rows, chosen } = useStore(list);
  const chosenIds = chosen.map(({ employeeFeatureId }) => employeeFeatureId);

  function endBatch() {
    setIsBatch(false);
    list.set({ chosen: [] });
  }

  function leaveBatch() {
    pauseTaps(); // 新增成员 comes under the finger
    endBatch();
  }

  async function removeChosen() {
    if (!chosen.length) return toast('请选择成员');
    await sendChange(removeMachineMembers(args.attendanceMachineId, chosenIds)).catch(error => {
      // The answer was lost, but the list shows that the members are gone.
      if (!list.state.chosen.length) leaveBatch();
      throw error;
    });
    for (const member of chosen) list.remove(member);
    leaveBatch();
    XEvent.post('option_machine_employee');
  }

  const open = ({ attendanceMachineId, employeeFeatureId }: MachineMember) =>
    void push(MembersDetailsPage, { attendanceMachineId, employeeFeatureId, tenantId: args.tenantId });

  return (
    <Screen
      title={isBatch ? '批量删除成员' : '成员管理'}
      action={
        <IconButton
          label="批量删除"
          pressed={isBatch}
          className={`-mr-12 ${isBatch ? 'text-brand' : 'text-soft'}`}
          onClick={() => (rows.length ? setIsBatch(!isBatch) : notice.info('暂无成员数据，请新增成员！'))}
        >
          <BatchTickIcon />
        </IconButton>
      }
    >
      <div className="flex min-h-0 flex-1 flex-col">
        <Rows list={list}>
          {member => (
            <Card
              key={member.employeeFeatureId}
              onClick={() => (isBatch ? list.toggle(member) : open(member))}
            >
              <div className="flex items-center gap-10">
                {isBatch && <Tick isOn={chosenIds.includes(member.employeeFeatureId)} />}
                <MemberCard row={member} />
              </div>
            </Card>
          )}
        </Rows>
      </div>
      <BottomBar>
        {isBatch ? (
          <>
            <Button quiet onClick={leaveBatch}>
              取消
            </Button>
            <Button isDangerous onClick={removeChosen}>
              删除成员
            </Button>
          </>
        ) : (
          <Button onClick={() => push(MembersAddPage, args)}>新增成员</Button>
        )}
      </BottomBar>
    </Screen>
  );
}
