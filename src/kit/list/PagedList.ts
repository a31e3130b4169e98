import { Store } from '../../core/Store';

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

export interface RowPage<Row> {
  rows: readonly Row[];
  /** How many rows there are in all, where the server tells. */
  total?: number;
  /** How many rows the server sent, where some of them are not for showing. */
  received?: number;
}

export interface PagedListOptions<Row, Filter> {
  load(query: RowQuery<Filter>): Promise<RowPage<Row>>;
  keyOf(row: Row): string;
  pageSize: number;
  /** How the last page is known. `one-page`: the first answer holds everything. */
  endsBy: 'short-page' | 'total' | 'one-page';
  filter: Filter;
  chosen?: readonly Row[];
  choosesMany?: boolean;
  onError(error: unknown): void;
}

/** `reread` is not shown to the user: it only brings the rows up to date. */
type Load = 'refresh' | 'reread' | 'more';

export interface PagedListState<Row, Filter> extends Criteria<Filter> {
  rows: readonly Row[];
  total: number | undefined;
  loading: Load | undefined;
  failed: Load | undefined;
  /** False until the first answer. */
  isLoaded: boolean;
  isComplete: boolean;
  chosen: readonly Row[];
}

/** A list that grows page by page. Only the newest load may change it. */
export class PagedList<Row, Filter = {}> extends Store<PagedListState<Row, Filter>> {
  private newest?: AbortController;
  /** How many of the rows sent so far the server would still send: the next page begins behind them. */
  private received = 0;
  /** Those that it would not. */
  private readonly settled = new Set<string>();
  /** What the rows on screen were asked with; the search field may have moved on. */
  private asked: Criteria<Filter>;

  constructor(readonly options: PagedListOptions<Row, Filter>) {
    super({
      rows: [],
      total: undefined,
      search: '',
      filter: options.filter,
      loading: undefined,
      failed: undefined,
      isLoaded: false,
      isComplete: false,
      chosen: options.chosen ?? [],
    });
    this.asked = { search: '', filter: options.filter };
  }

  /** Starts again with the first page. */
  refresh = () => this.load('refresh');

  /** Loads the rows on screen anew, as many as there are, so that the reader keeps his place. */
  reread = () => this.load('reread');

  /** Rereads after a visit to another page, if that answers anything. */
  rereadAfter = async (visit: Promise<unknown>) => {
    if ((await visit) !== undefined) await this.reread();
  };

  /** Loads the next page. Scrolling calls this freely, so it waits its turn and leaves failures to `retry`. */
  more = async () => {
    const { loading, failed, isComplete } = this.state;
    if (!loading && !failed && !isComplete) await this.load('more');
  };

  /** Does the failed load again. */
  retry = async () => {
    if (this.state.failed) await this.load(this.state.failed);
  };

  /** Drops the load under way. */
  stop = () => this.newest?.abort();

  /** Takes away a row that the server has deleted. */
  remove = (row: Row) => {
    const key = this.options.keyOf(row);
    this.settle(key);
    const { rows, total, loading } = this.state;
    this.set({ rows: rows.filter(other => this.options.keyOf(other) !== key), total: total && total - 1 });
    // What is on its way may still have the row, or begin one too late.
    if (loading) void this.load(loading);
  };

  /** Shows a row as it is now. A settled one stays in sight, though it is no longer what was asked for. */
  replace = (row: Row, { isSettled = false } = {}) => {
    const key = this.options.keyOf(row);
    if (isSettled) this.settle(key);
    this.set({ rows: this.state.rows.map(other => (this.options.keyOf(other) === key ? row : other)) });
  };

  private settle(key: string) {
    if (this.settled.has(key)) return;
    this.settled.add(key);
    this.received--;
  }

  /** Marks a row, or takes the mark away. */
  toggle = (row: Row) => {
    const { keyOf, choosesMany } = this.options;
    const others = this.state.chosen.filter(other => keyOf(other) !== keyOf(row));
    const wasChosen = others.length < this.state.chosen.length;
    this.set({ chosen: wasChosen ? others : choosesMany ? [...others, row] : [row] });
  };

  private async load(kind: Load) {
    const { pageSize, keyOf, onError } = this.options;
    const { search, filter } = kind === 'refresh' ? this.state : this.asked;
    this.asked = { search, filter };
    const skip = kind === 'more' ? this.received : 0;
    const size = kind === 'reread' ? pageSize * Math.ceil(this.received / pageSize || 1) : pageSize;

    this.stop();
    const { signal } = (this.newest = new AbortController());
    this.set({ loading: kind, failed: undefined });
    try {
      const page = await this.options.load({ skip, size, search, filter, signal });
      if (signal.aborted) return;

      // Rows move between pages while people work. A row that comes twice is shown once, as it came last.
      const shown = kind === 'more' ? this.state.rows : [];
      const rows = new Map([...shown, ...page.rows].map(row => [keyOf(row), row]));
      if (kind !== 'more') {
        this.received = 0;
        this.settled.clear();
      }
      this.received += sent(page);
      this.set({
        rows: [...rows.values()],
        total: page.total ?? this.state.total,
        loading: undefined,
        isLoaded: true,
        isComplete: this.isLast(page),
        chosen: this.state.chosen.map(row => rows.get(keyOf(row)) ?? row),
      });
    } catch (error) {
      if (signal.aborted) return;
      this.set({ loading: undefined, failed: kind });
      onError(error);
    }
  }

  private isLast(page: RowPage<Row>) {
    const { endsBy, pageSize } = this.options;
    if (endsBy === 'total') return sent(page) === 0 || this.received >= (page.total ?? 0);
    // Not "fewer than asked for": a server may answer a long re-read with its usual page.
    return endsBy === 'one-page' || sent(page) === 0 || sent(page) % pageSize > 0;
  }
}

const sent = ({ rows, received = rows.length }: RowPage<unknown>) => received;
