/*
 * Lets the user choose one customer category in a sheet. The whole tree is loaded and flattened
 * before the sheet opens, so a search only filters the list in memory. A tap marks a category, and
 * the caller gets it when the user confirms with 完成.
 */
import { useState } from 'react';
import { XHttp } from '#/core/http/XHttp';
import { busyHere } from '#/kit/load/busyHere';
import { type Page, showOverlay, usePage } from '#/stack';
import { SearchField } from '#/ui/inputs/SearchField';
import { Panel, SheetBar } from '#/ui/overlays/Panel';
import { Empty } from '#/ui/page/Empty';
import type { CustomerCategory } from './records/customers';
import { flatCategories } from './rules/categories';

const TITLE = '选择客户行业';

const CategorySheet: Page<{ categories: readonly CustomerCategory[] }, CustomerCategory> = ({
  categories,
}) => {
  const { close } = usePage<CustomerCategory>();
  const [search, setSearch] = useState('');
  // Held apart from the filtered list, so a category stays chosen, and can be confirmed, while the
  // search hides it.
  const [chosen, setChosen] = useState<CustomerCategory>();
  // Only the name is searched, not the code. An empty search keeps every category, since each text
  // includes ''. A category without a name counts as ''.
  const shown = categories.filter(({ categoryName }) => (categoryName ?? '').includes(search.trim()));

  function choose(category: CustomerCategory) {
    (document.activeElement as HTMLElement | null)?.blur(); // closes the keyboard
    setChosen(category);
  }

  // The button stays disabled until something is chosen, so confirming never closes the sheet with
  // undefined.
  const header = (
    <>
      <SheetBar title={TITLE} ok="完成" disabled={!chosen} onOk={() => close(chosen)} />
      <div className="flex px-15 py-10">
        <SearchField value={search} hint="搜索客户分类" onChange={setSearch} onSearch={() => {}} />
      </div>
    </>
  );
  return (
    <Panel shape="sheet" label={TITLE} header={header}>
      <div role="radiogroup" className="h-360 px-15">
        {!shown.length && <Empty compact />}
        {shown.map((category, index) => (
          <button
            key={index}
            role="radio"
            aria-checked={!!chosen && category.id === chosen.id}
            className="mb-8 flex h-44 w-full items-center justify-between gap-12 rounded-8 border border-transparent bg-page px-12 text-14 aria-checked:border-brand aria-checked:bg-brand-soft aria-checked:text-brand"
            onClick={() => choose(category)}
          >
            <span className="truncate">{category.categoryName}</span>
            <span className="shrink-0 text-12 opacity-70">{category.categoryCode}</span>
          </button>
        ))}
      </div>
    </Panel>
  );
};

/**
 * The answer is taken raw, because `flatCategories` does the reading itself and accepts the tree
 * bare or inside `data`.
 */
const loadCategories = async () => flatCategories(await XHttp.get('/api/crm/customer-category?keyword'));

/** Answers undefined after going back. */
export async function showCustomerCategoryPicker() {
  // Without a loaded list the sheet does not open. An empty list is truthy, so it opens the sheet
  // with its empty state.
  const categories = await busyHere(loadCategories());
  return categories && showOverlay(CategorySheet, { categories });
}
