import { showDateTime } from '#/core/format/dates';
import { toast } from '#/core/notices';
import { XEvent } from '#/core/XEvent';
import { closeIfUnknown, sendChange } from '#/kit/actions/sendChange';
import { usePageRecord } from '#/kit/list/usePageLists';
import { Loaded } from '#/kit/load/Loaded';
import { useLoad } from '#/kit/load/useLoad';
import { EmployeeSheet } from '#/modules/machines/EmployeeSheet';
import type { OfTenant } from '#/modules/machines/pages';
import { loadMachineMember, removeMachineMember, syncMachineMember } from '#/modules/machines/requests';
import { ValueRows } from '#/modules/machines/ValueRows';
import { usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { BottomBar } from '#/ui/page/BottomBar';
import { Screen } from '#/ui/page/Screen';

type Args = OfTenant & { attendanceMachineId: string; employeeFeatureId: string };

export default function MembersDetailsPage({ attendanceMachineId, employeeFeatureId, tenantId }: Args) {
  const { close } = usePage();
  const ids = { attendanceMachineId, employeeFeatureId };
  const found = useLoad(signal => loadMachineMember(ids, signal));
  usePageRecord(found.reread);

  async function sync() {
    await sendChange(syncMachineMember(ids));
    toast('同步已提交');
    close();
  }

  async function remove() {
    await closeIfUnknown(sendChange(removeMachineMember(ids)), close);
    toast('操作成功');
    XEvent.post('option_machine_employee');
    close();
  }

  return (
    <Screen title="成员详情">
      <div className="flex min-h-0 flex-1 flex-col">
        <Loaded of={found}>
          {member => (
            <EmployeeSheet employee={member} tenantId={tenantId}>
              <ValueRows
                rows={[
                  ['考勤组', member.attendanceGroupDisplayName],
                  ['考勤机名称', member.machineName],
                  ['特征数据', member.featureText],
                  ['创建时间', showDateTime(member.creationTime)],
                  ['同步状态', member.syncStatusText],
                  ['同步时间', showDateTime(member.syncTime)],
                ]}
              />
            </EmployeeSheet>
          )}
        </Loaded>
      </div>
      <BottomBar>
        <Button onClick={sync}>特征同步</Button>
        <Button isDangerous onClick={remove}>
          删除成员
        </Button>
      </BottomBar>
    </Screen>
  );
}
