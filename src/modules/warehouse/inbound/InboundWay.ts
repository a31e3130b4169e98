import type { Field } from '#/kit/detail/Field';
import type { Route } from '#/kit/document/callRoute';
import type { DocumentFormPage, DocumentRoutes, Draft } from '#/kit/document/definition';
import type { HandlerKeys } from '#/kit/document/handledBy';
import type { FormBody, FormField } from '#/kit/form/fields';
import type { ListDefinition } from '#/kit/list/definition';
import type { PickerButton } from '#/kit/list/PickerPage';
import type { EnteringLine, InboundOptions } from '#/modules/stock';
import type { WarehouseKind, WritableKind } from '#/modules/warehouse/documents/kinds';
import type { Kind } from '#/records/codec';
import type { InboundDocument, InboundHead } from './records/documents';
import type { InboundLineCore } from './records/lines';
import type { AppliedGoods, ReceivingValues } from './rules/receivingValues';

/**
 * One way into the warehouse: an apply, and the order that is made from it. It names only what differs between
 * the ways. `ApplyLine` and `OrderLine` are what the server sends, `Line` is a line in the form.
 */
export interface InboundWay<ApplyLine, OrderLine, Line> {
  /** Whom the goods come from. */
  partner: InboundPartner;
  /** The key of 关联订单. With it, documents and lines also show 关联项目, and applies their 来源单据. */
  relatedOrder?: 'orderNo' | 'stockSaleOrderNo';

  apply: {
    kind: WarehouseKind;
    as: Kind<InboundDocument<ApplyLine>>;
    routes: DocumentRoutes;
    /** The name of the kind and "详情" by default. */
    detailTitle?: string;
    /** The keys of 申请入库日期, 已下单数量, 已入库数量 and 申请部门. */
    date: 'warehousingApplyDate' | 'applyWarehousingDate';
    ordered: 'orderedQuantity' | 'alreadyOrderQuantity';
    received: 'alreadyWarehousingQuantity' | 'alreadyWarehousedQuantity' | 'alreadyToExamineOrderQuantity';
    department: 'applyDepName' | 'applyDepartmentName';
    /** How the cards of the list show quantities. "12.0" by default. */
    showQuantity?(quantity: number): string;
    /** Whether 入库 is offered. */
    canBeOrdered(apply: InboundHead, place: 'card' | 'detail'): boolean;
    /** For applies that are made in this app. Their cards also show the review state. */
    Form?: DocumentFormPage;
  };

  order: {
    kind: WritableKind;
    as: Kind<InboundDocument<OrderLine>>;
    routes: DocumentRoutes;
    handlerKeys: HandlerKeys<`handler${string}` & keyof InboundHead>;
    /** They stand before the filter by review state. */
    filters?: ListDefinition<InboundHead>['filters'];
    /** The hint of the search bar, if it is not the usual one. */
    searchHint?: string;
    /** The detail page shows the review state before the partner, not after it. */
    showsStateFirst?: boolean;
    /** What the card shows after the warehouse. 入库数量 from `warehousingQuantity` by default. */
    cardFigures?: readonly Field<InboundHead>[];
    /** What the detail page shows after 来源单据. */
    detailFigures?: readonly Field<InboundDocument<OrderLine>>[];
    /** What the detail page shows of a line between its unit and its place, if it is not the usual. */
    lineFigures?: readonly Field<OrderLine>[];
  };

  form: InboundForm<ApplyLine, OrderLine, Line>;
}

export interface InboundPartner {
  shown: readonly Field<InboundHead>[];
  rows: readonly FormField<InboundHead>[];
  /** They are taken over from the apply, and sent. A text that is only shown comes from `takeOver`. */
  keys: readonly (keyof InboundHead)[];
}

interface InboundForm<ApplyLine, OrderLine, Line> {
  /** The requests for the form, where they are not those of the detail pages. */
  loadApply?: Route;
  loadOrder?: Route;
  /** The server's keys for lines and files, where they are not "products" and "attachments". */
  keys?: { lines?: string; files?: string };
  /** The picker of applies. It shows their cards without the rows that `hides` names. */
  applies: Pick<ListDefinition<InboundHead, {}, {}>, 'title' | 'search' | 'load' | 'endsBy'> & {
    hides?: readonly string[];
    button?: PickerButton<InboundHead>;
  };
  /** The hint of the row 来源单据, and the rows that follow it. */
  sourceHint?: string;
  sourceRows?: readonly FormField<InboundHead>[];
  /** More keys that are taken over from the apply, and sent. */
  references?: readonly (keyof InboundHead)[];
  /** Values that are not taken over under the same key. They replace the usual ones. */
  takeOver?(apply: InboundHead, draft: InboundHead): Partial<InboundHead>;
  /** An edited order keeps its handler. Otherwise it is the user who edits it. */
  keepsHandler?: boolean;
  /** More values for the rules of the order's number and of batch numbers. */
  numberValues?(draft: InboundHead): Record<string, unknown>;
  batchValues?(line: Line, draft: InboundHead): Record<string, unknown>;
  /** Which new lines get a batch number. By default all that don't say that they have no batches. */
  needsBatchNumber?(line: Line): boolean;
  /** Shown in place of the server's message if it does not take the order's number. */
  numberFailure?: string;
  body?(body: FormBody, draft: InboundHead): FormBody;

  lines: Omit<InboundOptions<Line>, 'warehouseId'> & {
    /** Which lines of the apply a new order starts with. All by default. */
    startsWith?(line: ApplyLine): boolean;
    /** Lets the user choose more lines of the apply with this number. */
    pick(no: string, draft: Draft<InboundHead, Line>): Promise<readonly ApplyLine[] | undefined>;
    fromApply(line: ApplyLine, receiving: ReceivingValues): Line;
    fromOrder(line: OrderLine): Line;
    /** Runs over new and over saved lines before they are shown. */
    prepare?(lines: readonly Line[], signal?: AbortSignal): Promise<readonly Line[]>;
    /** What is shown of a line above its rows. */
    info: readonly Field<Line>[];
    /** The rows before 指定库位. */
    quantityRows: readonly FormField<Line>[];
    sent?(line: Line): object;
  };
}

/** What the detail pages read of a line. Each kind has only some of the optional keys. */
export type ShownInboundLine = InboundLineCore & {
  [Key in 'auxiliaryAttributeName' | 'skuName' | 'orderNo' | 'stockSaleOrderNo' | 'projectNo']?:
    | string
    | null;
};

export type InboundApplyLine = ShownInboundLine & AppliedGoods;
export type InboundOrderLine = ShownInboundLine & EnteringLine;
