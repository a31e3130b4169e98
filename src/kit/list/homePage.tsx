import { type ReactNode, useState } from 'react';
import { EnumActionHandler, type EnumOption } from '#/kit/choices/EnumActionHandler';
import { Loaded } from '#/kit/load/Loaded';
import { type ByArgs, forArgs } from '#/kit/load/pageArgs';
import { useLoad } from '#/kit/load/useLoad';
import type { Page } from '#/stack';
import { IconButton } from '#/ui/buttons/IconButton';
import { ScanIcon } from '#/ui/icons';
import { CountBadge } from '#/ui/labels/CountBadge';
import { Empty } from '#/ui/page/Empty';
import { Screen } from '#/ui/page/Screen';
import { TabPages } from '#/ui/page/TabPages';
import { CreateButton } from './CreateButton';
import type { ListDefinition } from './definition';
import type { FilterFields } from './filters';
import { ListTab } from './ListPage';
import { usePageLists } from './usePageLists';

/** What the list of a home page is opened with. */
interface HomeArgs {
  state?: number;
}

/** One list with two sets of tabs. Those at the foot choose whose rows are shown, those at the top choose the state. */
interface HomeDefinition<Row, Args extends HomeArgs, PageArgs = {}> {
  title: ByArgs<PageArgs, string>;
  /** Each tab has the search and the filters of this list. */
  list: ListDefinition<Row, Args, FilterFields>;
  /** The tabs at the foot, such as "全部报工单" and "我的报工单". `args` makes the arguments of the list. */
  views: readonly { title: string; args(page: PageArgs): Args }[];
  /** The tabs at the top: one for each member of a code list, which the list gets as `state`. Tabs in `counted` show how many rows they have. */
  states?: { enumeration: string; counted?: readonly number[] };
  create?: { label: string; open(args: PageArgs): Promise<unknown> };
  /** A scan button in the title bar. It answers something if the rows have changed. */
  scan?(args: PageArgs): Promise<unknown>;
}

export function homePage<Row, Args extends HomeArgs, PageArgs extends object = {}>(
  definition: HomeDefinition<Row, Args, PageArgs>,
): Page<PageArgs> {
  const { title, list, views, states, create, scan } = definition;
  return function HomePage(args) {
    const [shown, setShown] = useState(0);
    const lists = usePageLists();
    const members = useLoad(async () => (states ? EnumActionHandler.getTypeEnum(states.enumeration) : []));
    return (
      <Screen
        title={forArgs(title, args)}
        action={
          <>
            {scan && (
              <IconButton
                label="扫一扫"
                className={create ? 'text-brand' : '-mr-11 text-brand'}
                onClick={() => lists.rereadAfter(scan(args))}
              >
                <ScanIcon />
              </IconButton>
            )}
            <CreateButton create={create} args={args} />
          </>
        }
      >
        <Loaded of={members}>
          {members => (
            <>
              {views.map((view, index) => (
                <div key={view.title} className={index === shown ? 'flex min-h-0 flex-1 flex-col' : 'hidden'}>
                  {states ? (
                    <StateTabs definition={definition} args={view.args(args)} members={members} />
                  ) : (
                    <ListTab definition={list} args={view.args(args)} />
                  )}
                </div>
              ))}
              {views.length > 1 && (
                <ViewTabs titles={views.map(view => view.title)} shown={shown} onSelect={setShown} />
              )}
            </>
          )}
        </Loaded>
      </Screen>
    );
  };
}

interface ViewTabsProps {
  titles: readonly string[];
  shown: number;
  onSelect(index: number): void;
}

const ViewTabs = ({ titles, shown, onSelect }: ViewTabsProps) => (
  <footer className="flex shrink-0 border-line border-t bg-white pb-[env(safe-area-inset-bottom)]">
    {titles.map((title, index) => (
      <button
        key={title}
        className={`h-50 flex-1 text-14 ${index === shown ? 'text-brand' : 'text-soft'}`}
        onClick={() => onSelect(index)}
      >
        {title}
      </button>
    ))}
  </footer>
);

interface StateTabsProps<Row, Args extends HomeArgs> {
  definition: Pick<HomeDefinition<Row, Args>, 'list' | 'states'>;
  args: Args;
  members: readonly EnumOption[];
}

function StateTabs<Row, Args extends HomeArgs>({ definition, args, members }: StateTabsProps<Row, Args>) {
  const { list, states } = definition;
  const [totals, setTotals] = useState<Record<number, number>>({});
  if (!members.length) return <Empty />;
  return (
    <TabPages
      even={members.length < 5}
      tabs={members.map(({ value, label }) => ({
        title: (
          <WithCount count={states?.counted?.includes(value) ? totals[value] : undefined}>{label}</WithCount>
        ),
        content: (
          <ListTab
            definition={list}
            args={{ ...args, state: value }}
            onTotal={total => setTotals(before => ({ ...before, [value]: total }))}
          />
        ),
      }))}
    />
  );
}

const WithCount = ({ count, children }: { count: number | undefined; children: ReactNode }) => (
  <span className="flex items-center justify-center gap-4">
    {children}
    <CountBadge count={count} most={98} />
  </span>
);
