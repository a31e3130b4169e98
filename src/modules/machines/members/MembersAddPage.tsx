import { useState } from 'react';
import { toast } from '#/core/notices';
import { XEvent } from '#/core/XEvent';
import { closeIfUnknown, sendChange } from '#/kit/actions/sendChange';
import { type MembersArgs, MembersSelectPage } from '#/modules/machines/pages';
import type { MachineCandidate } from '#/modules/machines/records/candidates';
import { addMachineMembers } from '#/modules/machines/requests';
import { push, usePage } from '#/stack';
import { TextButton } from '#/ui/buttons/TextButton';
import { TwoButtonBar } from '#/ui/form/TwoButtonBar';
import { PlusIcon } from '#/ui/icons';
import { Card } from '#/ui/page/Card';
import { Empty } from '#/ui/page/Empty';
import { Screen } from '#/ui/page/Screen';
import { NameBadge } from '#/ui/people/NameBadge';

export default function MembersAddPage(args: MembersArgs) {
  const { close, back } = usePage();
  const [chosen, setChosen] = useState<readonly MachineCandidate[]>([]);

  async function choose() {
    setChosen((await push(MembersSelectPage, { ...args, chosen })) ?? chosen);
  }

  async function save() {
    if (!chosen.length) return toast('请添加成员');
    const ids = chosen.map(({ id }) => id ?? '');
    await closeIfUnknown(sendChange(addMachineMembers(args.attendanceMachineId, ids)), close);
    toast('添加成功');
    XEvent.post('option_machine_employee');
    XEvent.post('machine_manage');
    close();
  }

  return (
    <Screen title="新增成员">
      <div className="pt-10">
        <Card>
          <h2 className="text-16">{args.machineName}</h2>
          <p className="mt-4 text-12 text-faint">{args.supportedFeatures}</p>
        </Card>
      </div>
      <div className="mx-12 mb-10 flex min-h-0 flex-1 flex-col rounded-8 bg-white shadow-card">
        <div className="flex-1 overflow-y-auto p-8">
          {chosen.length === 0 && <Empty text="暂无成员" />}
          <ul className="grid grid-cols-3 gap-8">
            {chosen.map(({ userName }, index) => (
              <li key={index} className="flex flex-col items-center gap-6 py-14 text-13">
                <NameBadge name={userName} size={36} />
                <span className="max-w-full truncate">{userName}</span>
              </li>
            ))}
          </ul>
        </div>
        <div className="grid border-line border-t py-2 *:justify-center">
          <TextButton onClick={choose}>
            <PlusIcon />
            添加
          </TextButton>
        </div>
      </div>
      <TwoButtonBar left="取消" onLeft={back} right="保存" onRight={save} />
    </Screen>
  );
}
