import type { ReactNode } from 'react';
import { Loaded } from '#/kit/load/Loaded';
import { useLoad } from '#/kit/load/useLoad';
import type { DepartmentScopeResponseModel as Department } from '#/records/departments';
import { type Page, pauseTaps, usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { CloseIcon, ForwardIcon } from '#/ui/icons';
import { Tick } from '#/ui/inputs/Tick';
import { BottomBar } from '#/ui/page/BottomBar';
import { Empty } from '#/ui/page/Empty';
import { Screen } from '#/ui/page/Screen';
import { Breadcrumb } from './Breadcrumb';
import { loadDepartmentsInScope } from './requests';
import { subDepartments, topDepartments } from './rules/departmentTree';

/** A picker that walks through the departments that the user may see, one level at a time. */
export function departmentPicker<Result>(
  title: string,
  Levels: (props: { all: readonly Department[] }) => ReactNode,
): Page<{}, Result> {
  return function DepartmentPicker() {
    const departments = useLoad(loadDepartmentsInScope, { noReason: '加载部门数据失败' });
    return (
      <Screen title={title}>
        <Loaded of={departments}>{all => <Levels all={all} />}</Loaded>
      </Screen>
    );
  };
}

export const DepartmentTrail = ({
  trail,
  onBackTo,
}: {
  trail: readonly Department[];
  onBackTo(length: number): void;
}) => <Breadcrumb crumbs={[{ id: null, displayName: '全部部门' }, ...trail]} onBackTo={onBackTo} />;

interface DepartmentLevelProps {
  all: readonly Department[];
  /** Without it, the top level is shown. */
  parent?: Department;
  /** Without it, the rows have no tick. */
  chosen?: readonly Department[];
  onTap(department: Department): void;
  onEnter(department: Department): void;
}

export function DepartmentLevel({ all, parent, chosen, onTap, onEnter }: DepartmentLevelProps) {
  const level = parent ? subDepartments(all, parent) : topDepartments(all);
  return (
    <div key={parent?.id} className="min-h-0 flex-1 overflow-y-auto">
      {level.length === 0 && <Empty text="暂无部门数据" />}
      {level.map((department, index) => (
        <div key={department.id ?? index} className="mx-12 mb-10 flex rounded-8 bg-card shadow-card">
          <button
            aria-pressed={chosen?.includes(department)}
            disabled={department.id === null}
            className="pressable flex min-w-0 flex-1 items-center gap-12 p-14 text-left text-15"
            onClick={() => onTap(department)}
          >
            {chosen && <Tick isOn={chosen.includes(department)} />}
            {department.displayName}
          </button>
          {subDepartments(all, department).length > 0 && (
            <button
              className="pressable flex shrink-0 items-center px-14 text-14 text-brand"
              onClick={() => onEnter(department)}
            >
              下级
              <ForwardIcon className="size-16" />
            </button>
          )}
        </div>
      ))}
    </div>
  );
}

interface ChosenPanelProps<One> {
  title: string;
  /** Stands behind the number: 个 or 人. */
  unit: string;
  chosen: readonly One[];
  nameOf(one: One): string;
  onRemove(one: One): void;
  onConfirm(): void;
}

/** What is chosen so far, above the buttons of the picker. */
export function ChosenPanel<One extends { id: string | null }>({
  title,
  unit,
  chosen,
  nameOf,
  onRemove,
  onConfirm,
}: ChosenPanelProps<One>) {
  const { close } = usePage();
  return (
    <>
      {chosen.length > 0 && (
        <details className="group shrink-0 bg-card px-15 text-14">
          <summary className="flex h-44 items-center gap-8">
            {title}
            <span className="flex-1 text-brand">{chosen.length + unit}</span>
            <ForwardIcon className="size-16 rotate-90 text-faint transition-transform group-open:-rotate-90" />
          </summary>
          <div className="flex max-h-200 flex-wrap gap-8 overflow-y-auto pb-8">
            {chosen.map(one => (
              <button
                key={one.id}
                aria-label={`移除${nameOf(one)}`}
                className="pressable flex h-44 max-w-full items-center gap-6 rounded-8 bg-brand-soft px-12 text-brand"
                onClick={() => {
                  pauseTaps(); // the next name moves under the finger
                  onRemove(one);
                }}
              >
                <span className="truncate">{nameOf(one)}</span>
                <CloseIcon className="size-14 shrink-0 text-danger" />
              </button>
            ))}
          </div>
        </details>
      )}
      <BottomBar>
        <Button quiet onClick={() => close()}>
          取消
        </Button>
        <Button disabled={chosen.length === 0} onClick={onConfirm}>
          确定选择
        </Button>
      </BottomBar>
    </>
  );
}
