import { notice } from '#/core/notices';
import { sendChange } from '#/kit/actions/sendChange';
import { usePageRecord } from '#/kit/list/usePageLists';
import { Loaded } from '#/kit/load/Loaded';
import { useLoad } from '#/kit/load/useLoad';
import { push } from '#/stack';
import { IconButton } from '#/ui/buttons/IconButton';
import { MoreIcon } from '#/ui/icons';
import { chooseAction } from '#/ui/overlays/overlays';
import { Screen } from '#/ui/page/Screen';
import { MenuRow } from '#/ui/rows/MenuRow';
import { CloseWithError } from './CloseWithError';
import { MachineForm } from './MachineForm';
import { CmdManagePage, MembersManagePage, type OfTenant } from './pages';
import { loadMachine, openTerminalDoor, renameMachine } from './requests';
import { abilityRows, abilityTexts, fitsInPath, isDoorTerminal, isModianTerminal } from './rules/machine';
import { TerminalRows } from './terminal/TerminalRows';
import { ValueRows } from './ValueRows';

export default function MachineSettingsPage({ machineId, tenantId }: OfTenant & { machineId?: string }) {
  return fitsInPath(machineId) ? (
    <Settings id={machineId} tenantId={tenantId} />
  ) : (
    <CloseWithError text="考勤机异常" />
  );
}

function Settings({ id, tenantId }: OfTenant & { id: string }) {
  const found = useLoad(signal => loadMachine(id, signal), { refreshOn: ['option_machine_employee'] });
  usePageRecord(found.reread);
  return (
    <Screen title="考勤机设置" action={isDoorTerminal(found.value?.deviceType) && <DoorButton id={id} />}>
      <Loaded of={found}>
        {machine => {
          const machineName = machine.machineName ?? '';
          const isTerminal = isModianTerminal(machine.deviceType);
          const members = { attendanceMachineId: id, tenantId, machineName, ...abilityTexts(machine) };
          return (
            <MachineForm
              picture={machine.modelImage}
              name={machineName}
              save={name => renameMachine(id, name)}
            >
              <div>
                <MenuRow title="考勤机成员" onClick={() => push(MembersManagePage, members)}>
                  {machine.attendanceMachineEmployeeCount}
                </MenuRow>
                {!isTerminal && (
                  <MenuRow title="历史指令" onClick={() => push(CmdManagePage, { machineId: id })}>
                    {machine.attendanceMachineInstructionCount}
                  </MenuRow>
                )}
                <ValueRows
                  rows={[
                    ['设备编号', machine.deviceNo],
                    ['设备型号', machine.deviceName],
                    ['设备类型', machine.deviceType],
                    ['MAC地址', machine.mac],
                    ['所属品牌', machine.manufacturerName],
                  ]}
                />
              </div>
              <div className="mt-10">
                {isTerminal ? (
                  <TerminalRows id={id} deviceType={machine.deviceType} />
                ) : (
                  <ValueRows rows={abilityRows(machine)} />
                )}
              </div>
            </MachineForm>
          );
        }}
      </Loaded>
    </Screen>
  );
}

function DoorButton({ id }: { id: string }) {
  async function unlock() {
    await sendChange(openTerminalDoor(id), '执行中...');
    notice.success('开锁成功');
  }
  return (
    <IconButton
      label="指令操作"
      className="-mr-12"
      onClick={() => chooseAction('指令操作', [{ label: '开锁', run: unlock }])}
    >
      <MoreIcon className="size-22" />
    </IconButton>
  );
}
