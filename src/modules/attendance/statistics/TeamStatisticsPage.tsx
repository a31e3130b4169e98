/*
 * Shows the attendance of one managed unit, by day or by month, under a card that names the unit
 * and lets the user change it. TeamStatistics keeps the chosen unit and hands its id to both
 * views, which keep their own date and load again when either changes. A tap on a figure opens the
 * page with the people behind it, for the same unit and date. The frame, the tiles and the
 * calendars are shared with the statistics of a single person.
 */
import { useState } from 'react';
import { localIso } from '#/core/format/dates';
import { currentDay } from '#/core/format/months';
import { loadManagedUnits } from '#/kit/choices/departments';
import { Loaded } from '#/kit/load/Loaded';
import { useLoad } from '#/kit/load/useLoad';
import {
  SelectManagedUnitPage,
  type StatisticsViewer,
  TeamDayAverageInfoPage,
  TeamMonthAverageInfoPage,
} from '#/modules/attendance/pages';
import { loadTeamDay, loadTeamMonth } from '#/modules/attendance/requests';
import type { OrganizationMasterListResponseModel } from '#/records/OrganizationMasterListResponseModel';
import { push } from '#/stack';
import { ContactsIcon, ForwardIcon } from '#/ui/icons';
import { Empty } from '#/ui/page/Empty';
import { Screen } from '#/ui/page/Screen';
import { CircleProgressView } from '#/ui/progress/CircleProgressView';
import { DayOrMonth } from './DayOrMonth';
import { BelowCalendar, FigureTiles } from './FigureTiles';
import { DayChooser, HorizontalCalendar } from './periodChoosers';
import { teamDayFigures, teamMonthFigures } from './rules/figures';

const refreshOn = ['clock_success'] as const;

/**
 * Loads the units by itself for a screen of its own. Where they are already loaded, TeamStatistics
 * is used directly.
 */
export default function TeamStatisticsPage(viewer: StatisticsViewer) {
  const found = useLoad(signal => loadManagedUnits(signal, viewer.scope));
  return (
    <Screen title="团队统计">
      <Loaded of={found}>{units => <TeamStatistics {...viewer} units={units} />}</Loaded>
    </Screen>
  );
}

/** The attendance of one of the units that the user manages, by day and by month. */
export function TeamStatistics({
  units,
  ...viewer
}: StatisticsViewer & { units: readonly OrganizationMasterListResponseModel[] }) {
  // Starts with the first unit. An empty list leaves it undefined, and the id below is then an
  // empty text.
  const [unit, setUnit] = useState(units[0]);
  const team = { ...viewer, departId: unit?.organizationUnitId ?? '' };

  // Waits until the selection page closes. If it closes without a unit, the present one stays. The
  // full list is handed over each time, so the choice starts at the top level again.
  async function chooseUnit() {
    const chosen = await push(SelectManagedUnitPage, { units });
    if (chosen) setUnit(chosen);
  }
  return (
    <DayOrMonth
      head={toggle => (
        <div className="flex items-center gap-12 rounded-12 bg-card p-14 shadow-card">
          <ContactsIcon className="size-46 shrink-0 rounded-8 bg-brand p-10 text-white" />
          <button className="pressable min-w-0 flex-1 text-left" onClick={chooseUnit}>
            <b className="text-16 font-medium">统计部门</b>
            <span className="mt-2 flex items-center text-13 text-soft">
              <span className="truncate">{unit?.organizationUnitName}</span>
              <ForwardIcon className="size-14 shrink-0" />
            </span>
          </button>
          {toggle}
        </div>
      )}
      day={<DayView {...team} />}
      month={<MonthView {...team} />}
    />
  );
}

type Team = StatisticsViewer & { departId: string };

function DayView(team: Team) {
  const { departId, scope } = team;
  // The function itself is passed, so that today is worked out once, when the view is first drawn.
  const [date, setDate] = useState(currentDay);
  // The load depends on the unit and the date. A tap on the date already shown would change
  // neither, which is why the chooser below calls reload in that case.
  const average = useLoad(signal => loadTeamDay({ departId, date }, scope, signal), {
    of: [departId, date],
    refreshOn,
  });
  // The tiles pass their label, so that the opened page knows which figure was tapped. The ring
  // and 查看详情 pass none.
  const open = (label?: string) => push(TeamDayAverageInfoPage, { ...team, date, label });
  return (
    <>
      <DayChooser date={date} onChange={day => (day === date ? average.reload() : setDate(day))} />
      <BelowCalendar of={average}>
        {value => {
          const { clockUserCount: clocked, userScheduleCount: scheduled } = value;
          // With both counts at 0 the share would be 0 / 0, which is not a number, so a text is
          // shown instead. With 18 of 24 people the ring gets 100 * 18 / 24 = 75.
          if (!clocked && !scheduled) return <Empty compact text="暂无统计结果" />;
          return (
            <>
              <button className="pressable mx-auto mt-10" onClick={() => open()}>
                <CircleProgressView progress={(100 * clocked) / scheduled} size={144} strokeWidth={10}>
                  <b className="text-[24px] leading-32 tabular-nums">
                    {clocked}/{scheduled}
                  </b>
                  <span className="text-10 text-faint">打卡人数/排班人数</span>
                </CircleProgressView>
              </button>
              <FigureTiles figures={teamDayFigures(value)} onOpen={open} />
            </>
          );
        }}
      </BelowCalendar>
    </>
  );
}

/**
 * DayOrMonth removes this view while the day is shown, so it begins at the present month each
 * time. The day view is only hidden and keeps its date.
 */
function MonthView(team: Team) {
  const { departId, scope } = team;
  // Any moment within the month will do. It begins as the present one and becomes the start of a
  // month once the user chooses.
  const [date, setDate] = useState(() => localIso(new Date()));
  const average = useLoad(signal => loadTeamMonth({ departId, date }, scope, signal), {
    of: [departId, date],
    refreshOn,
  });
  return (
    <>
      <HorizontalCalendar date={date} onChange={setDate} />
      <BelowCalendar of={average}>
        {value => (
          <FigureTiles
            figures={teamMonthFigures(value)}
            onOpen={label => push(TeamMonthAverageInfoPage, { ...team, date, label })}
          />
        )}
      </BelowCalendar>
    </>
  );
}
