import { FilterButton } from '#/kit/filter/FilterButton';
import { filterQuery, type SavedFilter, useFilter } from '#/kit/filter/useFilter';
import type { ListDefinition } from '#/kit/list/definition';
import { listTab } from '#/kit/list/ListPage';
import { pagedRows } from '#/kit/list/serverRows';
import { type Page, push } from '#/stack';
import { IconButton } from '#/ui/buttons/IconButton';
import { PlusIcon } from '#/ui/icons';
import { Screen } from '#/ui/page/Screen';
import { TabPages } from '#/ui/page/TabPages';
import {
  type AgencyUser,
  PersonalAgencyAddPage,
  PersonalAgencyDetailsPage,
  PersonalAgencyFilterPage,
} from './pages';
import { WorkAgencyItem } from './records/toDoRows';
import { ToDoCard } from './ToDoCard';
import { personalToDoFilter, toDoFilterArgs } from './toDoFilters';

const views = [
  { title: '我参与的', path: 'my-participate' },
  { title: '我发起的', path: 'my-start' },
  { title: '我关注的', path: 'my-attention' },
];

interface PersonalListArgs extends AgencyUser {
  view: (typeof views)[number];
  filter: SavedFilter;
}

const personalToDos: ListDefinition<WorkAgencyItem, PersonalListArgs> = {
  title: ({ view }) => view.title,
  refreshOn: ['personal-agency-option'],
  load: pagedRows(
    ({ view }) => `/api/user-work/personal/${view.path}`,
    WorkAgencyItem,
    ({ filter }) => filterQuery(personalToDoFilter, filter),
    { scope: 'host' },
  ),
  Card: ToDoCard,
  open: ({ id }, { userId, userName }) => push(PersonalAgencyDetailsPage, { id, userId, userName }),
};

/** The to-dos that people give to themselves and to each other. */
export const PersonalAgencyPage: Page<AgencyUser> = user => {
  const { filter, isOn } = useFilter(personalToDoFilter);
  return (
    <Screen
      title="个人待办"
      action={
        <FilterButton isOn={isOn} onClick={() => void push(PersonalAgencyFilterPage, toDoFilterArgs())} />
      }
    >
      <TabPages even tabs={views.map(view => listTab(personalToDos, { ...user, view, filter }))} />
      <IconButton
        label="新增待办"
        className="absolute right-15 bottom-12 size-48 rounded-full bg-brand text-white shadow-button"
        onClick={() => void push(PersonalAgencyAddPage, user)}
      >
        <PlusIcon className="size-24" />
      </IconButton>
    </Screen>
  );
};
