/*
 * Draws an order's progress as sections that fold, with rings for each process or one long bar for
 * the whole order. Scheduling and process reports have rings; the other two sections depend on
 * `summary` alone.
 */
import { Card } from '#/ui/page/Card';
import { ExpandableSection } from '#/ui/page/ExpandableSection';
import { CircleProgressList } from '#/ui/progress/CircleProgressList';
import { LongProgressBar } from '#/ui/progress/LongProgressBar';
import { type OrderProgress, type Ring, withinOne } from './rules/progress';

interface ProgressTabProps {
  /** Without it there are only the rings, and no percentage of the whole order. */
  summary?: OrderProgress | null;
  scheduled: readonly Ring[];
  reported: readonly Ring[];
}

export function ProgressTab({ summary, scheduled, reported }: ProgressTabProps) {
  function section(title: string, key: keyof OrderProgress, rings?: readonly Ring[]) {
    // The loose comparison catches null and undefined but keeps 0, so an order at 0 still gets its
    // percentage.
    const share = summary?.[key] == null ? undefined : withinOne(summary[key]);
    // An empty list of rings is still truthy, so those two sections stay even without processes.
    if (!rings && share === undefined) return null;
    return (
      <ExpandableSection title={title} percentage={share}>
        {rings ? <CircleProgressList items={rings} /> : <LongProgressBar value={share ?? 0} />}
      </ExpandableSection>
    );
  }
  return (
    <div className="mt-10">
      <Card>
        <div className="-my-12 divide-y divide-line">
          {section('领料进度', 'workOrderIssueProgress')}
          {section('排程进度', 'workOrderScheduleProgress', scheduled)}
          {section('工序报工进度', 'processReportProgress', reported)}
          {section('工单报工进度', 'workOrderReportProgress')}
        </div>
      </Card>
    </div>
  );
}
