import { useRef, useState } from 'react';
import { currentDay } from '#/core/format/months';
import { signedInUser } from '#/core/session/signedInUser';
import { EnumActionHandler } from '#/kit/choices/EnumActionHandler';
import { Loaded } from '#/kit/load/Loaded';
import { useLoad } from '#/kit/load/useLoad';
import { ForwardIcon } from '#/ui/icons';
import { PullToRefresh } from '#/ui/page/PullToRefresh';
import { Screen } from '#/ui/page/Screen';
import { BriefTile, type Counted, DashboardSection, FigureBox, FigureGrid, MyFigureCard } from './FigureGrid';
import { briefFigures, careFigures, myFigures, reminderFigures } from './figureTables';
import type { CrmHomeMyData } from './records/figures';
import type { PerformanceTargets } from './records/reports';
import {
  loadCareCounts,
  loadDashboardStart,
  loadMyFigures,
  loadReminders,
  loadSalesBrief,
  loadTargets,
} from './requests';
import { type DashboardQuery, type DashboardScope, queryOfScope } from './rules/dashboardScope';
import { ScopeBar } from './ScopeBar';
import { TargetBox } from './TargetBox';

const TARGET_BASES = 'Ruzazuz.VOZ.CRM.Settings.TargetSettings.PerformanceTargetStatisticsNode';

const targetPeriods = [
  ['本月目标', 'monthTarget', 'stroke-brand'],
  ['本季度目标', 'quarterTarget', 'stroke-success'],
  ['半年目标', 'halfYearTarget', 'stroke-warning'],
  ['本年目标', 'fullYearTarget', 'stroke-danger'],
] as const;

export default function CrmStatisticsPage() {
  const userId = signedInUser().userId ?? '';
  const start = useLoad(signal => loadDashboardStart(userId, signal));
  // These need no scope, so they are asked for at once.
  const mine: Counted<CrmHomeMyData> = useLoad(async signal => ({
    answers: await loadMyFigures(signal, mine.value?.answers),
  }));
  const [chosen, setChosen] = useState<DashboardScope>();

  function choose(scope: DashboardScope) {
    setChosen(scope);
    void mine.reload();
  }

  return (
    <Screen title="仪表盘">
      <Loaded of={start}>
        {({ offered, scope }) => (
          <>
            <ScopeBar scope={chosen ?? scope} offered={offered} userId={userId} onChange={choose} />
            <Sections scope={chosen ?? scope} mine={mine} />
          </>
        )}
      </Loaded>
    </Screen>
  );
}

/**
 * Each load works out the dates again, so that 今天 is right after midnight too. It gets the last answers for the
 * same scope, because an empty answer changes nothing.
 */
function useCounted<Answers>(
  scope: DashboardScope,
  load: (query: DashboardQuery, signal: AbortSignal, last: Answers | undefined) => Promise<Answers>,
  basis?: number,
) {
  const counted: Counted<Answers> = useLoad(
    async signal => {
      const query = queryOfScope(scope, currentDay());
      return { query, answers: await load(query, signal, counted.value?.answers) };
    },
    { of: [scope, basis] },
  );
  return counted;
}

function Sections({ scope, mine }: { scope: DashboardScope; mine: Counted<CrmHomeMyData> }) {
  const scroller = useRef<HTMLDivElement>(null);
  const [basis, setBasis] = useState({ value: 0, label: '按订单创建时间' });
  const [isPulled, setPulled] = useState(false);
  // The targets may need two requests in a row, so they go first.
  const targets = useCounted<PerformanceTargets | undefined>(
    scope,
    async (query, signal, last) => (await loadTargets(query, basis.value, signal)) ?? last,
    basis.value,
  );
  const brief = useCounted(scope, loadSalesBrief);
  const reminders = useCounted(scope, loadReminders);
  const care = useCounted(scope, loadCareCounts);

  async function refresh() {
    setPulled(true);
    await Promise.all([targets, mine, brief, reminders, care].map(({ reload }) => reload()));
    setPulled(false);
  }

  async function chooseBasis() {
    const picked = await EnumActionHandler.showEnumPicker(TARGET_BASES, '请选择业务类型', basis.value);
    if (picked) setBasis(picked);
  }

  const basisButton = (
    <button className="pressable flex h-44 items-center gap-4 px-15 text-12 text-faint" onClick={chooseBasis}>
      {basis.label}
      <ForwardIcon className="size-14 rotate-90" />
    </button>
  );

  return (
    <PullToRefresh scroller={scroller} isRefreshing={isPulled} onRefresh={refresh}>
      <div className="flow-root pb-20">
        <DashboardSection title="我的数据" isBare of={mine}>
          <FigureGrid figures={myFigures} of={mine} Look={MyFigureCard} columns={2} />
        </DashboardSection>
        <DashboardSection title="业绩目标" of={targets} action={basisButton}>
          {targetPeriods.map(([label, key, colour]) => (
            <TargetBox key={key} label={label} colour={colour} target={targets.value?.answers?.[key]} />
          ))}
        </DashboardSection>
        <DashboardSection title="销售简报" of={brief}>
          <FigureGrid figures={briefFigures} of={brief} scope={scope} Look={BriefTile} columns={3} />
        </DashboardSection>
        <DashboardSection title="遗忘提醒" of={reminders}>
          <FigureGrid figures={reminderFigures} of={reminders} scope={scope} Look={FigureBox} columns={2} />
        </DashboardSection>
        <DashboardSection title="客户关怀" of={care}>
          <FigureGrid figures={careFigures} of={care} scope={scope} Look={FigureBox} columns={2} />
        </DashboardSection>
      </div>
    </PullToRefresh>
  );
}
