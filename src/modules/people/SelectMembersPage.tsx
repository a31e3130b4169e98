import { useState } from 'react';
import { VList } from 'virtua';
import { Loaded } from '#/kit/load/Loaded';
import { useLoad } from '#/kit/load/useLoad';
import type { DepartmentScopeResponseModel as Department } from '#/records/departments';
import { usePage } from '#/stack';
import { Tick } from '#/ui/inputs/Tick';
import { Empty } from '#/ui/page/Empty';
import { ChosenPanel, DepartmentLevel, DepartmentTrail, departmentPicker } from './departmentPicker';
import type { OuMember } from './records/departmentMembers';
import { loadDepartmentMembers } from './requests';

const nameOf = ({ name }: OuMember) => name ?? '未知用户';

export default departmentPicker<readonly OuMember[]>('选择人员', function Levels({ all }) {
  const { close } = usePage<readonly OuMember[]>();
  const [entered, setEntered] = useState<readonly Department[]>([]);
  /** The department whose members are shown. */
  const [opened, setOpened] = useState<Department>();
  const [chosen, setChosen] = useState<readonly OuMember[]>([]);
  const isChosen = ({ id }: OuMember) => chosen.some(one => one.id === id);
  const toggle = (member: OuMember) =>
    setChosen(isChosen(member) ? chosen.filter(({ id }) => id !== member.id) : [...chosen, member]);

  function backTo(length: number) {
    setEntered(entered.slice(0, length));
    setOpened(undefined);
  }

  return (
    <>
      <DepartmentTrail trail={opened ? [...entered, opened] : entered} onBackTo={backTo} />
      {opened ? (
        <Members departmentId={opened.id ?? ''} isChosen={isChosen} onTap={toggle} />
      ) : (
        <DepartmentLevel
          all={all}
          parent={entered.at(-1)}
          onTap={setOpened}
          onEnter={department => setEntered([...entered, department])}
        />
      )}
      <ChosenPanel
        title="已选人员"
        unit="人"
        chosen={chosen}
        nameOf={nameOf}
        onRemove={toggle}
        onConfirm={() => close(chosen)}
      />
    </>
  );
});

interface MembersProps {
  departmentId: string;
  isChosen(member: OuMember): boolean;
  onTap(member: OuMember): void;
}

function Members({ departmentId, isChosen, onTap }: MembersProps) {
  const members = useLoad(signal => loadDepartmentMembers(departmentId, signal), {
    of: [departmentId],
    noReason: '加载成员数据失败',
  });
  const row = (member: OuMember) => (
    <div className="px-12 pb-10">
      <button
        aria-pressed={isChosen(member)}
        disabled={member.id === null}
        className="pressable flex w-full items-center gap-12 rounded-8 bg-card px-14 py-10 text-left text-15 shadow-card"
        onClick={() => onTap(member)}
      >
        <Tick isOn={isChosen(member)} />
        <span
          aria-hidden
          className="grid size-36 shrink-0 place-items-center rounded-full bg-brand-soft text-brand"
        >
          {[...(member.name ?? '')][0] ?? '?'}
        </span>
        <span className="min-w-0">
          {nameOf(member)}
          <span className="block truncate text-12 text-faint">{member.userName}</span>
        </span>
      </button>
    </div>
  );
  // Only those on the screen are drawn: a department can have thousands of people.
  return (
    <div className="flex min-h-0 flex-1 flex-col">
      <Loaded of={members}>
        {({ items }) =>
          items.length ? (
            <VList className="takes-taps min-h-0 flex-1" data={items}>
              {row}
            </VList>
          ) : (
            <Empty text="该部门暂无成员" />
          )
        }
      </Loaded>
    </div>
  );
}
