import { XHttp } from '#/core/XHttp';
import { integer, type Kind, listOf, record, required } from '#/records/codec';
import type { ListBody } from './definition';
import type { RowPage } from './PagedList';

interface Query {
  body: ListBody;
  signal: AbortSignal;
}

type Value = string | number | boolean | null | undefined;

/** What is sent besides the search text and the filters. It may depend on what the page was opened with. */
type More<Args, Content> = Content | ((args: Args) => Content);

const contentOf = <Args, Content>(more: More<Args, Content>, args: Args): Content =>
  typeof more === 'function' ? (more as (args: Args) => Content)(args) : more;

/**
 * The `load` of a list whose server answers page by page:
 *
 *     load: pagedRows('/api/wms/otherWarehousingApply/list', Apply, { toExamineStatus: [2] })
 */
export function pagedRows<Row, Args extends object = {}>(
  path: string | ((args: Args) => string),
  row: Kind<Row, any>,
  more: More<Args, object> = {},
) {
  const as = required(record('Page', { totalCount: integer, items: listOf(row) }));
  return ({ body, signal }: Query, args: Args): Promise<RowPage<Row>> =>
    XHttp.postJson(
      typeof path === 'string' ? path : path(args),
      { ...body, ...contentOf(more, args) },
      { as, signal },
    );
}

interface AllRowsOptions<Row> {
  /** "GET" unless said otherwise. */
  method?: 'GET' | 'POST';
  /** Leaves out rows that the server sends but the user should not see. */
  keep?(row: Row): boolean;
}

/**
 * The `load` of a list whose server answers all rows at once. The search text is always sent, even when it is empty.
 *
 *     load: allRows('/api/wmsTag', Tag, ({ formCode }) => ({ formCode }))
 */
export function allRows<Row, Args extends object = {}>(
  path: string,
  row: Kind<Row, any>,
  more: More<Args, Record<string, Value>> = {},
  { method = 'GET', keep = () => true }: AllRowsOptions<NoInfer<Row>> = {},
) {
  const as = required(listOf(row));
  async function load({ body, signal }: Query, args: Args): Promise<RowPage<Row>> {
    const asked = { ...body, ...contentOf(more, args) };
    const rows = await (method === 'GET'
      ? XHttp.get(path, { params: asked, as, signal })
      : XHttp.postJson(path, asked, { as, signal }));
    return { items: rows.filter(keep) };
  }
  return Object.assign(load, { answersAll: true as const });
}
