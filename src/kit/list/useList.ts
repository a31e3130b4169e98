import { useEffect, useState } from 'react';
import { showError } from '#/core/handleError';
import { XEvent } from '#/core/XEvent';
import type { ListBody, ListDefinition } from './definition';
import { type FilterFields, type FilterValues, filterBody } from './filters';
import { PagedList, type PagedListOptions, type RowQuery } from './PagedList';

interface Options<Row, Filter> extends Pick<PagedListOptions<Row, Filter>, 'chosen' | 'choosesMany'> {
  /** Set by the page around the list. The list loads again when it changes. */
  filter?: Filter;
}

/**
 * A list that loads when it opens and after each event of `refreshOn`, also while another page covers it.
 * It keeps its first `args`: give the component a `key` if they can change.
 */
export function useList<Row, Args extends object, Fields extends FilterFields>(
  definition: ListDefinition<Row, Args, Fields>,
  args: Args,
  { filter, ...choice }: Options<Row, FilterValues<Fields>> = {},
) {
  const [list] = useState(() => {
    const { load, keyOf, pageSize = 10 } = definition;
    const endsBy = load.answersAll ? 'one-page' : (definition.endsBy ?? 'short-page');
    return new PagedList<Row, FilterValues<Fields>>({
      load: query => load({ ...query, body: bodyOf(definition, query, endsBy === 'one-page') }, args),
      keyOf,
      pageSize,
      endsBy,
      filter: definition.startFilter ?? {},
      onError: showError,
      ...choice,
    });
  });

  useEffect(() => {
    if (filter) list.set({ filter });
    void list.refresh();
    const endings = (definition.refreshOn ?? []).map(name => XEvent.on(name, list.reread));
    return () => {
      for (const end of endings) end();
      list.stop();
    };
  }, [list, definition, filter]);

  return list;
}

/** A list with a single page is asked without page numbers, and always with its search text. */
function bodyOf<Fields extends FilterFields>(
  { search, filters }: Pick<ListDefinition<any, any, Fields>, 'search' | 'filters'>,
  query: RowQuery<FilterValues<Fields>>,
  hasOnePage: boolean,
): ListBody {
  return {
    ...(!hasOnePage && { maxResultCount: query.size, skipCount: query.skip }),
    ...(search?.name && (query.search || hasOnePage) && { [search.name]: query.search }),
    ...filterBody(filters ?? ({} as Fields), query.filter),
  };
}
