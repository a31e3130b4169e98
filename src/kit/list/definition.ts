import type { ComponentType } from 'react';
import type { EventName } from '#/core/XEvent';
import type { Action } from '#/kit/actions/Action';
import type { FilterFields, FilterValues } from './filters';
import type { PagedListOptions, RowPage, RowQuery } from './PagedList';

/** What a list asks its server for. `body` has the page, search text and filters under the server's keys, ready to send. */
export interface ListQuery<Fields extends FilterFields> extends RowQuery<FilterValues<Fields>> {
  body: ListBody;
}

/** `maxResultCount` and `skipCount`, then the search text and the filters. */
export type ListBody = Record<string, any>;

interface LoadRows<Row, Args, Fields extends FilterFields> {
  (query: ListQuery<Fields>, args: Args): Promise<RowPage<Row>>;
  /** Set by `allRows` and `localRows`: there is one page only. */
  answersAll?: true;
}

/**
 * A list: how its rows are asked for, shown, opened and changed. `Args` are what its page is opened with.
 *
 * `open`, `create` and actions answer something if they have changed the rows. The list then loads them again.
 */
export interface ListDefinition<Row, Args extends object = {}, Fields extends FilterFields = FilterFields> {
  /** `total` is the number of rows that the server has. Only a `listPage` knows it, after the first answer. */
  title: string | ((args: Args, total?: number) => string);
  /** `pagedRows(path, Row)` and `allRows(path, Row)` serve most lists, `localRows` those that are on the phone. */
  load: LoadRows<Row, Args, Fields>;
  /** The unique key of a row. Its `id` by default. */
  keyOf?(row: Row): string | null | undefined;
  /** Draws a row; `recordCard` makes most cards. A tap on the card opens the row. `open` is for a button on it that does the same. */
  Card: ComponentType<{ row: Row; args: Args; open?(): unknown }>;
  /** 10 by default. */
  pageSize?: number;
  /** How the list knows that there are no more rows. 'short-page' by default. */
  endsBy?: PagedListOptions<Row, unknown>['endsBy'];
  /** `name` is the server's key for the text. `live` searches while the user types, not only when they press search. */
  search?: { hint: string; name?: string; live?: boolean };
  filters?: Fields;
  /** The filters that are set when the list opens. */
  startFilter?: FilterValues<Fields>;
  open?(row: Row, args: Args): Promise<unknown>;
  /** A button in the title bar of a list page or a picker. */
  create?: { label: string; open(args: Args): Promise<unknown> };
  /** A round button in the lower corner. A picker does not show it. */
  corner?: { label: string; Icon: ComponentType; open(args: Args): Promise<unknown> };
  /**
   * Buttons at the foot of a card. A dangerous one is red.
   * Without a `question` it appears only after a swipe to the left, and needs two taps.
   */
  rowActions?(row: Row, args: Args): readonly Action[];
  refreshOn?: readonly EventName[];
  /** Shown above the first row and scrolls with the rows, for figures about the whole list. */
  Head?: ComponentType<{ args: Args }>;
  /** Shown when there are no rows. */
  emptyText?: string;
}
