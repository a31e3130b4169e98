import { useState } from 'react';
import { formatDateTime } from '#/core/format/dates';
import { currentDay, monthOfDay, monthsFrom } from '#/core/format/months';
import { useLoad } from '#/kit/load/useLoad';
import type { ScheduleRuleArgs } from '#/modules/attendance/pages';
import type { SchedulingInfo } from '#/modules/attendance/records/workSchedule';
import { loadWorkSchedule } from '#/modules/attendance/requests';
import { vibrate } from '#/phone/vibrate';
import { IconButton } from '#/ui/buttons/IconButton';
import { TextButton } from '#/ui/buttons/TextButton';
import { BackIcon, CloseIcon, ForwardIcon } from '#/ui/icons';
import { DayDots, MonthCalendar } from '#/ui/inputs/MonthCalendar';
import { Screen } from '#/ui/page/Screen';
import { Spinner } from '#/ui/page/Spinner';
import { PersonCard } from './PersonCard';
import { daySummary, isScheduleMonth, scheduleOfDay } from './rules/schedule';

/** By `scheduleState`. */
const states = [
  { name: '未排班', dot: 'bg-off', box: 'bg-off/40 text-center text-soft' },
  { name: '上班', dot: 'bg-brand', box: 'bg-brand-soft text-brand' },
  { name: '休息', dot: 'bg-warning', box: 'bg-warning/12 text-center text-warning' },
] as const;

/** The user's shifts, month by month. */
export default function SchedulePage({ user, scope }: Omit<ScheduleRuleArgs, 'clockConfig'>) {
  const today = currentDay();
  const [day, setDay] = useState(today);
  const month = monthOfDay(day);
  const clocker = { userId: user.userDto.id ?? '', scope };
  const {
    value: schedule,
    error,
    reload,
  } = useLoad(signal => loadWorkSchedule(clocker, month, signal), { of: [month] });
  // The name stays while another month is loaded.
  const [groupName, setGroupName] = useState<string | null>(null);
  if (schedule && schedule.groupName !== groupName) setGroupName(schedule.groupName);

  function select(day: string) {
    vibrate();
    setDay(day);
  }
  const showMonth = (month: string) => isScheduleMonth(month, today) && select(`${month}-01`);

  function arrow(label: string, step: number, Icon: typeof BackIcon) {
    const next = monthsFrom(month, step);
    return (
      <IconButton label={label} disabled={!isScheduleMonth(next, today)} onClick={() => showMonth(next)}>
        <Icon className="size-18" />
      </IconButton>
    );
  }

  function dotOf(day: string) {
    const state = schedule && states[scheduleOfDay(schedule.schedulingInfo, day)?.scheduleState ?? 0];
    return <DayDots colours={state ? [state.dot] : []} />;
  }

  return (
    <Screen title="排班表">
      <div className="flex-1 space-y-10 overflow-y-auto p-12">
        <PersonCard user={user}>{groupName}</PersonCard>
        <Legend />
        <section className="rounded-12 bg-card px-6 pb-8 shadow-card">
          <div className="flex items-center pt-4 pr-10">
            {arrow('上个月', -1, BackIcon)}
            <h2 className="text-16 font-medium tabular-nums">{formatDateTime(day, 'yyyy年MM月')}</h2>
            {arrow('下个月', 1, ForwardIcon)}
            <span className="flex-1" />
            <TextButton onClick={() => select(today)}>回到今天</TextButton>
          </div>
          <MonthCalendar month={month} onMonth={showMonth} selected={day} onDay={select}>
            {dotOf}
          </MonthCalendar>
        </section>
        {schedule ? (
          <Summary entry={scheduleOfDay(schedule.schedulingInfo, day)} />
        ) : (
          <div className="flex h-60 items-center justify-center">
            {error === undefined ? <Spinner /> : <TextButton onClick={reload}>加载失败，点击重试</TextButton>}
          </div>
        )}
      </div>
    </Screen>
  );
}

function Legend() {
  const [isShown, setShown] = useState(true);
  return (
    isShown && (
      <div className="flex items-center gap-20 rounded-12 bg-card pl-16 text-13 text-soft shadow-card">
        {[states[1], states[2], states[0]].map(({ name, dot }) => (
          <span key={name} className="flex items-center gap-6">
            <DayDots colours={[dot]} />
            {name}
          </span>
        ))}
        <IconButton label="关闭图例" className="ml-auto text-faint" onClick={() => setShown(false)}>
          <CloseIcon className="size-16" />
        </IconButton>
      </div>
    )
  );
}

function Summary({ entry }: { entry: SchedulingInfo | undefined }) {
  const { box } = states[entry ? (entry.scheduleState ?? 1) : 0] ?? states[1];
  return (
    <div aria-live="polite" className={`rounded-12 p-14 ${box}`}>
      {daySummary(entry).map((line, index) => (
        <p key={index} className={index ? 'mt-2 text-soft' : 'text-15 font-medium'}>
          {line}
        </p>
      ))}
    </div>
  );
}
