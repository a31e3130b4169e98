import { useState } from 'react';
import type { DepartmentScopeResponseModel as Department } from '#/records/departments';
import { usePage } from '#/stack';
import { ChosenPanel, DepartmentLevel, DepartmentTrail, departmentPicker } from './departmentPicker';
import { afterDepartmentTap, withAllBelow } from './rules/departmentTree';

type Departments = readonly Department[];

function ticksOfDepartments<Result>(
  afterTap: (all: Departments, chosen: Departments, tapped: Department) => Departments,
  answerOf: (chosen: Departments) => Result,
) {
  return departmentPicker<Result>('选择部门', function Levels({ all }) {
    const { close } = usePage<Result>();
    const [entered, setEntered] = useState<Departments>([]);
    const [chosen, setChosen] = useState<Departments>([]);

    function enter(department: Department) {
      setEntered([...entered, department]);
      if (chosen.includes(department)) setChosen(withAllBelow(all, chosen, department));
    }

    return (
      <>
        <DepartmentTrail trail={entered} onBackTo={length => setEntered(entered.slice(0, length))} />
        <DepartmentLevel
          all={all}
          parent={entered.at(-1)}
          chosen={chosen}
          onTap={tapped => setChosen(afterTap(all, chosen, tapped))}
          onEnter={enter}
        />
        <ChosenPanel
          title="已选部门"
          unit="个"
          chosen={chosen}
          nameOf={({ displayName }) => displayName ?? ''}
          onRemove={removed => setChosen(chosen.filter(one => one !== removed))}
          onConfirm={() => close(answerOf(chosen))}
        />
      </>
    );
  });
}

/** Answers the department that was tapped. */
export const SelectDepartmentPage = ticksOfDepartments(
  (_all, chosen, tapped) => (chosen.includes(tapped) ? chosen.filter(one => one !== tapped) : [tapped]),
  chosen => chosen[0]!,
);

export const SelectDepartmentsPage = ticksOfDepartments(afterDepartmentTap, chosen => chosen);
