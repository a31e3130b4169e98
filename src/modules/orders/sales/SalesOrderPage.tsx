import { useState } from 'react';
import { CreateButton } from '#/kit/list/CreateButton';
import type { ListDefinition } from '#/kit/list/definition';
import { ListRows } from '#/kit/list/ListRows';
import { SearchBar } from '#/kit/list/SearchBar';
import { useList } from '#/kit/list/useList';
import { SalesOrderAddPage } from '#/modules/orders/pages';
import { push } from '#/stack';
import { ForwardIcon } from '#/ui/icons';
import { showPopupWindow } from '#/ui/overlays/PopupMenu';
import { Screen } from '#/ui/page/Screen';
import { salesByOrder, salesByProduct } from './salesOrderLists';

const views = [salesByOrder, salesByProduct] as readonly ListDefinition<object>[];
const titles = views.map(({ title }) => String(title));

export default function SalesOrderPage() {
  // Each choice in the menu starts a new list. It keeps the search text, but not the filters.
  const [{ count, view, search }, setChoice] = useState({ count: 0, view: 0, search: '' });
  return (
    <Screen
      title="销售订单"
      action={<CreateButton create={{ label: '新增', open: () => push(SalesOrderAddPage, {}) }} args={{}} />}
    >
      <View
        key={count}
        view={view}
        search={search}
        onChoose={(view, search) => setChoice({ count: count + 1, view, search })}
      />
    </Screen>
  );
}

interface ViewProps {
  view: number;
  search: string;
  onChoose(view: number, search: string): void;
}

function View({ view, search, onChoose }: ViewProps) {
  const definition = views[view]!;
  const list = useList(definition, {}, { search });

  async function choose(button: Element) {
    const chosen = await showPopupWindow(button, titles, view);
    if (chosen !== undefined) onChoose(chosen, list.state.search);
  }

  return (
    <>
      <SearchBar definition={definition} list={list}>
        <button
          className="roomy pressable flex h-36 shrink-0 items-center gap-2 pl-6 text-13"
          onClick={event => choose(event.currentTarget)}
        >
          {titles[view]}
          <ForwardIcon className="size-14 rotate-90 text-faint" />
        </button>
      </SearchBar>
      <ListRows definition={definition} args={{}} list={list} />
    </>
  );
}
