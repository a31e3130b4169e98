/*
 * Shows a bar with two buttons, one for people and one for time, and reports a changed scope
 * through onChange. It keeps no scope of its own: the parent passes the current one in and gets a
 * full copy back with one part replaced. Choosing people can take two steps, a menu and then a
 * picker page, and leaving either step changes nothing.
 */
import { type ComponentType, useRef } from 'react';
import { SelectDepartmentsPage, SelectMembersPage } from '#/modules/people';
import { push } from '#/stack';
import { ClockIcon, CustomerIcon, ForwardIcon } from '#/ui/icons';
import { showPopupWindow } from '#/ui/overlays/PopupMenu';
import {
  type CountedPeople,
  type DashboardScope,
  peopleLabels,
  plainPeople,
  SOME_DEPARTMENTS,
  SOME_MEMBERS,
  timeLabels,
} from './rules/dashboardScope';

interface ScopeBarProps {
  scope: DashboardScope;
  offered: readonly number[];
  userId: string;
  onChange(scope: DashboardScope): void;
}

/** Chooses whose figures are shown, and for what time. */
export function ScopeBar({ scope, offered, userId, onChange }: ScopeBarProps) {
  const bar = useRef<HTMLDivElement>(null);
  // The chosen people may carry a label of their own, such as "3个员工", which replaces the general
  // label for that key alone. An empty or missing label falls back to peopleLabels.
  const labelOf = (key: number) => (key === scope.people.key && scope.people.label) || peopleLabels[key]!;

  async function choosePeople() {
    // The menu answers with a position in offered, not with a key, so labels and keys must stay in
    // the same order. Position 0 is a valid choice, hence the test against undefined below.
    const place = await showPopupWindow(
      bar.current!,
      offered.map(labelOf),
      offered.indexOf(scope.people.key),
    );
    const people = place !== undefined && (await pickPeople(offered[place]!, userId));
    if (people) onChange({ ...scope, people });
  }

  async function chooseTime() {
    // Here the position in timeLabels is itself the value stored as scope.time, so reordering
    // those labels changes what a stored number means.
    const time = await showPopupWindow(bar.current!, timeLabels, scope.time);
    if (time !== undefined) onChange({ ...scope, time });
  }

  return (
    <div ref={bar} className="flex shrink-0 rounded-b-12 bg-white">
      <ScopeButton
        label="选择组织"
        Icon={CustomerIcon}
        text={labelOf(scope.people.key)}
        onClick={choosePeople}
      />
      <ScopeButton
        label="选择时间范围"
        Icon={ClockIcon}
        text={timeLabels[scope.time]!}
        onClick={chooseTime}
      />
    </div>
  );
}

/** Undefined if the user went back from the picker. */
async function pickPeople(key: number, userId: string): Promise<CountedPeople | undefined> {
  // The other keys need no picker page.
  if (key !== SOME_DEPARTMENTS && key !== SOME_MEMBERS) return plainPeople(key, userId);
  const chosen = await (key === SOME_MEMBERS ? push(SelectMembersPage, {}) : push(SelectDepartmentsPage, {}));
  // Entries without an id are dropped before counting: ids a, null and b give two ids and the
  // label "2个员工". If none are left, the result is the same as going back.
  const ids = chosen?.flatMap(({ id }) => id ?? []) ?? [];
  return ids.length
    ? { key, ids, label: `${ids.length}${key === SOME_MEMBERS ? '个员工' : '个部门'}` }
    : undefined;
}

interface ScopeButtonProps {
  label: string;
  Icon: ComponentType<{ className?: string }>;
  text: string;
  onClick(): void;
}

/**
 * The spoken label joins purpose and value, as in "选择时间范围，" and the chosen time, because the
 * visible text is the value alone.
 */
const ScopeButton = ({ label, Icon, text, onClick }: ScopeButtonProps) => (
  <button
    aria-label={`${label}，${text}`}
    className="pressable flex h-44 flex-1 items-center justify-center gap-6 text-14"
    onClick={onClick}
  >
    <Icon className="size-18 text-brand" />
    {text}
    <ForwardIcon className="size-14 rotate-90 text-faint" />
  </button>
);
