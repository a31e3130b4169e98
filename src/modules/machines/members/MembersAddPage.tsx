import { useState } from 'react';
import { toast } from '#/core/notices';
import { XEvent } from '#/core/XEvent';
import { closeIfUnknown, sendChange } from '#/kit/actions/sendChange';
import { useLeaveQuestion } from '#/kit/form/useLeaveQuestion';
import { type MembersArgs, MembersSelectPage } from '#/modules/machines/pages';
import type { MachineCandidate } from '#/modules/machines/records/candidates';
import { addMachineMembers } from '#/modules/machines/requests';
import { pauseTaps, push, usePage } from '#/stack';
import { TextButton } from '#/ui/buttons/TextButton';
import { TwoButtonBar } from '#/ui/form/TwoButtonBar';
import { useTap } from '#/ui/gestures/useTap';
import { ClearIcon, PlusIcon } from '#/ui/icons';
import { Card } from '#/ui/page/Card';
import { Empty } from '#/ui/page/Empty';
import { Screen } from '#/ui/page/Screen';
import { NameBadge } from '#/ui/people/NameBadge';

export default function MembersAddPage(args: MembersArgs) {
  const { close, back } = usePage();
  const [chosen, setChosen] = useState<readonly MachineCandidate[]>([]);
  const { isBusy, tap: save } = useTap(send);
  useLeaveQuestion(chosen.length > 0, { isSending: isBusy });

  async function choose() {
    setChosen((await push(MembersSelectPage, { ...args, chosen })) ?? chosen);
  }

  function remove(person: MachineCandidate) {
    pauseTaps(); // the next person moves under the finger
    setChosen(chosen.filter(one => one !== person));
  }

  async function send() {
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
            {chosen.map((person, index) => (
              <li key={index}>
                <button
                  aria-label={`移除${person.userName ?? ''}`}
                  className="pressable flex w-full flex-col items-center gap-6 py-14 text-13"
                  onClick={() => remove(person)}
                >
                  <span className="relative">
                    <NameBadge name={person.userName} size={36} />
                    <ClearIcon className="absolute -top-4 -right-4 size-16 rounded-full bg-soft text-card" />
                  </span>
                  <span className="max-w-full truncate">{person.userName}</span>
                </button>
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
