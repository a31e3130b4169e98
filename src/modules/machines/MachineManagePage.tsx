import { perform } from '#/kit/actions/Action';
import { usePageRecord } from '#/kit/list/usePageLists';
import { LoadedScroll } from '#/kit/load/LoadedScroll';
import { useLoad } from '#/kit/load/useLoad';
import { ScanCodePage } from '#/modules/scan';
import { push } from '#/stack';
import { PlusIcon } from '#/ui/icons';
import { chooseAction } from '#/ui/overlays/overlays';
import { Screen } from '#/ui/page/Screen';
import { MenuRow } from '#/ui/rows/MenuRow';
import { AttendanceMachineIcon } from './icons';
import {
  CmdManagePage,
  MachineSettingsPage,
  MembersManagePage,
  ModianActivatePage,
  type OfTenant,
} from './pages';
import type { AttendanceMachinesListResponseModel } from './records/machines';
import { deleteMachine, loadMachines } from './requests';
import { abilityTexts } from './rules/machine';

const add = () =>
  chooseAction<unknown>('新增考勤机', [
    { label: '扫描二维码', run: () => push(ScanCodePage, { pageTag: 'machine_page' }) },
    { label: '激活魔点设备', run: () => push(ModianActivatePage, {}) },
  ]);

export default function MachineManagePage({ tenantId }: OfTenant) {
  const machines = useLoad(loadMachines, { refreshOn: ['machine_manage', 'option_machine_employee'] });
  usePageRecord(machines.reread);

  function openMenu(machine: AttendanceMachinesListResponseModel) {
    const { id, machineName } = machine;
    const members = {
      attendanceMachineId: id,
      tenantId,
      machineName: machineName ?? '',
      ...abilityTexts(machine),
    };
    async function remove() {
      await perform({ label: '删除考勤机', send: () => deleteMachine(id), done: '删除成功' });
      await machines.reread();
    }
    return chooseAction('考勤机管理', [
      { label: '成员管理', run: () => push(MembersManagePage, members) },
      { label: '指令管理', run: () => push(CmdManagePage, { machineId: id }) },
      { label: '考勤机设置', run: () => push(MachineSettingsPage, { machineId: id, tenantId }) },
      { label: '删除考勤机', isDangerous: true, run: remove },
    ]);
  }

  return (
    <Screen title="考勤机管理">
      <div className="mx-12 my-10 shrink-0 overflow-hidden rounded-8 text-brand shadow-card">
        <MenuRow icon={<PlusIcon className="size-22" />} title="新增考勤机" onClick={add} />
      </div>
      <LoadedScroll of={machines}>
        {all => (
          <div className="mx-12 mb-20 overflow-hidden rounded-8 shadow-card">
            {all.map(machine => (
              <MenuRow
                key={machine.id}
                icon={<AttendanceMachineIcon className="size-22 shrink-0 text-brand" />}
                title={machine.machineName}
                onClick={() => openMenu(machine)}
              >
                {machine.userCount}人
              </MenuRow>
            ))}
          </div>
        )}
      </LoadedScroll>
    </Screen>
  );
}
