import type { Action } from '#/kit/actions/Action';
import type { Field } from '#/kit/detail/Field';
import type { Attachment, AttachmentBlobConfig } from '#/kit/files/attachments';
import type { Check, NoticeKind } from '#/kit/form/definition';
import type { NumberRule } from '#/kit/form/FormNumber';
import type { FormBody, FormField, TextKey } from '#/kit/form/fields';
import type { LineSection } from '#/kit/form/sections';
import type { ListDefinition } from '#/kit/list/definition';
import type { Kind } from '#/records/codec';
import type { Page } from '#/stack';
import type { Route } from './callRoute';

// A kind of document has two definitions. `DocumentKind` is for reading it: its list and its detail page.
// `DocumentFormDefinition` is for writing it. A kind that is only read has no form.

export interface Identified {
  id: string | null;
}

/** Where the server keeps the files of a kind, and its number for that kind. */
interface DocumentFiles {
  store: AttachmentBlobConfig;
  type: number;
}

/** `Row` is a document in the list, `Document` is the whole of it, `Line` is one of its lines. */
export interface DocumentKind<Row extends Identified, Document extends Identified, Line> {
  /** Such as "其他入库单". The titles of the pages are made from it. */
  name: string;
  routes: DocumentRoutes;
  files: DocumentFiles;
  list: Pick<ListDefinition<Row>, 'search' | 'filters' | 'startFilter' | 'Card'> & {
    as: Kind<Row>;
    /** The name of the kind by default. */
    title?: string;
  };
  detail: {
    as: Kind<Document>;
    /** The name of the kind and "详情" by default. */
    title?: string;
    /** Adds values that the server sends only in the list, such as totals. `row` is the row that opened the page. */
    completed?(document: Document, row: Row | undefined, signal: AbortSignal): Promise<Document>;
    fields: readonly Field<Document>[];
    files(document: Document): readonly Attachment[];
    lines(document: Document): readonly Line[];
    /** The title of the tab with the lines. */
    linesTab: string;
    lineFields: readonly Field<Line>[];
  };
  /** Makes new documents, and edits them if `routes` has `update`. */
  Form?: DocumentFormPage;
  /** False if the review of this document can no longer be taken back. */
  canUnreview?(document: Document): boolean;
  /** More actions for the card and the detail page. 审核, 反审, 编辑 and 删除 come from `routes`. */
  actions?(document: Row | Document, place: 'card' | 'detail'): readonly Action[];
}

/** The requests of a kind. Without a route, its action is not offered. */
export interface DocumentRoutes {
  /** The path that answers a page of rows. */
  list: `/${string}`;
  load: Route;
  create?: Route;
  update?: Route;
  /** Sent with a list of ids, like `unreview`. */
  review?: Route;
  unreview?: Route;
  /** These are done also if the server answers nothing. Otherwise an empty answer means that nobody knows. */
  mayAnswerNothing?: readonly ('review' | 'unreview')[];
  remove?: Route;
}

/** `id`: the document to edit. `sourceId`: the document to make a new one from. Neither for an empty form. */
export interface DocumentFormArgs {
  id?: string | null;
  sourceId?: string | null;
}

export type DocumentFormPage = Page<DocumentFormArgs, 'refresh'>;
export type DocumentDetailPage = Page<Identified, 'refresh'>;

/** A document in its form: the values of its head under the server's keys, its lines and its files. */
export type Draft<Head, Line> = Head & DraftParts<Line>;

interface DraftParts<Line> {
  isNew: boolean;
  lines: readonly Line[];
  files: readonly Attachment[];
  /**
   * For a source whose lines load slowly. The form shows the head and loads the lines meanwhile.
   * If the user adds a line or chooses another source, `signal` is aborted and the answer is dropped.
   */
  proposeLines?(signal: AbortSignal): Promise<readonly Line[]>;
}

/** Some values of a head, and maybe all lines or all files. */
export type DraftChanges<Head, Line> = Partial<Head> & Partial<DraftParts<Line>>;

export interface DocumentFormDefinition<Head extends object, Line extends object> {
  name: string;
  routes: Pick<DocumentRoutes, 'create' | 'update'>;
  /** The head of a new document: `{ ...Order.fromJson({}), warehousingDate: today() }`. */
  start(): Head;
  /** Loads the document to edit. */
  stored?(id: string, signal: AbortSignal): Promise<DraftChanges<Head, Line>>;
  /** Requests for first values that come later, such as the first warehouse. They never replace what the user has set. */
  defaults?: readonly ((draft: Draft<Head, Line>, signal: AbortSignal) => Promise<Partial<Head>>)[];
  number: Omit<NumberRule<Head, DocumentFormArgs>, 'isNew'>;
  /** The rows of the head. The page's `sourceId` fills the first row of kind `source`. */
  fields: readonly (FormField<Draft<Head, Line>> | SourceField<Head, Line>)[];
  lines: DocumentLines<Head, Line>;
  /** `key` is the server's key for the files. */
  files: DocumentFiles & { key: string };
  checks?: readonly Check<Draft<Head, Line>>[];
  /** Keys of the head that are sent although no row has them. */
  sends: readonly (keyof Head)[];
  /** Changes what is sent, for keys that the head does not have. */
  body?(body: FormBody, draft: Draft<Head, Line>): FormBody;
  /** Runs before an edited document is sent. If it fails, nothing is saved. `saved` is what `stored` gave. */
  beforeUpdate?(draft: Draft<Head, Line>, saved: DraftChanges<Head, Line>): Promise<unknown>;
  /** "提交" by default. */
  submitLabel?: string;
  sendingLabel?: string;
  uploadingNotice?: string;
  /** The notice after saving. "提交成功" or "修改成功" by default. */
  done?: string;
  noticeKind?: NoticeKind;
}

export interface DocumentLines<Head, Line>
  extends Omit<LineSection<Draft<Head, Line>, 'lines', Line>, 'lines'> {
  /** The server's key for the lines. */
  key: string;
  /** "产品信息" by default. */
  title?: string;
  tab: string;
  /** How the messages about lines are shown, if not like those of the head. */
  noticeKind?: NoticeKind;
  /**
   * Asks the server for more values of a new line, such as its batch number. The lines are shown at once and
   * completed one after the other. An answer is dropped if the user has changed one of its values meanwhile.
   */
  complete?(line: Line, draft: Draft<Head, Line>, signal: AbortSignal): Promise<Partial<Line> | undefined>;
  /** `complete` only reads, so several lines are completed at once. */
  completesInAnyOrder?: boolean;
  /**
   * Asks for new values of a line whenever the value `from` changes: another batch number for another date. `done` is
   * called when they have replaced the old ones. It gets the line as it was before.
   */
  renew?: {
    from(line: Line): unknown;
    ask(line: Line): Promise<Partial<Line> | undefined>;
    done?(before: Line): void;
  };
  /** A line as it is sent. `number` counts from 1. By default the line is sent unchanged. */
  sent?(line: Line, number: number): object;
}

/** The row for the document that a new one is made from. It can't be changed once the document is saved. */
export interface SourceField<Head, Line> {
  kind: 'source';
  label: string;
  /** The key under which the head keeps the number of the source. */
  key: TextKey<Head>;
  hint?: string;
  must?: string;
  /** Opens the picker. Returns undefined if the user went back. */
  pick(draft: Draft<Head, Line>): Promise<ChosenSource | undefined>;
  /** Loads what the document takes over: values of the head, and all lines. They replace the old ones in one step. */
  take(source: ChosenSource, how: Taking<Head, Line>): Promise<DraftChanges<Head, Line>>;
  /** Choosing the same source again loads it only if there are no lines. By default it is always loaded again. */
  keepsSame?: boolean;
}

export interface ChosenSource extends Identified {
  /** Its number. Missing if the form was opened with `sourceId`. */
  no?: string | null;
}

interface Taking<Head, Line> {
  draft: Draft<Head, Line>;
  /** True if the form was opened with this source, false if the user chose it in the form. */
  isOpening: boolean;
  /** Aborted when the user chooses another source or closes the form. */
  signal: AbortSignal;
}
