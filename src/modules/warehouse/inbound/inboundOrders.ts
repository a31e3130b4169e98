import { showDate } from '#/core/format/dates';
import { orIfRefused } from '#/core/http/orIfRefused';
import { only, words } from '#/core/words';
import { EnumActionHandler } from '#/kit/choices/EnumActionHandler';
import type { Field } from '#/kit/detail/Field';
import type { Route } from '#/kit/document/callRoute';
import type { DocumentFormDefinition, DocumentRoutes, Draft } from '#/kit/document/definition';
import type { FormField } from '#/kit/form/fields';
import type { FilterFields } from '#/kit/list/filters';
import { busyHere } from '#/kit/load/busyHere';
import type { EnteringLine, InboundOptions } from '#/modules/stock';
import { consumeBeforeSaving, withTypedMark } from '#/modules/warehouse/documents/consumeNumber';
import {
  reviewField,
  reviewFilter,
  tagsAndRemark,
  warehouseCard,
} from '#/modules/warehouse/documents/documentFields';
import type { WritableKind } from '#/modules/warehouse/documents/kinds';
import {
  addFromSource,
  dateInNumber,
  loadDocument,
  todayForDocument,
  warehouseForm,
  warehousePages,
} from '#/modules/warehouse/documents/warehouseDocuments';
import type { Kind } from '#/records/codec';
import type { InboundHandler, InboundHeadFields } from './inboundFields';
import { type InboundDocument, InboundHead } from './records/documents';
import type { InboundLineCore } from './records/lines';
import { savedReceiptOf } from './rules/receivingLimits';
import { type AppliedGoods, type ReceivingValues, receivingValues } from './rules/receivingValues';

type InboundForm<Line extends object> = DocumentFormDefinition<InboundHead, Line>;

/**
 * What differs between the kinds of inbound order.
 * The server sends an `ApplyLine` and an `OrderLine`. The form makes a `Line` from each of them.
 */
interface InboundOrders<ApplyLine, OrderLine, Line extends object> {
  kind: WritableKind;
  routes: DocumentRoutes;
  order: Kind<InboundDocument<OrderLine>>;
  handler: InboundHandler;
  list: {
    searchHint: string;
    /** More filters besides 审核状态. */
    filters?: FilterFields;
    /** What the card shows between the date and the handler. */
    fields: InboundHeadFields;
  };
  detail: {
    /** Between the date and the handler. */
    fields: readonly Field<InboundDocument<OrderLine>>[];
    lineFields: readonly Field<OrderLine>[];
  };
  source: InboundSource<ApplyLine, Line>;
  /** The rows between the source and the tags. */
  rows: readonly FormField<Draft<InboundHead, Line>>[];
  edit: {
    /** Loads the order for the form. `routes.load` by default. */
    load?: Route;
    /** The handler stays. By default the user who edits becomes the handler. */
    keepsHandler?: boolean;
    /** Makes the lines of the form from the saved lines. */
    lines(saved: readonly OrderLine[], signal: AbortSignal): readonly Line[] | Promise<readonly Line[]>;
  };
  lines: InboundLines<Line>;
  number?: Partial<Pick<InboundForm<Line>['number'], 'from' | 'consume'>>;
  form?: Pick<Parameters<typeof warehouseForm<InboundHead, Line>>[1], 'keys' | 'body'>;
}

export interface InboundLines<Line extends object>
  extends Pick<InboundForm<Line>['lines'], 'info' | 'complete' | 'renew'> {
  /** The rows of a line. Give `order` to `inboundRows`. */
  fields(order: Pick<InboundOptions<Line>, 'warehouseId' | 'isEdit'>): readonly FormField<Line>[];
  sent?(line: Line): object;
}

/** The apply that an order is made from. */
interface InboundSource<ApplyLine, Line> {
  hint?: string;
  pick(): Promise<InboundHead | undefined>;
  /** Loads the apply, with the lines that a new order starts with. */
  load(id: string | null, signal: AbortSignal): Promise<{ head: InboundHead; lines: readonly ApplyLine[] }>;
  /** The order copies these keys from the apply and sends them. It always copies the warehouse. */
  keys: readonly (keyof InboundHead)[];
  /** More values that the order gets from the apply, such as its date. */
  take(apply: InboundHead): Partial<InboundHead>;
  /** Lets the user choose more lines of the apply. */
  pickLines(sourceNo: string, draft: Draft<InboundHead, Line>): Promise<readonly ApplyLine[] | undefined>;
  /** Makes the lines of the form from lines of the apply. Use `newInboundLines`. */
  newLines(applied: readonly ApplyLine[], signal?: AbortSignal): Promise<readonly Line[]>;
}

/** The list, the detail page and the form of one kind of inbound order. */
export function inboundOrders<
  ApplyLine,
  OrderLine extends InboundLineCore & EnteringLine,
  Line extends EnteringLine,
>(orders: InboundOrders<ApplyLine, OrderLine, Line>) {
  const { kind, routes, handler, list, detail } = orders;
  const Form = inboundForm(orders);
  const date = ['入库日期', 'warehousingDate', showDate] as const;
  const pages = warehousePages<InboundHead, OrderLine>(kind, {
    routes,
    Form,
    list: {
      as: InboundHead,
      search: { hint: list.searchHint, name: 'no' },
      filters: { ...list.filters, ...reviewFilter },
      Card: warehouseCard<InboundHead>({
        no: ({ no }) => no,
        states: [reviewField],
        fields: [date, ...list.fields, ...handler.shown],
      }),
    },
    detail: {
      as: orders.order,
      fields: [['入库单号', 'no'], date, ...detail.fields, ...handler.shown, ...tagsAndRemark],
      linesTab: '入库产品',
      lineFields: detail.lineFields,
    },
  });
  return { ...pages, Form };
}

function inboundForm<ApplyLine, OrderLine extends InboundLineCore & EnteringLine, Line extends EnteringLine>(
  orders: InboundOrders<ApplyLine, OrderLine, Line>,
) {
  const { routes, handler, source, edit, lines } = orders;
  const copiedKeys = [...source.keys, ...words('warehouseId warehouseName')];
  return warehouseForm<InboundHead, Line>(orders.kind, {
    ...orders.form,
    routes,
    start: () => ({ ...InboundHead.fromJson({}), ...handler.start(), warehousingDate: todayForDocument() }),
    async stored(id, signal) {
      const order = await loadDocument(edit.load ?? routes.load, orders.order, id, signal);
      const saved = order.lines.map(line => ({
        ...line,
        expirationDate: showDate(line.expirationDate) ?? null,
        ...savedReceiptOf(line),
        costIsFor: line.basicUnitQuantity,
      }));
      const head = { ...order.head, ...(!edit.keepsHandler && handler.start()) };
      return { ...head, lines: await edit.lines(saved, signal), files: order.files };
    },
    defaults: [edit.keepsHandler ? handler.mainDepartmentIfNew : handler.mainDepartment],
    number: {
      key: 'no',
      consume: consumeBeforeSaving(withTypedMark),
      from: inboundNumberValues,
      ...orders.number,
    },
    fields: [
      {
        kind: 'source',
        label: '来源单据',
        key: 'sourceNo',
        must: '请选择来源单据',
        hint: source.hint,
        pick: source.pick,
        async take({ id }, { signal }) {
          const apply = await source.load(id, signal);
          return {
            ...only(apply.head, [...copiedKeys, ...words('warehouseNo warehouseSurName')]),
            sourceNo: apply.head.no,
            ...source.take(apply.head),
            lines: await source.newLines(apply.lines, signal),
          };
        },
      },
      ...orders.rows,
    ],
    sends: [...copiedKeys, ...handler.sends],
    lines: {
      tab: '入库产品',
      must: '需至少添加一个产品',
      checkOrder: ['批次号', '入库数量', '指定库位', '序列号'],
      ...lines,
      fields: ({ warehouseId, isNew }) => lines.fields({ warehouseId, isEdit: !isNew }),
      add: addFromSource(async (sourceNo, draft) => {
        const picked = await source.pickLines(sourceNo, draft);
        return picked && busyHere(source.newLines(picked));
      }),
      // These two are only for the form.
      sent: line => ({ ...(lines.sent?.(line) ?? line), saved: undefined, costIsFor: undefined }),
    },
  });
}

/** The values that the server may put into the order's number and into batch numbers. */
export const inboundNumberValues = (order: InboundHead) => ({
  WarehouseCode: order.warehouseNo ?? '',
  WarehouseAbbreviation: order.warehouseSurName ?? '',
  WarehousingDate: dateInNumber(order.warehousingDate),
});

/** Calls `newLine` for each line of an apply, with the place and the shelf life that the line starts with. */
export async function newInboundLines<ApplyLine extends AppliedGoods, Line>(
  applied: readonly ApplyLine[],
  newLine: (line: ApplyLine, receiving: ReceivingValues) => Line,
) {
  // They are the names of the units. If the server refuses them, an order can be made without them.
  const timeUnits = applied.some(line => line.productShelfLife)
    ? await EnumActionHandler.getTypeEnum('Ruzazuz.VOZ.PDC.Common.TimeUnit').catch(
        orIfRefused([], { quiet: true, orBroken: true }),
      )
    : [];
  return applied.map(line => newLine(line, receivingValues(line, timeUnits)));
}

/** The usual requests of an inbound order. */
export const inboundRoutes = (orders: `/${string}/`): DocumentRoutes => ({
  list: `${orders}paged`,
  load: `GET ${orders}detail/{id}`,
  create: `POST ${orders}`,
  update: `PUT ${orders}{id}`,
  review: `PUT ${orders}toExamine`,
  unreview: `PUT ${orders}counterReview`,
  remove: `DELETE ${orders}{id}`,
});
