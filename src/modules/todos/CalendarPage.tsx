import { useState } from 'react';
import { formatDateTime, writtenDay } from '#/core/format/dates';
import { currentDay, monthOfDay, monthsFrom } from '#/core/format/months';
import { usePageRecord } from '#/kit/list/usePageLists';
import { busyHere } from '#/kit/load/busyHere';
import { TryAgainBar } from '#/kit/load/TryAgain';
import { useCloseOnRefusal } from '#/kit/load/useCloseOnRefusal';
import { useClosing } from '#/kit/load/useClosing';
import { useLoad } from '#/kit/load/useLoad';
import { push, showOverlay } from '#/stack';
import { IconButton } from '#/ui/buttons/IconButton';
import { BackIcon, ForwardIcon } from '#/ui/icons';
import { MonthCalendar } from '#/ui/inputs/MonthCalendar';
import { Screen } from '#/ui/page/Screen';
import { Spinner } from '#/ui/page/Spinner';
import { type AgencyUser, PersonalAgencyAddPage, PersonalAgencyDetailsPage } from './pages';
import type { TaskTitle } from './records/schedule';
import { loadScheduleDay, loadScheduleMonth } from './requests';
import { dayCellRows } from './rules/dayCell';
import { degreeNames } from './rules/toDoStates';
import { ScheduleDaySheet } from './ScheduleDaySheet';
import { degreeColours } from './toDoLabels';

/** The user's schedule, one month at a time. */
export default function CalendarPage(user: AgencyUser) {
  const closing = useClosing();
  const [month, setMonth] = useState(() => monthOfDay(currentDay()));
  const [selected, setSelected] = useState<string>();
  const {
    value: entries,
    error,
    isLoading,
    reload,
    reread,
  } = useLoad(signal => entriesByDay(month, signal), { of: [month], refreshOn: ['calendar-option'] });
  useCloseOnRefusal(entries ? undefined : error);
  usePageRecord(reread);

  async function openDay(day: string) {
    setSelected(day);
    const schedule = await busyHere(loadScheduleDay(day, closing));
    const choice = schedule && (await showOverlay(ScheduleDaySheet, schedule));
    if (choice === 'add') await push(PersonalAgencyAddPage, { ...user, isSchedule: true, dateTime: day });
    else if (choice) await push(PersonalAgencyDetailsPage, { ...user, isSchedule: true, id: choice.id });
  }

  return (
    <Screen title={formatDateTime(`${month}-01`, 'yyyy年MM月')}>
      <div className="flex shrink-0 items-center bg-card pl-15 text-brand">
        <Legend />
        <IconButton label="上个月" onClick={() => setMonth(monthsFrom(month, -1))}>
          <BackIcon className="size-18" />
        </IconButton>
        <span className="whitespace-nowrap text-13 text-soft tabular-nums">{Number(month.slice(5))}月</span>
        <IconButton label="下个月" onClick={() => setMonth(monthsFrom(month, 1))}>
          <ForwardIcon className="size-18" />
        </IconButton>
      </div>
      {error !== undefined && <TryAgainBar onRetry={reload} />}
      <div className="relative min-h-0 flex-1 overflow-y-auto bg-card pb-[env(safe-area-inset-bottom)]">
        {/* On a short screen the month scrolls, so that each day keeps room for its five rows. */}
        <div className="h-full min-h-570">
          <MonthCalendar
            tall
            month={month}
            onMonth={setMonth}
            selected={selected}
            onDay={openDay}
            firstDay={0}
            weeks={6}
            otherDays="tappable"
          >
            {day => <DayEntries of={entries?.get(day) ?? []} />}
          </MonthCalendar>
        </div>
        {isLoading && !entries && (
          <div className="appear-late pointer-events-none absolute inset-0 flex">
            <Spinner />
          </div>
        )}
      </div>
    </Screen>
  );
}

async function entriesByDay(month: string, signal: AbortSignal) {
  const today = currentDay();
  const days = await loadScheduleMonth(monthOfDay(today) === month ? today : `${month}-01`, signal);
  const entries = new Map<string, TaskTitle[]>();
  for (const { dateString, taskTitle } of days) {
    const day = writtenDay(dateString) ?? '';
    entries.set(day, [...(entries.get(day) ?? []), ...taskTitle]);
  }
  return entries;
}

const Dot = ({ degreeType }: { degreeType: number }) => (
  <i
    className={`size-5 shrink-0 rounded-full bg-current ${degreeColours[degreeType] ?? 'text-transparent'}`}
  />
);

const Legend = () => (
  <div className="flex flex-1 gap-10 whitespace-nowrap text-12 text-faint">
    {degreeNames.map((name, degreeType) => (
      <span key={name} className="flex items-center gap-4">
        <Dot degreeType={degreeType} />
        {name}
      </span>
    ))}
  </div>
);

function DayEntries({ of: entries }: { of: readonly TaskTitle[] }) {
  const { shown, hidden } = dayCellRows(entries);
  return (
    <span className="w-full px-2 text-left text-10 leading-12">
      {shown.map(({ title, degreeType }, index) => (
        <span key={index} className="flex items-center gap-2">
          <Dot degreeType={degreeType} />
          <span className="truncate">{title}</span>
        </span>
      ))}
      {hidden > 0 && <span className="block truncate text-center text-faint">还有{hidden}项</span>}
    </span>
  );
}
