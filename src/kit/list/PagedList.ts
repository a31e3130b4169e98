import { isClearRefusal } from '#/core/http/CallFailed';
import { isSuccessShown } from '#/core/notices';
import { Store } from '#/core/Store';

/** What the user is looking for. */
interface Criteria<Filter> {
  search: string;
  filter: Filter;
}

export interface RowQuery<Filter> extends Criteria<Filter> {
  skip: number;
  size: number;
  /** Aborted when the answer no longer counts. */
  signal: AbortSignal;
}

/** What the server answers to most lists. */
export interface RowPage<Row> {
  items: readonly Row[];
  /** How many rows there are on all pages, if the server says so. */
  totalCount?: number | null;
  /** How many rows the server sent, if some of them are left out of `items`. */
  received?: number;
}

export interface PagedListOptions<Row, Filter> {
  load(query: RowQuery<Filter>): Promise<RowPage<Row>>;
  keyOf(row: Row): string;
  pageSize: number;
  /** How the list finds its end: a page is short, the total is reached, or there is only one page. */
  endsBy: 'short-page' | 'total' | 'one-page';
  filter: Filter;
  search?: string;
  chosen?: readonly Row[];
  choosesMany?: boolean;
  /** 'hidden' removes the marks of rows that are no longer listed. 'at-search' removes all marks at a new search. */
  forgetsMarks?: 'hidden' | 'at-search';
  /** Gets the marked rows that the whole list no longer has. They lose their marks. For a list without filters. */
  onGone?(rows: readonly Row[]): void;
  onError(error: unknown): void;
}

/** `reread` loads the rows on screen again without showing the waiting sign. */
type Load = 'refresh' | 'reread' | 'more';

interface PagedListState<Row, Filter> extends Criteria<Filter> {
  rows: readonly Row[];
  total: number | undefined;
  loading: Load | undefined;
  failed: Load | undefined;
  /** Why the last load has failed. */
  error?: unknown;
  /** False until the first answer. */
  isLoaded: boolean;
  isComplete: boolean;
  chosen: readonly Row[];
}

/** A list that grows page by page. Only the newest load may change it. */
export class PagedList<Row, Filter = {}> extends Store<PagedListState<Row, Filter>> {
  private newest?: AbortController;
  /** How many of the loaded rows the server still has. The next page begins after them. */
  private received = 0;
  /** Whether the totals of later pages are wrong. Then only that of the first page counts. */
  private areLaterTotalsWrong = false;
  /** Rows that the server no longer returns, because they are deleted or no longer fit the filter. */
  private readonly goneKeys = new Set<string>();
  /** The search text and filter of the rows on screen. The search field may show a newer text. */
  private asked: Criteria<Filter>;
  /** Extra keys for rows that have the same key as another row of the same answer. */
  private readonly twinKeys = new WeakMap<object, string>();

  constructor(readonly options: PagedListOptions<Row, Filter>) {
    super({
      rows: [],
      total: undefined,
      search: options.search ?? '',
      filter: options.filter,
      loading: undefined,
      failed: undefined,
      isLoaded: false,
      isComplete: false,
      chosen: options.chosen ?? [],
    });
    this.asked = { search: '', filter: options.filter };
  }

  /** No two rows on the screen have the same key. */
  keyOf = (row: Row) => this.twinKeys.get(Object(row)) ?? this.options.keyOf(row);

  /** Starts again with the first page. */
  refresh = (options?: { quiet: boolean }) => this.load('refresh', options?.quiet);

  /**
   * Loads the rows on screen again, as many as there are, so that the user keeps their place. A failure shows no notice
   * unless the user has asked for it: the page says that its rows are old.
   */
  reread = ({ quiet = true } = {}) => this.load('reread', quiet);

  /** Loads the next page. Does nothing while another load runs, or after a failure. */
  more = async () => {
    const { loading, failed, isComplete } = this.state;
    if (!loading && !failed && !isComplete) await this.load('more');
  };

  /** Does the failed load again. */
  retry = async (options?: { quiet: boolean }) => {
    if (this.state.failed) await this.load(this.state.failed, options?.quiet);
  };

  /** Ignores the answer that is still to come. */
  stop = () => this.newest?.abort();

  /** Forgets the rows. The search text, the filter and the marks stay. */
  clear = () => {
    this.stop();
    this.received = 0;
    this.set({ rows: [], total: undefined, failed: undefined, isLoaded: false, isComplete: false });
  };

  /** Takes away a row that the server has deleted. */
  remove = (row: Row) => {
    const key = this.keyOf(row);
    this.markGone(key);
    const { rows, loading } = this.state;
    this.set({ rows: rows.filter(other => this.keyOf(other) !== key) });
    // The answer to a running request may still contain the row, so ask again.
    if (loading) void this.load(loading);
  };

  /** Replaces a row. `isSettled` means that it no longer fits the filter; it still stays on the screen. */
  replace = (row: Row, { isSettled = false } = {}) => {
    const key = this.keyOf(row);
    if (isSettled) this.markGone(key);
    this.set({ rows: this.state.rows.map(other => (this.keyOf(other) === key ? row : other)) });
  };

  private markGone(key: string) {
    if (this.goneKeys.has(key)) return;
    this.goneKeys.add(key);
    this.received--;
    this.set({ total: this.state.total && this.state.total - 1 });
  }

  /** Marks a row, or takes the mark away. */
  toggle = (row: Row) => {
    const { keyOf } = this;
    const { choosesMany } = this.options;
    const others = this.state.chosen.filter(other => keyOf(other) !== keyOf(row));
    const wasChosen = others.length < this.state.chosen.length;
    this.set({ chosen: wasChosen ? others : choosesMany ? [...others, row] : [row] });
  };

  private async load(kind: Load, quiet = isSuccessShown()) {
    const { pageSize, onError, onGone, forgetsMarks } = this.options;
    const { search, filter } = kind === 'refresh' ? this.state : this.asked;
    if (forgetsMarks === 'at-search' && search !== this.asked.search) this.set({ chosen: [] });
    this.asked = { search, filter };
    const skip = kind === 'more' ? this.received : 0;
    const size = kind === 'reread' ? pageSize * Math.ceil(this.received / pageSize || 1) : pageSize;

    this.stop();
    const { signal } = (this.newest = new AbortController());
    this.set({ loading: kind, failed: undefined });
    try {
      const answer = await this.options.load({ skip, size, search, filter, signal });
      if (signal.aborted) return;
      const isTotalWrong = kind === 'more' && this.areLaterTotalsWrong;
      const page = isTotalWrong ? { ...answer, totalCount: this.state.total } : answer;

      this.tellApart(page.items);
      // While people work, a row can move to another page and come twice. Show it once, with its newest values.
      const shown = kind === 'more' ? this.state.rows : [];
      const rows = new Map([...shown, ...page.items].map(row => [this.keyOf(row), row]));
      if (kind !== 'more') {
        this.received = 0;
        this.goneKeys.clear();
        this.areLaterTotalsWrong = false;
      }
      this.received += sent(page);
      const hasShrunk = kind === 'more' && this.hasShrunk(page);
      // Some servers answer each page with the same rows. These may be all rows, or not. Without a total, the list ends
      // when they come for the third time: the second time, a page of new rows may only have moved them down.
      const isRepeated = rows.size > 0 && rows.size === shown.length && rows.size === page.items.length;
      const enough = page.totalCount ?? 3 * sent(page);
      const isComplete = this.isLast(page) || (isRepeated && this.received >= enough);
      const isWhole = isComplete && !isRepeated && !search && !hasShrunk;
      const gone = onGone && isWhole ? this.state.chosen.filter(row => !rows.has(this.keyOf(row))) : [];
      this.set({
        rows: [...rows.values()],
        total: (kind === 'more' ? page.totalCount || undefined : page.totalCount) ?? this.state.total,
        loading: undefined,
        isLoaded: true,
        isComplete,
        chosen: this.state.chosen
          .filter(row => !gone.includes(row) && (forgetsMarks !== 'hidden' || rows.has(this.keyOf(row))))
          .map(row => rows.get(this.keyOf(row)) ?? row),
      });
      if (gone.length) onGone?.(gone);
      if (hasShrunk) {
        await this.reread();
        // The total is larger again, and no row has moved up. So nobody has taken rows out.
        this.areLaterTotalsWrong =
          (this.state.total ?? 0) > (page.totalCount ?? 0) &&
          this.state.rows.every(row => rows.has(this.keyOf(row)));
      }
    } catch (error) {
      if (signal.aborted) return;
      // A server may refuse so many rows at once. The next try then begins with the first page.
      const failed = kind === 'reread' && isClearRefusal(error) ? 'refresh' : kind;
      this.set({ loading: undefined, failed, error });
      if (!quiet) onError(error);
    }
  }

  /**
   * Whether somebody else has taken rows out. As many others have then moved up to the pages that are loaded already.
   * But some servers send a total of 0 with every empty page after the last row, so a 0 counts only if rows are
   * missing.
   */
  private hasShrunk({ totalCount }: RowPage<Row>) {
    const { total = 0 } = this.state;
    return totalCount === 0 ? this.received < total : (totalCount ?? total) < total;
  }

  /** All rows of one answer are shown, also if they have the same id, as stock rows can. */
  private tellApart(rows: readonly Row[]) {
    const counts = new Map<string, number>();
    for (const row of rows) {
      const key = this.options.keyOf(row);
      const count = (counts.get(key) ?? 0) + 1;
      counts.set(key, count);
      if (count > 1) this.twinKeys.set(Object(row), `${key} (${count})`);
      else this.twinKeys.delete(Object(row));
    }
  }

  private isLast(page: RowPage<Row>) {
    const { endsBy, pageSize } = this.options;
    if (endsBy === 'total') return sent(page) === 0 || this.received >= (page.totalCount ?? 0);
    // A server may answer a long `reread` with its usual page size, so compare with `pageSize`.
    return endsBy === 'one-page' || isLastPage(page, pageSize, this.received);
  }
}

/**
 * Whether no more rows follow this page. A short page is the last one, unless the total says more: a server may send
 * fewer rows than it is asked for. `received` counts the rows of all pages so far.
 */
export const isLastPage = (page: RowPage<unknown>, pageSize: number, received: number) =>
  sent(page) === 0 || (sent(page) % pageSize > 0 && received >= (page.totalCount ?? 0));

const sent = ({ items, received = items.length }: RowPage<unknown>) => received;
