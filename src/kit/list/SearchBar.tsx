import type { ReactNode } from 'react';
import { useStore } from '#/core/Store';
import { FilterButton } from '#/kit/filter/FilterButton';
import { showOverlay } from '#/stack';
import { SearchField } from '#/ui/inputs/SearchField';
import type { ListDefinition } from './definition';
import { FilterDrawer } from './FilterDrawer';
import type { FilterFields, FilterValues } from './filters';
import type { PagedList } from './PagedList';

interface SearchBarProps<Fields extends FilterFields> {
  definition: Pick<ListDefinition<any, any, Fields>, 'search' | 'filters'>;
  /** What the page was opened with. The choices of the filters may depend on it. */
  args?: object;
  list: PagedList<any, FilterValues<Fields>>;
  /** Stands between the search field and the filter button. */
  children?: ReactNode;
}

export function SearchBar<Fields extends FilterFields>({
  definition,
  args,
  list,
  children,
}: SearchBarProps<Fields>) {
  const { search: text, filter } = useStore(list);
  const { search, filters } = definition;

  async function chooseFilters(fields: Fields) {
    const values = await showOverlay(FilterDrawer, { fields, values: filter, args });
    if (!values) return list.reread();
    list.set({ filter: values as FilterValues<Fields> });
    return list.refresh();
  }

  if (!search && !filters) return null;

  return (
    <div className="flex shrink-0 items-center justify-end gap-4 bg-white px-15 pt-4 pb-10">
      {search && (
        <SearchField
          {...search}
          value={text}
          onChange={value => list.set({ search: value })}
          onSearch={() => list.refresh()}
        />
      )}
      {children}
      {filters && (
        <FilterButton isOn={Object.keys(filter).length > 0} onClick={() => chooseFilters(filters)} />
      )}
    </div>
  );
}
