import type { RowPage } from './PagedList';

/**
 * The `load` of a list that is searched on the phone. A row is shown if one of its texts contains the search text,
 * in upper or lower case. With `countsHidden`, "已选 (1/3)" also counts the rows that the search hides.
 *
 *     load: localRows(({ people }: Args) => people, ({ name, code }) => [name, code])
 */
export function localRows<Row, Args extends object = {}>(
  rowsOf: (args: Args, signal: AbortSignal) => readonly Row[] | Promise<readonly Row[]>,
  textsOf: (row: Row) => readonly (string | null | undefined)[],
  { countsHidden = false } = {},
) {
  async function load(query: { search: string; signal: AbortSignal }, args: Args): Promise<RowPage<Row>> {
    const wanted = query.search.toLowerCase();
    const isFound = (row: Row) => !wanted || textsOf(row).some(text => text?.toLowerCase().includes(wanted));
    const all = await rowsOf(args, query.signal);
    return { items: all.filter(isFound), ...(countsHidden && { totalCount: all.length }) };
  }
  return Object.assign(load, { answersAll: true as const });
}
