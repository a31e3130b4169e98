/*
 * Shows one person's month as sections, one for each kind of figure, with a total that unfolds
 * into the days behind it. The month in the state drives the request: the stepper changes it, and
 * the load that depends on it runs again. The page, not the card, knows which card is open, so at
 * most one is unfolded. A tap on a day opens the statistics page of the same person at that day.
 */
import { useState } from 'react';
import { localIso, writtenDay } from '#/core/format/dates';
import { Loaded } from '#/kit/load/Loaded';
import { useLoad } from '#/kit/load/useLoad';
import { type OfTeamMember, StatisticsPage, type StatisticsViewer } from '#/modules/attendance/pages';
import type {
  MonthAverageInfoResponseModel,
  MonthAverageItem,
} from '#/modules/attendance/records/monthAverages';
import { loadMonthAverageInfo } from '#/modules/attendance/requests';
import { push } from '#/stack';
import { AnchoredSections } from '#/ui/form/AnchoredSections';
import { ForwardIcon } from '#/ui/icons';
import { Empty } from '#/ui/page/Empty';
import { Screen } from '#/ui/page/Screen';
import { MenuRow } from '#/ui/rows/MenuRow';
import { PeriodStepper } from './periodChoosers';

/** One person's month, kind by kind, with the days behind each total. */
export default function MonthAverageInfoPage({
  month: start = localIso(new Date()),
  ...whose
}: StatisticsViewer & OfTeamMember & { month?: string }) {
  // The argument is only the starting month. From then on the stepper alone changes it.
  const [month, setMonth] = useState(start);
  // An index into the loaded list, undefined while all cards are folded. A tap on the open card
  // clears it, and a tap on another card replaces it.
  const [expanded, setExpanded] = useState<number>();
  // The team member comes before the viewer, so that a page opened for somebody else asks for that
  // person's figures.
  const userId = whose.member?.id ?? whose.user.userDto.id ?? '';
  const kinds = useLoad(signal => loadMonthAverageInfo({ userId, month }, whose.scope, signal), {
    of: [month],
  });
  // The date is taken from dateString, and from date only if the first gives no day. Spreading
  // whose keeps the member, without whom the opened page would show the viewer.
  const openDay = ({ dateString, date }: MonthAverageItem) =>
    push(StatisticsPage, { ...whose, selectDate: writtenDay(dateString) ?? writtenDay(date) });

  const section = (kind: MonthAverageInfoResponseModel, index: number) => ({
    title: kind.attendanceAverageTypeString,
    bare: true,
    content: (
      <KindCard
        kind={kind}
        isExpanded={index === expanded}
        onToggle={() => setExpanded(index === expanded ? undefined : index)}
        onDay={openDay}
      />
    ),
  });
  return (
    <Screen title="个人考勤月统计">
      <PeriodStepper unit="month" date={month} onChange={setMonth} />
      <Loaded of={kinds}>
        {all => (all.length ? <AnchoredSections sections={all.map(section)} /> : <Empty />)}
      </Loaded>
    </Screen>
  );
}

interface KindCardProps {
  kind: MonthAverageInfoResponseModel;
  isExpanded: boolean;
  onToggle(): void;
  onDay(day: MonthAverageItem): unknown;
}

const KindCard = ({ kind, isExpanded, onToggle, onDay }: KindCardProps) => (
  <div className="px-12 pt-10">
    <div className="overflow-hidden rounded-8 bg-card">
      <button
        aria-expanded={isExpanded}
        className="flex min-h-52 w-full items-center gap-6 px-15 text-left text-16 active:bg-press"
        onClick={onToggle}
      >
        <span className="flex-1 font-medium">{kind.attendanceAverageTypeString}</span>
        <span className="max-w-1/2 text-15 text-soft">{kind.total}</span>
        <ForwardIcon className={`size-16 shrink-0 text-faint ${isExpanded ? '-rotate-90' : 'rotate-90'}`} />
      </button>
      {isExpanded &&
        kind.items?.map((day, index) => (
          <MenuRow key={index} title={day.dateString} onClick={() => onDay(day)}>
            {day.countString}
          </MenuRow>
        ))}
    </div>
  </div>
);
