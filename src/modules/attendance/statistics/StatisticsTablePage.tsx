/*
 * Gathers the statistics and the confirmations in tabs. The managed units are loaded first,
 * because they decide whether there is a team tab, and a spinner is shown until then. If that load
 * fails, the other tabs still appear, below a bar that tries again.
 */
import { loadManagedUnits } from '#/kit/choices/departments';
import { listTab } from '#/kit/list/ListPage';
import { TryAgainBar } from '#/kit/load/TryAgain';
import { useLoad } from '#/kit/load/useLoad';
import { confirmationList } from '#/modules/attendance/confirmations/confirmationList';
import type { StatisticsArgs } from '#/modules/attendance/pages';
import { Screen } from '#/ui/page/Screen';
import { Spinner } from '#/ui/page/Spinner';
import { TabPages } from '#/ui/page/TabPages';
import { PersonStatistics } from './StatisticsPage';
import { TeamStatistics } from './TeamStatisticsPage';

/** The user's own statistics, those of the team for a manager, and the monthly confirmations. */
export default function StatisticsTablePage(args: StatisticsArgs) {
  const { user, scope, clockConfig, dayStatus } = args;
  const { value: units, error, reload } = useLoad(signal => loadManagedUnits(signal, scope));
  // Leaves out the starting day and view, which concern only the user's own statistics.
  const viewer = { user, scope, clockConfig, dayStatus };
  const tabs = [
    { title: '我的统计', content: <PersonStatistics {...args} /> },
    ...(units?.length ? [{ title: '团队统计', content: <TeamStatistics {...viewer} units={units} /> }] : []),
    listTab(confirmationList, { userId: user.userDto.id ?? '', scope }),
  ];
  // The number of tabs is the key of TabPages. When a retry adds the team tab, the number goes
  // from 2 to 3 and TabPages is built anew for the new set.
  return (
    <Screen title="统计">
      {error !== undefined && <TryAgainBar text="团队信息加载失败" onRetry={reload} />}
      {units || error !== undefined ? <TabPages key={tabs.length} even tabs={tabs} /> : <Spinner />}
    </Screen>
  );
}
