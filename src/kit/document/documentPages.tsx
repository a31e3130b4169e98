import { detailPage } from '#/kit/detail/detailPage';
import { Fields } from '#/kit/detail/Fields';
import { BusinessAttachmentSection } from '#/kit/files/BusinessAttachmentSection';
import type { FilterFields } from '#/kit/list/filters';
import { listPage } from '#/kit/list/ListPage';
import { pagedRows } from '#/kit/list/serverRows';
import { required } from '#/records/codec';
import { type Page, push } from '#/stack';
import { callRoute } from './callRoute';
import type { DocumentDetailPage, DocumentKind, Identified } from './definition';
import { LineCards } from './LineCards';
import { reviewActions } from './reviewActions';

/** The list and the detail page of one kind of document. */
export function documentPages<Row extends Identified, Document extends Identified, Line>(
  kind: DocumentKind<Row, Document, Line>,
): { List: Page; Detail: DocumentDetailPage } {
  const { name, routes, Form, actions } = kind;
  const { as, title = name, ...list } = kind.list;
  const Detail = documentDetail(kind);
  const List = listPage<Row, {}, FilterFields>({
    ...list,
    title,
    keyOf: ({ id }) => id ?? '',
    load: pagedRows(routes.list, as),
    open: row => push(Detail, { id: row.id, row }),
    create: Form && { label: '新增', open: () => push(Form, {}) },
    rowActions: actions && (row => actions(row, 'card')),
  });
  return { List, Detail };
}

type DetailArgs<Row> = Identified & { row?: Row };

function documentDetail<Row extends Identified, Document extends Identified, Line>(
  kind: DocumentKind<Row, Document, Line>,
): Page<DetailArgs<Row>, 'refresh'> {
  const { name, routes, files, detail, Form, canUnreview, actions } = kind;
  return detailPage<Document, DetailArgs<Row>>({
    title: detail.title ?? `${name}详情`,
    async load({ id, row }, signal) {
      const document = await callRoute(routes.load, { id, as: required(detail.as), signal });
      return detail.completed?.(document, row, signal) ?? document;
    },
    tabs: () => [
      { title: '基本信息', draw: document => <Fields of={document} fields={detail.fields} /> },
      {
        title: detail.linesTab,
        draw: document => <LineCards lines={detail.lines(document)} fields={detail.lineFields} />,
      },
      {
        title: '附件',
        draw: document => (
          <BusinessAttachmentSection
            value={detail.files(document)}
            blobFileType={files.type}
            blobConfig={files.store}
          />
        ),
      },
    ],
    actions: document => [
      ...reviewActions(document, { routes, Form, canUnreview: canUnreview?.(document) }),
      ...(actions?.(document, 'detail') ?? []),
    ],
  });
}
