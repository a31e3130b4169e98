import type { RowPage } from './PagedList';

/**
 * The `load` of a list that is searched on the phone. A row is shown if one of its texts contains the search text,
 * in upper or lower case.
 *
 *     load: localRows(({ people }: Args) => people, ({ name, code }) => [name, code])
 */
export function localRows<Row, Args extends object = {}>(
  rowsOf: (args: Args, signal: AbortSignal) => readonly Row[] | Promise<readonly Row[]>,
  textsOf: (row: Row) => readonly (string | null | undefined)[],
) {
  async function load(query: { search: string; signal: AbortSignal }, args: Args): Promise<RowPage<Row>> {
    const wanted = query.search.toLowerCase();
    const isFound = (row: Row) => !wanted || textsOf(row).some(text => text?.toLowerCase().includes(wanted));
    return { items: (await rowsOf(args, query.signal)).filter(isFound) };
  }
  return Object.assign(load, { answersAll: true as const });
}
