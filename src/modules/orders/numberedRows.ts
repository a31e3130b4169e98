import type { RowPage } from '#/kit/list/PagedList';

/** A row with its place in the whole list, counted from 1. */
export type Numbered<Row> = Row & { place: number; rowCount: number };

/** Makes the `load` of a list number its rows. */
export function numberedRows<Row, Query, Args>(load: (query: Query, args: Args) => Promise<RowPage<Row>>) {
  return async (query: Query & { skip: number }, args: Args): Promise<RowPage<Numbered<Row>>> => {
    const page = await load(query, args);
    const rowCount = Math.max(page.totalCount ?? 0, query.skip + page.items.length);
    return {
      ...page,
      items: page.items.map((row, index) => ({ ...row, place: query.skip + index + 1, rowCount })),
    };
  };
}
