import { useEffect, useEffectEvent, useState } from 'react';
import { showError } from '#/core/http/handleError';
import { type EventName, XEvent } from '#/core/XEvent';
import { isOnTop, usePage } from '#/stack';
import type { ListBody, ListDefinition } from './definition';
import { type FilterFields, type FilterValues, filterBody } from './filters';
import { PagedList, type PagedListOptions, type RowQuery } from './PagedList';
import { usePageLists } from './usePageLists';

interface Options<Row, Filter>
  extends Pick<PagedListOptions<Row, Filter>, 'chosen' | 'choosesMany' | 'forgetsMarks' | 'onGone'> {
  /** Set by the page around the list. The list loads again when it changes. */
  filter?: Filter;
  /** The search text that the list opens with. */
  search?: string;
}

/**
 * A list that loads when it opens, when the values in `args` change, and after each event of `refreshOn`,
 * also while another page covers it.
 */
export function useList<Row, Args extends object, Fields extends FilterFields>(
  definition: ListDefinition<Row, Args, Fields>,
  args: Args,
  { filter, ...choice }: Options<Row, FilterValues<Fields>> = {},
) {
  const page = usePage();
  const endsBy = definition.load.answersAll ? 'one-page' : (definition.endsBy ?? 'short-page');
  const load = useEffectEvent((asked: RowQuery<FilterValues<Fields>>) => {
    const query = { ...asked, search: asked.search.trim() }; // keyboards add a blank after a word
    return definition.load({ ...query, body: listBody(definition, query, endsBy === 'one-page') }, args);
  });
  const [list] = useState(
    () =>
      new PagedList<Row, FilterValues<Fields>>({
        load: query => load(query),
        keyOf: row => rowKey(definition, row),
        pageSize: definition.pageSize ?? 10,
        endsBy,
        filter: definition.startFilter ?? {},
        onError: error => isOnTop(page) && showError(error),
        ...choice,
      }),
  );

  // Compared as texts, because a page makes these objects again each time it is drawn.
  const argsText = JSON.stringify(args);
  const filterText = JSON.stringify(filter);
  const events = definition.refreshOn?.join();

  // biome-ignore lint/correctness/useExhaustiveDependencies: rows for other arguments must not stay on the screen
  useEffect(() => list.clear, [list, argsText]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the texts stand for `args` and `filter`
  useEffect(() => {
    if (filter) list.set({ filter });
    void list.refresh();
  }, [list, argsText, filterText]);

  const { all } = usePageLists();
  useEffect(() => {
    const endings = (events?.split(',') ?? []).map(name => XEvent.on(name as EventName, () => list.reread()));
    all.add(list);
    return () => {
      for (const end of endings) end();
      all.delete(list);
    };
  }, [list, all, events]);

  return list;
}

/** Rows without a key are told apart by their values. */
const rowKey = <Row>({ keyOf }: Pick<ListDefinition<Row>, 'keyOf'>, row: Row) =>
  String((keyOf ? keyOf(row) : Object(row).id) ?? '') || JSON.stringify(row);

/** A list with a single page is asked without page numbers, and always with its search text. */
function listBody<Fields extends FilterFields>(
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
