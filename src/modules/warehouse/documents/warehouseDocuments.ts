import { formatDateTime } from '#/core/format/dates';
import { notice } from '#/core/notices';
import type { Action } from '#/kit/actions/Action';
import { pickMany } from '#/kit/choices/pickMany';
import { callRoute, type Route } from '#/kit/document/callRoute';
import type {
  DocumentFormDefinition,
  DocumentFormPage,
  DocumentKind,
  Identified,
} from '#/kit/document/definition';
import { documentForm } from '#/kit/document/documentForm';
import { documentPages } from '#/kit/document/documentPages';
import type { FormField } from '#/kit/form/fields';
import { busyHere } from '#/kit/load/busyHere';
import { SelectWmsEmployeePage } from '#/modules/stock';
import { type Kind, required } from '#/records/codec';
import type { DocumentFile } from '#/records/DocumentFile';
import { push } from '#/stack';
import { InboundIcon, OutboundIcon } from '#/ui/goodsIcons';
import { consumeBeforeSaving } from './consumeNumber';
import { type Tagged, tagNames } from './documentFields';
import type { WarehouseKind, WritableKind } from './kinds';
import { loadTagsOfForm } from './requests';

// Adds to the document kit what all warehouse documents share. `kind` is an entry of `warehouseKinds`.

const store = {
  uploadPicturePath: '/api/wms-blob/upload-picture',
  uploadFilePath: '/api/wms-blob/upload-file',
  blobModule: 'wms-blob',
};

interface Contents<Line> {
  products: Line[];
  attachments: DocumentFile[];
}

type WarehousePages<Head extends Identified, Line> = Omit<
  DocumentKind<Head, Head & Contents<Line>, Line>,
  'name' | 'files' | 'detail'
> & { detail: Omit<DocumentKind<Head, Head & Contents<Line>, Line>['detail'], 'lines' | 'files'> };

/** The list and the detail page of a kind. */
export const warehousePages = <Head extends Identified, Line>(
  { name, fileType }: WarehouseKind,
  { detail, ...definition }: WarehousePages<Head, Line>,
) =>
  documentPages<Head, Head & Contents<Line>, Line>({
    ...definition,
    name,
    files: { store, type: fileType },
    detail: { ...detail, lines: ({ products }) => products, files: ({ attachments }) => attachments },
  });

type Remarked = Tagged & { remark: string | null };

type WarehouseForm<Head extends object, Line extends object> = Omit<
  DocumentFormDefinition<Head, Line>,
  'name' | 'number' | 'files' | 'lines'
> & {
  /** The name of the kind unless said otherwise. */
  name?: string;
  number: Omit<DocumentFormDefinition<Head, Line>['number'], 'business'>;
  lines: Omit<DocumentFormDefinition<Head, Line>['lines'], 'key'>;
  /** The server's keys for lines and files, where they are not "products" and "attachments". */
  keys?: { lines?: string; files?: string };
};

/** The form of a kind. Its head ends with the rows 标签 and 备注. The number is reported before the document is sent. */
export function warehouseForm<Head extends Remarked, Line extends object>(
  kind: WritableKind,
  { keys, number, fields, lines, body, ...definition }: WarehouseForm<Head, Line>,
): DocumentFormPage {
  return documentForm<Head, Line>({
    name: kind.name,
    ...definition,
    number: {
      business: kind.numberRule,
      consume: consumeBeforeSaving(),
      keepsTyped: 'when-taken',
      ...number,
    },
    // Every head has tags and a remark. The compiler can't check that, because `Head` is generic.
    fields: [...fields, ...lastRows(kind)] as unknown as typeof fields,
    lines: { ...lines, key: keys?.lines ?? 'products' },
    files: { store, type: kind.fileType, key: keys?.files ?? 'attachments' },
    body(rows, draft) {
      const tagged = { ...rows, tagIds: draft.tags.map(({ id }) => id ?? '') };
      return body?.(tagged, draft) ?? tagged;
    },
  });
}

const lastRows = ({ tagForm }: WritableKind): FormField<Remarked>[] => [
  {
    kind: 'picked',
    label: '标签',
    text: document => tagNames(document).join(' - '),
    cleared: { tags: [] },
    async pick(document) {
      const offered = await busyHere(loadTagsOfForm(tagForm));
      if (!offered) return undefined;
      const tags = await pickMany(
        '请选择标签',
        offered,
        ({ tagName }) => tagName ?? '',
        ({ id }) => document.tags.some(tag => tag.id === id),
      );
      return tags && { tags };
    },
  },
  { kind: 'text', label: '备注', key: 'remark', limit: 500 },
];

/** Loads a document and splits it into head, lines and files. For `stored` and `take` of a form. */
export async function loadDocument<Document extends Contents<object>>(
  route: Route,
  as: Kind<Document>,
  id: string | null,
  signal: AbortSignal,
) {
  const { products, attachments, ...head } = await callRoute(route, { id, as: required(as), signal });
  return { head, lines: products as Document['products'], files: attachments };
}

/** The action of an apply that starts an order from it. */
export const orderFrom = (
  apply: Identified,
  label: `${string}${'入库' | '出库'}`,
  Form: DocumentFormPage,
  isOffered: boolean,
): Action => ({
  label,
  Icon: label.endsWith('入库') ? InboundIcon : OutboundIcon,
  isMain: true,
  isOffered,
  run: () => push(Form, { sourceId: apply.id }),
});

/** An `add` for lines that come from the source. Without a source it only shows the message. */
export const addFromSource =
  <Values extends { sourceNo: string | null }, Line>(
    add: (sourceNo: string, draft: Values) => Promise<readonly Line[] | undefined>,
    message = '请先选择来源单据',
  ) =>
  async (draft: Values) =>
    draft.sourceNo ? add(draft.sourceNo, draft) : void notice.info(message);

/** "2026-05-01": the first date of a new document. */
export const todayForDocument = () => formatDateTime(new Date(), 'yyyy-MM-dd');

/** A date as it stands in a document number: "20260501". Empty if there is none. */
export const dateInNumber = (date: string | null | undefined) => formatDateTime(date, 'yyyyMMdd');

/** The `pickUser` of `handledBy`. For an employee without an account it uses the employee's id. */
export async function pickWarehouseUser() {
  const employee = await push(SelectWmsEmployeePage, {});
  const userId = employee?.userId || employee?.id;
  return userId ? { userId, userName: employee.name } : undefined;
}

// The server has several sets of keys for who handles a document. They are for `handledBy`.
export const handlerDepKeys = {
  userId: 'handlerUserId',
  userName: 'handlerUserName',
  departmentId: 'handlerDepId',
  departmentName: 'handlerDepName',
} as const;
export const managerKeys = {
  userId: 'managerId',
  userName: 'managerName',
  departmentId: 'managerDepartmentId',
  departmentName: 'managerDepartmentName',
} as const;
export const applyDepKeys = {
  userId: 'applyUserId',
  userName: 'applyUserName',
  departmentId: 'applyDepId',
  departmentName: 'applyDepName',
} as const;

/** Whether a typed number has only letters, digits, "-", "_" and ".". */
export const isDocumentNumber = (no: string | null) => /^[\w.-]+$/.test(no?.trim() ?? '');
