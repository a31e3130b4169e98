/*
 * Shows the user's work to-dos as four tabs that share one filter. The page hands its filter to
 * each list, and the first two lists report their totals back for the badges in the tab bar. When
 * the user returns from a to-do, the list posts the event that `workToDos` names in `refreshOn`.
 */
import { useEffect, useRef, useState } from 'react';
import { XEvent } from '#/core/XEvent';
import { FilterButton } from '#/kit/filter/FilterButton';
import { filterQuery, useFilter } from '#/kit/filter/useFilter';
import type { ListDefinition } from '#/kit/list/definition';
import { ListTab } from '#/kit/list/ListPage';
import { pagedRows } from '#/kit/list/serverRows';
import { useClosing } from '#/kit/load/useClosing';
import { type Page, push, useOnTop, usePage } from '#/stack';
import { CountBadge } from '#/ui/labels/CountBadge';
import { KeptTab } from '#/ui/page/BottomTabs';
import { Screen } from '#/ui/page/Screen';
import { TabBar } from '#/ui/page/TabBar';
import { openWorkToDo } from './openWorkToDo';
import { type AgencyUser, WorkAgencyFilterPage, type WorkListArgs } from './pages';
import { WorkAgencyItem } from './records/toDoRows';
import { ToDoCard } from './ToDoCard';
import { toDoFilterArgs, workToDoFilter } from './toDoFilters';

/**
 * The keys are the list types, which run from 1, while the tabs are counted from 0.
 */
const paths = { 1: 'my-working', 2: 'my-overdue', 3: 'my-finished', 4: 'my-attention' };

const workToDos: ListDefinition<WorkAgencyItem, WorkListArgs> = {
  title: '工作待办',
  refreshOn: ['work_agency-option'],
  load: pagedRows(
    ({ type }) => `/api/user-work/work/${paths[type]}`,
    WorkAgencyItem,
    ({ filter }) => filterQuery(workToDoFilter, filter),
    { scope: 'host' },
  ),
  Card: props => <ToDoCard {...props} withOrganization />,
};

/** One of the four lists, without a title bar. */
export const WorkAgencyListPage: Page<WorkListArgs> = ({ onCount, ...args }) => {
  const { close } = usePage();
  const signal = useClosing();
  const isOnTop = useOnTop();
  // Kept in a ref because the effect must read it later, but changing it need not draw the list
  // again.
  const hasOpened = useRef(false);

  // The user may have settled the to-do on the page that it opened.
  useEffect(() => {
    // Without the flag, the first showing of the list or a return from the filter page would post
    // the event too. It is cleared before posting, so each opening leads to one post at most.
    if (!isOnTop || !hasOpened.current) return;
    hasOpened.current = false;
    XEvent.post('work_agency-option');
  }, [isOnTop]);

  function open(toDo: WorkAgencyItem) {
    hasOpened.current = true;
    return openWorkToDo(toDo, { signal, onRefused: close });
  }

  // `open` is added here and not in `workToDos`, because it needs the signal and the `close` of
  // this very page.
  return <ListTab definition={{ ...workToDos, open }} args={args} onTotal={onCount} />;
};

const counted = (title: string, count: number) => (
  <span className="flex items-center justify-center gap-4">
    {title}
    <CountBadge count={count} most={98} />
  </span>
);

/** What approvals and attendance ask of the user, in all their organisations. */
export const WorkAgencyPage: Page<AgencyUser> = user => {
  const { filter, isOn } = useFilter(workToDoFilter);
  const [selected, setSelected] = useState(0);
  // Both counts are 0 until their lists report a total through `onCount`.
  const [inProgress, setInProgress] = useState(0);
  const [overdue, setOverdue] = useState(0);
  // The message tab shows how many of these are open.
  useEffect(() => () => XEvent.post('message'), []);

  // `KeptTab` gets type 1 as shown when tab 0 is selected. The lists that are called without
  // `onCount` have no badge to fill.
  const list = (type: WorkListArgs['type'], onCount?: (count: number) => void) => (
    <KeptTab isShown={selected === type - 1}>
      <WorkAgencyListPage {...user} type={type} filter={filter} onCount={onCount} />
    </KeptTab>
  );
  return (
    <Screen
      title="工作待办"
      action={<FilterButton isOn={isOn} onClick={() => void push(WorkAgencyFilterPage, toDoFilterArgs())} />}
    >
      <TabBar
        even
        titles={[counted('进行中', inProgress), counted('已逾期', overdue), '已完成', '已关注']}
        selected={selected}
        onSelect={setSelected}
      />
      <div className="relative flex-1">
        {/* The first two always load, for their counts. The others load each time they are chosen. */}
        {list(1, setInProgress)}
        {list(2, setOverdue)}
        {selected === 2 && list(3)}
        {selected === 3 && list(4)}
      </div>
    </Screen>
  );
};
