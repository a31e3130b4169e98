import { useEffect, useState } from 'react';
import { showError } from '../../core/handleError';
import { XEvent } from '../../core/XEvent';
import type { ListDefinition } from './definition';
import type { FilterFields, FilterValues } from './filters';
import { PagedList, type PagedListOptions } from './PagedList';

interface Options<Row, Filter> extends Pick<PagedListOptions<Row, Filter>, 'chosen' | 'choosesMany'> {
  /** Set by the page around the list, which loads anew with each other one. */
  filter?: Filter;
}

/** A list that loads when it opens and whenever one of its events is announced, also while it is covered. */
export function useList<Row, Args extends object, Fields extends FilterFields>(
  definition: ListDefinition<Row, Args, Fields>,
  args: Args,
  { filter, ...choice }: Options<Row, FilterValues<Fields>> = {},
) {
  const [list] = useState(
    () =>
      new PagedList<Row, FilterValues<Fields>>({
        load: query => definition.load(query, args),
        keyOf: definition.keyOf,
        pageSize: definition.pageSize ?? 10,
        endsBy: definition.endsBy ?? 'short-page',
        filter: definition.startFilter ?? {},
        onError: showError,
        ...choice,
      }),
  );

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
