import { useState } from 'react';
import { showError } from '#/core/handleError';
import { Loaded } from '#/kit/load/Loaded';
import { useLoad } from '#/kit/load/useLoad';
import type { DepartmentScopeResponseModel as Department } from '#/records/DepartmentScopeResponseModel';
import { usePage } from '#/stack';
import { BottomBar, Button, Empty, Screen, Tick } from '#/ui/basics';
import { CloseIcon, ForwardIcon } from '#/ui/icons';
import { Breadcrumb } from './Breadcrumb';
import { loadDepartmentsInScope } from './requests';
import { subDepartments, topDepartments, withAllBelow } from './rules/departmentTree';

const loadDepartments = (signal: AbortSignal) =>
  loadDepartmentsInScope(signal).catch(error => {
    showError(error, '加载部门数据失败');
    throw error;
  });

/** Shows the departments that the user may see, one level at a time. Answers the one that was tapped. */
export default function SelectDepartmentPage() {
  return (
    <Screen title="选择部门">
      <Loaded of={useLoad(loadDepartments, { quiet: true })}>{all => <Levels all={all} />}</Loaded>
    </Screen>
  );
}

function Levels({ all }: { all: readonly Department[] }) {
  const { close } = usePage<Department>();
  const [entered, setEntered] = useState<readonly Department[]>([]);
  const [chosen, setChosen] = useState<readonly Department[]>([]);
  const parent = entered.at(-1);
  const level = parent ? subDepartments(all, parent) : topDepartments(all);
  const remove = (department: Department) => setChosen(chosen.filter(one => one !== department));

  function enter(department: Department) {
    setEntered([...entered, department]);
    if (chosen.includes(department)) setChosen(withAllBelow(all, chosen, department));
  }

  return (
    <>
      <Breadcrumb
        crumbs={[{ id: null, displayName: '全部部门' }, ...entered]}
        onBackTo={index => setEntered(entered.slice(0, index))}
      />
      <div key={parent?.id} className="min-h-0 flex-1 overflow-y-auto">
        {level.length === 0 && <Empty text="暂无部门数据" />}
        {level.map((department, index) => {
          const isChosen = chosen.includes(department);
          return (
            <div key={department.id ?? index} className="mx-12 mb-10 flex rounded-8 bg-card shadow-card">
              <button
                aria-pressed={isChosen}
                disabled={department.id === null}
                className="pressable flex min-w-0 flex-1 items-center gap-12 p-14 text-left text-15"
                onClick={() => (isChosen ? remove(department) : setChosen([department]))}
              >
                <Tick isOn={isChosen} />
                {department.displayName}
              </button>
              {subDepartments(all, department).length > 0 && (
                <button
                  className="pressable flex shrink-0 items-center px-14 text-14 text-brand"
                  onClick={() => enter(department)}
                >
                  下级
                  <ForwardIcon className="size-16" />
                </button>
              )}
            </div>
          );
        })}
      </div>
      {chosen.length > 0 && <ChosenPanel chosen={chosen} onRemove={remove} />}
      <BottomBar>
        <Button quiet onClick={() => close()}>
          取消
        </Button>
        <Button disabled={chosen.length === 0} onClick={() => close(chosen[0])}>
          确定选择
        </Button>
      </BottomBar>
    </>
  );
}

function ChosenPanel({
  chosen,
  onRemove,
}: {
  chosen: readonly Department[];
  onRemove(one: Department): void;
}) {
  return (
    <details className="group shrink-0 bg-card px-15 text-14">
      <summary className="flex h-44 items-center gap-8">
        已选部门
        <span className="flex-1 text-brand">{chosen.length}个</span>
        <ForwardIcon className="size-16 rotate-90 text-faint transition-transform group-open:-rotate-90" />
      </summary>
      <div className="flex max-h-200 flex-wrap gap-8 overflow-y-auto pb-8">
        {chosen.map(department => (
          <button
            key={department.id}
            aria-label={`移除${department.displayName ?? ''}`}
            className="pressable flex h-44 max-w-full items-center gap-6 rounded-8 bg-brand-soft px-12 text-brand"
            onClick={() => onRemove(department)}
          >
            <span className="truncate">{department.displayName}</span>
            <CloseIcon className="size-14 shrink-0 text-danger" />
          </button>
        ))}
      </div>
    </details>
  );
}
