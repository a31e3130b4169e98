import { useState } from 'react';
import { VList } from 'virtua';
import { Loaded } from '#/kit/load/Loaded';
import { useLoad } from '#/kit/load/useLoad';
import {
  MonthAverageInfoPage,
  type OfTeamMember,
  StatisticsPage,
  type StatisticsViewer,
  type TeamFigureArgs,
} from '#/modules/attendance/pages';
import type { TeamAverageUser } from '#/modules/attendance/records/teamAverages';
import { loadTeamDayPeople, loadTeamMonthPeople } from '#/modules/attendance/requests';
import { type Page, push } from '#/stack';
import { ForwardIcon } from '#/ui/icons';
import { Card } from '#/ui/page/Card';
import { Empty } from '#/ui/page/Empty';
import { Screen } from '#/ui/page/Screen';
import { TabPages } from '#/ui/page/TabPages';
import { NameBadge } from '#/ui/people/NameBadge';
import { PeriodStepper } from './periodChoosers';
import type { PeriodUnit } from './rules/periods';

export const TeamDayAverageInfoPage = teamFigurePage({
  title: '团队考勤日统计',
  unit: 'day',
  read: loadTeamDayPeople,
  open: (whose, selectDate) => push(StatisticsPage, { ...whose, selectDate }),
});

export const TeamMonthAverageInfoPage = teamFigurePage({
  title: '团队考勤月统计',
  unit: 'month',
  read: loadTeamMonthPeople,
  open: (whose, month) => push(MonthAverageInfoPage, { ...whose, month }),
});

interface Definition {
  title: string;
  unit: PeriodUnit;
  read: typeof loadTeamDayPeople;
  open(whose: StatisticsViewer & OfTeamMember, date: string): unknown;
}

/** A tab for each figure of a team, with the people who are counted in it. */
function teamFigurePage({ title, unit, read, open }: Definition): Page<TeamFigureArgs> {
  return function TeamFigurePage({ departId, date: start, label, ...viewer }) {
    const [date, setDate] = useState(start);
    const figures = useLoad(signal => read({ departId, date }, viewer.scope, signal), { of: [date] });
    const openMember = ({ userId: id, userDisplayName: name }: TeamAverageUser) =>
      open({ ...viewer, member: { id, name } }, date);
    return (
      <Screen title={title}>
        <PeriodStepper unit={unit} date={date} onChange={setDate} />
        <Loaded of={figures}>
          {all =>
            all.length ? (
              <TabPages
                start={Math.max(
                  0,
                  all.findIndex(({ typeString }) => typeString === label),
                )}
                tabs={all.map(({ typeString, users }) => ({
                  title: typeString,
                  content: <Members members={users ?? []} onOpen={openMember} />,
                }))}
              />
            ) : (
              <Empty />
            )
          }
        </Loaded>
      </Screen>
    );
  };
}

/** Only those on the screen are drawn: a unit can have thousands of people. */
function Members({
  members,
  onOpen,
}: {
  members: readonly TeamAverageUser[];
  onOpen(member: TeamAverageUser): unknown;
}) {
  if (!members.length) return <Empty />;
  return (
    <VList className="takes-taps min-h-0 flex-1 pt-10" data={members}>
      {(member, index) => (
        <Card key={index} onClick={() => onOpen(member)}>
          <div className="flex items-center gap-10">
            <NameBadge name={member.userDisplayName} size={38} />
            <div className="min-w-0 flex-1">
              <h3 className="truncate text-15 font-medium">{member.userDisplayName}</h3>
              <p className="truncate text-12 text-faint">{member.departName}</p>
            </div>
            <span className="max-w-2/5 text-13 text-soft">{member.totalString}</span>
            <ForwardIcon className="-mx-4 size-16 shrink-0 text-faint" />
          </div>
        </Card>
      )}
    </VList>
  );
}
