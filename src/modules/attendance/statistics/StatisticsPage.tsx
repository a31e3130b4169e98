/*
 * Shows one person's attendance under a head card that switches between a day view and a month
 * view. PersonStatistics holds the chosen day and works out whose figures are wanted, and each
 * view then loads its own data. A clock_success event makes both views read again. The person may
 * be the viewer or a team member, and the head card loads the attendance group itself only for the
 * latter.
 */
import { type ReactNode, useState } from 'react';
import { formatDateTime, localIso, showDate } from '#/core/format/dates';
import { currentDay, monthOfDay } from '#/core/format/months';
import { TryAgainBar } from '#/kit/load/TryAgain';
import { useLoad } from '#/kit/load/useLoad';
import { isNoGroup } from '#/modules/attendance/clock/ClockDay';
import { PersonCard } from '#/modules/attendance/clock/PersonCard';
import {
  MonthAverageInfoPage,
  type OfTeamMember,
  ScheduleRulePage,
  type StatisticsArgs,
  type StatisticsViewer,
} from '#/modules/attendance/pages';
import {
  loadClockConfig,
  loadDayRecord,
  loadMonthAverage,
  loadMonthRecord,
} from '#/modules/attendance/requests';
import { push } from '#/stack';
import { Screen } from '#/ui/page/Screen';
import { DayDetails } from './DayDetails';
import { DayOrMonth } from './DayOrMonth';
import { BelowCalendar, FigureTiles } from './FigureTiles';
import { DayChooser, HorizontalCalendar } from './periodChoosers';
import { personMonthFigures } from './rules/figures';
import { midnightOf } from './rules/periods';

type Whose = StatisticsViewer & OfTeamMember;

/**
 * Serves both as the text on the card and as the value that dayStatus is compared with, so a
 * change of wording also changes which status is recognised.
 */
const NO_GROUP = '未加入考勤组';
const refreshOn = ['clock_success'] as const;

export default function StatisticsPage(args: StatisticsArgs & OfTeamMember) {
  return (
    <Screen title="统计">
      <PersonStatistics {...args} />
    </Screen>
  );
}

/** One person's attendance, by day and by month. */
export function PersonStatistics({
  selectDate,
  initialMonthStatistics,
  ...whose
}: StatisticsArgs & OfTeamMember) {
  // The day is kept here rather than in DayView because the month view may start from it as well.
  // A missing selectDate gives today.
  const [day, setDay] = useState(() => showDate(selectDate) ?? currentDay());
  const userId = whose.member?.id ?? whose.user.userDto.id ?? '';
  return (
    <DayOrMonth
      startsWithMonth={Boolean(selectDate && initialMonthStatistics)}
      head={toggle => <HeadCard whose={whose} toggle={toggle} />}
      day={<DayView whose={whose} userId={userId} day={day} onDay={setDay} />}
      month={
        <MonthView
          whose={whose}
          userId={userId}
          start={initialMonthStatistics ? monthOfDay(day) : undefined}
        />
      }
    />
  );
}

function HeadCard({ whose, toggle }: { whose: Whose; toggle: ReactNode }) {
  const { user, member, scope } = whose;
  // A member with the viewer's own id counts as the viewer, whose rules are already at hand.
  const isOther = member && member.id !== user.userDto.id;
  // The rules that were handed over are the viewer's. Another person may be in another group.
  const ofMember = useLoad(async signal => (isOther ? loadGroup(member.id, scope, signal) : null), {
    quiet: true,
  });
  // For another person both stay undefined until the group is loaded, so the card shows no rules
  // meanwhile instead of those of the viewer.
  const { clockConfig, dayStatus } = (isOther ? ofMember.value : whose) ?? {};
  // The member's fields are laid over the viewer's, so that the card and the rules page show the
  // member. Without a member the spread adds nothing.
  const shown = { ...user, userDto: { ...user.userDto, ...member } };
  return (
    <PersonCard user={shown} action={toggle}>
      {dayStatus === NO_GROUP
        ? NO_GROUP
        : clockConfig && (
            <>
              <span className="line-clamp-2">{clockConfig.groupInfo?.displayName}</span>
              <button
                className="roomy pressable shrink-0 text-brand"
                onClick={() => push(ScheduleRulePage, { user: shown, clockConfig, scope })}
              >
                (查看规则)
              </button>
            </>
          )}
    </PersonCard>
  );
}

/**
 * Turns one expected failure, a person without a group, into a status that the card can show.
 * Other errors are thrown on to useLoad.
 */
async function loadGroup(
  userId: string,
  scope: Whose['scope'],
  signal: AbortSignal,
): Promise<Pick<Whose, 'clockConfig' | 'dayStatus'>> {
  try {
    return { clockConfig: await loadClockConfig({ userId, scope }, signal) };
  } catch (error) {
    if (isNoGroup(error)) return { dayStatus: NO_GROUP };
    throw error;
  }
}

interface ViewProps {
  whose: Whose;
  userId: string;
}

function DayView({
  whose: { user, scope },
  userId,
  day,
  onDay,
}: ViewProps & { day: string; onDay(day: string): void }) {
  // One body serves both requests, but they repeat at different times. Going from 2026-05-06 to
  // 2026-05-20 reads only the day again, while going on to 2026-06-01 reads the month too.
  const asked = { userId, clockDate: day };
  const details = useLoad(signal => loadDayRecord(asked, scope, signal), { of: [day], refreshOn });
  const month = useLoad(
    async signal => {
      const { userClockRecords } = await loadMonthRecord(asked, scope, signal);
      // The keys must be written as the calendar writes its days, since it looks the records up by
      // that text. If two records share a day, the later one stays.
      const flags = new Map(
        userClockRecords?.map(record => [formatDateTime(record.date, 'yyyy-MM-dd'), record]),
      );
      // Taken from the device's clock once the month has arrived. DayDetails shows it below the
      // records.
      return { flags, readAt: formatDateTime(new Date()) };
    },
    { of: [monthOfDay(day)], refreshOn },
  );

  // Choosing the day that is already shown changes no dependency, so the reload has to be asked
  // for. The marks are reloaded by hand only within the same month, because a change of month
  // loads them anyway.
  function choose(chosen: string) {
    onDay(chosen);
    if (chosen === day) void details.reload();
    // Today's marks can change while the page is open.
    if (chosen === currentDay() && monthOfDay(chosen) === monthOfDay(day)) void month.reload();
  }
  const hasFailed = (loaded: { error?: unknown }) => loaded.error !== undefined;
  // Repeats just the loads that failed and keeps what the other one brought. The same function
  // serves both bars: the one for the marks appears if only the month failed, and the one in
  // BelowCalendar if the day failed.
  const retry = (options?: { quiet: boolean }) =>
    Promise.all([details, month].filter(hasFailed).map(({ reload }) => reload(options)));

  return (
    <>
      <DayChooser date={day} onChange={choose} flags={month.value?.flags} />
      {hasFailed(month) && !hasFailed(details) && <TryAgainBar text="日历标记加载失败" onRetry={retry} />}
      <BelowCalendar of={details} onRetry={retry}>
        {value => (
          <DayDetails day={day} details={value} readAt={month.value?.readAt} applicant={{ user, scope }} />
        )}
      </BelowCalendar>
    </>
  );
}

function MonthView({ whose, userId, start }: ViewProps & { start: string | undefined }) {
  // A start comes as a month such as 2026-05 and is turned into a moment, the form in which the
  // calendar reports its choices. Without a start the view begins at the present moment.
  const [month, setMonth] = useState(() => (start ? midnightOf(start) : localIso(new Date())));
  const average = useLoad(signal => loadMonthAverage({ userId, month }, whose.scope, signal), {
    of: [month],
    refreshOn,
  });
  return (
    <>
      <HorizontalCalendar date={month} onChange={setMonth} />
      <BelowCalendar of={average}>
        {value => (
          <FigureTiles
            figures={personMonthFigures(value)}
            onOpen={() => push(MonthAverageInfoPage, { ...whose, month })}
          />
        )}
      </BelowCalendar>
    </>
  );
}
