/*
 * Answers the calls for each kind of warehouse document through one shared set of operations.
 * `askingOf` gathers the session's store, the kind and the sent values; an operation then reads or
 * changes the store with them. Lists pass through `rowsOf` or `linesOf`, forms through `draftOf`
 * and `store.save`, and batches of ids through `changeEach`. The routes come from the tables in
 * `kinds`, after three extra ones for the allocation apply.
 */
import { type Api, type Call, paged, Refusal } from '../Api';
import { matching } from '../rows';
import { draftOf } from './drafts';
import { type DocumentKind, kinds, type Operation } from './kinds';
import { contains, isFoundBy } from './products';
import { detailOf, headOf, lineReply } from './replies';
import { type Document, type Keys, refuse, type Store, waiting } from './Store';
import { storeOf } from './seed';

/** A request for documents of one kind. `asked` holds the values of its path, query and body. */
interface Asking {
  store: Store;
  kind: DocumentKind;
  asked: Keys;
  body: any;
}

/**
 * Later spreads win: an id in the path beats one in the query, which beats one in the body.
 */
const askingOf = (kind: DocumentKind, { session, params, query, body }: Call): Asking => ({
  store: storeOf(session),
  kind,
  asked: { ...(typeof body === 'object' && body), ...query, ...params },
  body,
});

/**
 * Routes such as `PUT /update` have no id in their path; it then comes from the query or the body.
 */
const documentOf = ({ store, kind, asked }: Asking) => store.find(kind, asked.id ?? asked.idOrNo ?? asked.no);

/** The search text finds the document's own number and those of its order and project. Other keys filter. */
function rowsOf({ store, kind, asked }: Asking, isMeant: (document: Document) => boolean = () => true) {
  const { no, orderNo, ...criteria } = asked;
  const rows = store
    .allOf(kind)
    .filter(isMeant)
    .map(document => headOf(document));
  return matching(rows, criteria).filter(row =>
    contains(no ?? orderNo, row.no, row.orderNo, row.crmSaleOrderNo, row.stockSaleOrderNo, row.projectNo),
  );
}

/** A request without a page size gets all rows. */
const pageOf = (rows: Keys[], { asked }: Asking) => paged(rows, { maxResultCount: rows.length, ...asked });

/**
 * One waiting line is enough: with 0 and 5 waiting the document is still offered, with 0 and 0 it
 * drops out.
 */
const isOpen = (document: Document) => document.isReviewed && document.lines.some(line => waiting(line) > 0);

function linesOf(asking: Asking) {
  const { keyWord, keyword, filter } = asking.asked;
  return documentOf(asking)
    .lines.filter(line => waiting(line) > 0 && isFoundBy(line.sku, keyWord ?? keyword ?? filter))
    .map(line => lineReply(asking.store, line));
}

/** Changes each of the documents. Those that can't be changed are told in a success reply. */
function changeEach({ store, kind, body }: Asking, change: (document: Document) => void) {
  // Each id is handled by itself, so a refusal neither undoes the changes before it nor stops
  // those after it.
  const errorMessages = (body as string[]).flatMap(id => {
    try {
      change(store.find(kind, id));
      return [];
    } catch (error) {
      if (error instanceof Refusal) return [error.message];
      throw error;
    }
  });
  // Three ids with one refusal give `code` 1 and one message, or `successCount` 2 and `errorCount`
  // 1.
  const errorCount = errorMessages.length;
  return kind.refusesByCode
    ? { code: errorCount > 0 ? 1 : 0, errorMessages }
    : { successCount: body.length - errorCount, errorCount, errorMessages };
}

const operations: Record<Operation, (asking: Asking) => unknown> = {
  list: asking => pageOf(rowsOf(asking), asking),
  offer: asking => pageOf(rowsOf(asking, isOpen), asking),
  offerAll: asking => rowsOf(asking, isOpen),
  linePage: asking => pageOf(linesOf(asking), asking),
  lines: linesOf,
  get: asking => detailOf(asking.store, documentOf(asking)),
  create: ({ store, kind, body }) => headOf(store.save(draftOf(store, kind, body))),
  update(asking) {
    const { store, kind, body } = asking;
    // Passed on twice: `draftOf` takes the number from it when the form sends none, and `save`
    // gets it beside the draft.
    const old = documentOf(asking);
    return headOf(store.save(draftOf(store, kind, body, old), old));
  },
  review: asking => changeEach(asking, document => asking.store.review(document)),
  counterReview: asking => changeEach(asking, document => asking.store.counterReview(document)),
  remove: asking => asking.store.remove(documentOf(asking)),
};

/** The routes of all kinds of document. */
export function documentRoutes(api: Api) {
  function on(kind: DocumentKind, route: string, answer: (asking: Asking) => unknown) {
    // Nothing behind the space, as in "DELETE ", gives an empty path and so the base itself. A
    // double slash is kept.
    const [method = '', path] = route.split(' ');
    // The function is called without `api` before it, so it can't depend on `this`.
    const add = api[method.toLowerCase() as 'get' | 'post' | 'put' | 'delete'];
    add(`/api/wms/${kind.base}${path}`, call => answer(askingOf(kind, call)), 'tenant');
  }

  const { allocationApply } = kinds;
  const isOnItsWay = ({ lines }: Document) =>
    lines.some(line => line.followers.some(sent => sent.document.isReviewed && waiting(sent) > 0));
  on(allocationApply, 'GET /list/warehousing', asking => pageOf(rowsOf(asking, isOnItsWay), asking));
  for (const [path, progress, endStatus, problem] of [
    ['outbound', 'outboundStatus', 1, '未全部出库，或已确认出库'],
    ['warehousing', 'warehousingStatus', 2, '未全部入库，或已确认入库'],
  ] as const)
    on(allocationApply, `PUT //${path}`, asking =>
      changeEach(asking, document => {
        // The steps run in order: "outbound" takes `endStatus` from 0 to 1 and "warehousing" from
        // 1 to 2, so neither can be confirmed twice or out of turn.
        if (headOf(document)[progress] !== 2 || document.endStatus !== endStatus - 1) refuse(problem);
        document.endStatus = endStatus;
      }),
    );

  // The first route that fits answers, so in each kind fixed paths stand before those with an id.
  for (const kind of Object.values(kinds))
    for (const [operation, routes] of Object.entries(kind.routes))
      for (const route of routes) on(kind, route, operations[operation as Operation]);
}
