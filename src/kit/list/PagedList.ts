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
  private received = 0;
  /** What the rows on screen were asked with; the search field may have moved on. */
  private asked: Criteria<Filter>;

  constructor(private readonly options: PagedListOptions<Row, Filter>) {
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
      this.received = skip + page.rows.length;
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

  private isLast({ rows, total = 0 }: RowPage<Row>) {
    const { endsBy, pageSize } = this.options;
    if (endsBy === 'total') return rows.length === 0 || this.received >= total;
    // Not "fewer than asked for": a server may answer a long re-read with its usual page.
    return endsBy === 'one-page' || rows.length === 0 || rows.length % pageSize > 0;
  }
}
