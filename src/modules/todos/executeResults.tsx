import { VList } from 'virtua';
import type { Page } from '#/stack';
import { ClockIcon, TickIcon } from '#/ui/icons';
import { Card } from '#/ui/page/Card';
import { Empty } from '#/ui/page/Empty';
import { Screen } from '#/ui/page/Screen';
import { TabPages } from '#/ui/page/TabPages';
import { NameBadge } from '#/ui/people/NameBadge';
import type { AgencyExecutor } from './records/toDoRows';
import { ExecutorStatus } from './rules/toDoStates';

/** Who has finished their part of a to-do, and who has not. */
export const ExecuteResultPage: Page<{ executor?: readonly AgencyExecutor[] }> = ({ executor = [] }) => {
  const isDone = (one: AgencyExecutor) => one.executorStatus === ExecutorStatus.Done;
  const tab = (title: string, executorList: readonly AgencyExecutor[]) => ({
    title,
    content: <ExecuteResultListPage executorList={executorList} />,
  });
  return (
    <Screen title="执行结果">
      <TabPages
        even
        tabs={[
          tab('全部', executor),
          tab('完成', executor.filter(isDone)),
          tab(
            '未完成',
            executor.filter(one => !isDone(one)),
          ),
        ]}
      />
    </Screen>
  );
};

export const ExecuteResultListPage: Page<{ executorList?: readonly AgencyExecutor[] }> = ({
  executorList = [],
}) =>
  executorList.length === 0 ? (
    <Empty />
  ) : (
    <VList role="list" className="takes-taps min-h-0 flex-1 pt-10" data={executorList}>
      {({ userName, executorStatus }, index) => (
        <Card key={index}>
          <div role="listitem" className="flex items-center gap-10">
            <NameBadge name={userName} size={40} />
            <span className="min-w-0 flex-1 text-16 font-medium">{userName}</span>
            <Mark status={executorStatus} />
          </div>
        </Card>
      )}
    </VList>
  );

function Mark({ status }: { status: number }) {
  if (!Object.values<number>(ExecutorStatus).includes(status)) return null;
  const isDone = status === ExecutorStatus.Done;
  const Icon = isDone ? TickIcon : ClockIcon;
  return (
    <span className={`flex shrink-0 items-center gap-4 text-13 ${isDone ? 'text-success' : 'text-faint'}`}>
      <Icon className="size-18" />
      {isDone ? '完成' : '未完成'}
    </span>
  );
}
