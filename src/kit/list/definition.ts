import type { ComponentType } from 'react';
import type { EventName } from '../../core/XEvent';
import type { Action } from '../actions/Action';
import type { FilterFields, FilterValues } from './filters';
import type { PagedListOptions, RowPage, RowQuery } from './PagedList';

/**
 * Everything that tells one list from another. `Args` are what its page is opened with.
 *
 * Pages and actions that start from the list answer something when they changed its rows, which
 * are then loaded anew, and nothing otherwise.
 */
export interface ListDefinition<Row, Args extends object = {}, Fields extends FilterFields = {}> {
  title: string;
  load(query: RowQuery<FilterValues<Fields>>, args: Args): Promise<RowPage<Row>>;
  keyOf(row: Row): string;
  /** What the card of a row shows. It may offer `open` a second time, as what a tap on the card does. */
  Card: ComponentType<{ row: Row; open?(): unknown }>;
  /** 10 unless said otherwise. */
  pageSize?: number;
  /** A short page unless said otherwise. */
  endsBy?: PagedListOptions<Row, unknown>['endsBy'];
  /** `live` searches with every keystroke instead of the keyboard's search key. */
  search?: { hint: string; live?: boolean };
  filters?: Fields;
  /** The filters that are set when the list opens. */
  startFilter?: FilterValues<Fields>;
  open?(row: Row, args: Args): Promise<unknown>;
  create?: { label: string; open(args: Args): Promise<unknown> };
  /** Buttons at the foot of a card. Dangerous ones hide behind a swipe to the left, and are tapped twice. */
  rowActions?(row: Row, args: Args): readonly Action[];
  /** A round button above the list, such as the way to the map. */
  shortcut?: { label: string; Icon: ComponentType; open(args: Args): void };
  refreshOn?: readonly EventName[];
  /** Stands in for the rows when there are none. */
  emptyText?: string;
}
