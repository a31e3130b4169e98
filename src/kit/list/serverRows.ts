import { type TokenScope, XHttp } from '#/core/http/XHttp';
import { type ByArgs, forArgs, scopeIn } from '#/kit/load/pageArgs';
import { type Kind, listOf, orElse, pageOf, required } from '#/records/codec';
import type { ListBody } from './definition';
import type { RowPage } from './PagedList';

interface Query {
  body: ListBody;
  signal: AbortSignal;
}

interface RowsOptions<Row, Args> {
  /** With "GET" everything is sent in the address. "POST" for `pagedRows` and "GET" for `allRows` by default. */
  method?: 'GET' | 'POST';
  /** Whose token is sent. By default the `scope` that the page was opened with, else the current organisation's. */
  scope?: TokenScope;
  /** Leaves out rows that the server sends but the user should not see. */
  keep?(row: Row, args: Args): boolean;
}

interface AllRowsOptions<Row, Args> extends RowsOptions<Row, Args> {
  /** The server answers nothing when it has no rows. Otherwise such an answer is a failure. */
  mayAnswerNothing?: boolean;
}

/**
 * The `load` of a list whose server answers page by page, with `{ totalCount, items }`.
 * `more` is sent with every request. A search text or filter of the same name replaces its value.
 *
 *     load: pagedRows('/api/wms/otherWarehousingApply/list', Apply, { toExamineStatus: [2] })
 *     load: pagedRows('/api/user-work/work/my-working', Work, { title: '' }, { scope: 'host' })
 */
export function pagedRows<Row, Args extends object = {}>(
  path: ByArgs<Args, string>,
  row: Kind<Row, any>,
  more: ((args: Args) => object) | ListBody = {},
  { method = 'POST', scope, keep = () => true }: RowsOptions<NoInfer<Row>, NoInfer<Args>> = {},
) {
  const ask = request(method, path, required(pageOf(row)), more, scope);
  return async (query: Query, args: Args): Promise<RowPage<Row>> => {
    const { items, totalCount } = await ask(query, args);
    return { items: items.filter(row => keep(row, args)), totalCount, received: items.length };
  };
}

/**
 * The `load` of a list whose server answers all rows at once, as a bare list. The search text is sent even when it is empty.
 *
 *     load: allRows('/api/wmsTag', Tag, ({ formCode }) => ({ formCode }))
 */
export function allRows<Row, Args extends object = {}>(
  path: ByArgs<Args, string>,
  row: Kind<Row, any>,
  more: ((args: Args) => object) | ListBody = {},
  {
    method = 'GET',
    scope,
    keep = () => true,
    mayAnswerNothing,
  }: AllRowsOptions<NoInfer<Row>, NoInfer<Args>> = {},
) {
  const as = mayAnswerNothing ? orElse(listOf(row), null) : required(listOf(row));
  const ask = request<Row[] | null, Args>(method, path, as, more, scope);
  const load = async (query: Query, args: Args): Promise<RowPage<Row>> => ({
    items: (await ask(query, args))?.filter(row => keep(row, args)) ?? [],
  });
  return Object.assign(load, { answersAll: true as const });
}

function request<Answer, Args extends object>(
  method: 'GET' | 'POST',
  path: ByArgs<Args, string>,
  as: Kind<Answer, Answer>,
  more: ByArgs<Args, object>,
  scope: TokenScope | undefined,
) {
  return ({ body, signal }: Query, args: Args): Promise<Answer> => {
    const url = forArgs(path, args);
    const asked: ListBody = { ...forArgs<Args, object>(more, args), ...body };
    const options = { as, signal, scope: scope ?? scopeIn(args) };
    return method === 'GET'
      ? XHttp.get(url, { ...options, params: asked })
      : XHttp.postJson(url, asked, options);
  };
}
