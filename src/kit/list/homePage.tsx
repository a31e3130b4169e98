import { type ReactNode, useState } from 'react';
import { EnumActionHandler, type EnumOption } from '#/kit/choices/EnumActionHandler';
import { Loaded } from '#/kit/load/Loaded';
import { useLoad } from '#/kit/load/useLoad';
import type { Page } from '#/stack';
import { Empty, Screen, TextButton } from '#/ui/basics';
import { CountBadge } from '#/ui/CountBadge';
import { VipTabBarView } from '#/ui/form/VipTabBarView';
import type { ListDefinition } from './definition';
import type { FilterFields } from './filters';
import { ListTab } from './ListPage';
import { usePageLists } from './usePageLists';

/** What the list of a home page is opened with. */
interface HomeArgs {
  state?: number;
}

/** One list shown in several ways: the tabs at the foot say whose rows, the tabs at the top say in which state. */
export interface HomeDefinition<Row, Args extends HomeArgs> {
  title: string;
  list: ListDefinition<Row, Args, FilterFields>;
  /** The tabs at the foot, such as "全部报工单" and "我的报工单", with the arguments for the list. */
  views: readonly { title: string; args(): Args }[];
  /** The tabs at the top: one for each member of a code list, which the list gets as `state`. Tabs in `counted` show how many rows they have. */
  states?: { enumeration: string; counted?: readonly number[] };
  create?: { label: string; open(): Promise<unknown> };
}

export function homePage<Row, Args extends HomeArgs>(definition: HomeDefinition<Row, Args>): Page {
  const { title, list, views, states, create } = definition;
  return function HomePage() {
    const [shown, setShown] = useState(0);
    const lists = usePageLists();
    const members = useLoad(async () => (states ? EnumActionHandler.getTypeEnum(states.enumeration) : []));
    return (
      <Screen
        title={title}
        action={
          create && <TextButton onClick={() => lists.rereadAfter(create.open())}>{create.label}</TextButton>
        }
      >
        <Loaded of={members}>
          {members => (
            <>
              {views.map((view, index) => (
                <div key={view.title} className={index === shown ? 'flex min-h-0 flex-1 flex-col' : 'hidden'}>
                  {states ? (
                    <StateTabs definition={definition} args={view.args()} members={members} />
                  ) : (
                    <ListTab definition={list} args={view.args()} />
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
  definition: HomeDefinition<Row, Args>;
  args: Args;
  members: readonly EnumOption[];
}

function StateTabs<Row, Args extends HomeArgs>({ definition, args, members }: StateTabsProps<Row, Args>) {
  const { list, states } = definition;
  const [totals, setTotals] = useState<Record<number, number>>({});
  if (!members.length) return <Empty />;
  return (
    <VipTabBarView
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
    <CountBadge count={count} />
  </span>
);
