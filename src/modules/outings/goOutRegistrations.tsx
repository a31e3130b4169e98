import { showDate, showDateTime } from '#/core/format/dates';
import { signedInUser } from '#/core/session/signedInUser';
import { loadManagedUnits } from '#/kit/choices/departments';
import { CreateButton } from '#/kit/list/CreateButton';
import type { ListDefinition } from '#/kit/list/definition';
import { listTab } from '#/kit/list/ListPage';
import { pagedRows } from '#/kit/list/serverRows';
import { TryAgainBar } from '#/kit/load/TryAgain';
import { useLoad } from '#/kit/load/useLoad';
import { type Page, push } from '#/stack';
import { Screen } from '#/ui/page/Screen';
import { Spinner } from '#/ui/page/Spinner';
import { TabPages } from '#/ui/page/TabPages';
import { NameBadge } from '#/ui/people/NameBadge';
import { Line, LinePairs } from '#/ui/rows/Line';
import { GoOutRegistrationAddPage, GoOutRegistrationDetailPage } from './pages';
import { GoOutItem } from './records/outings';

const businesses: Record<number, string> = { 1: '外出', 2: '出差' };

const myOutings: ListDefinition<GoOutItem> = {
  title: '我的',
  load: pagedRows('/api/gooutregistration/page-noauth', GoOutItem, () => ({ userId: signedInUser().userId })),
  open: async item => void push(GoOutRegistrationDetailPage, { item }),

  Card: ({ row }) => (
    <>
      <div className="flex items-center gap-12 border-line border-b pb-10">
        <NameBadge name={businesses[row.correlationType ?? 0] ?? '其他'} />
        <div className="min-w-0">
          <h3 className="truncate text-15 font-medium">
            {row.userName ?? '--'}_{row.typeName ?? '--'}
          </h3>
          <time className="text-12 text-faint">{showDateTime(row.creationTime) ?? '--'}</time>
        </div>
      </div>
      <LinePairs>
        <Line label="外出人">{row.userName}</Line>
        <Line label="外出日期">{showDate(row.goOutDate)}</Line>
        <Line label="外出类型">{row.typeName}</Line>
        <Line label="关联业务">{row.correlationTypeText}</Line>
        <Line label="外出地点">{row.address}</Line>
      </LinePairs>
    </>
  ),
};

const mine = listTab(myOutings, {});
const managed = listTab(
  { ...myOutings, title: '我管理的', load: pagedRows('/api/gooutregistration/page', GoOutItem) },
  {},
);

const create = { label: '新建', open: () => push(GoOutRegistrationAddPage, {}) };

/** Everybody sees their own registrations. A manager also sees those of their people. */
export const GoOutRegistrationHomePage: Page = () => {
  const units = useLoad(loadManagedUnits, { quiet: true });
  const hasFailed = units.error !== undefined;
  const isWaiting = !units.value && !hasFailed;
  return (
    <Screen title="外出登记" action={!isWaiting && <CreateButton create={create} args={{}} />}>
      {hasFailed && <TryAgainBar text="“我管理的”加载失败" onRetry={units.reload} />}
      {isWaiting ? (
        <Spinner />
      ) : units.value?.length ? (
        <TabPages even tabs={[mine, managed]} />
      ) : (
        mine.content
      )}
    </Screen>
  );
};
