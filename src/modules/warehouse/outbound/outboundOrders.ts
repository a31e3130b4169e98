import { showDate } from '#/core/format/dates';
import { notice } from '#/core/notices';
import type { Field } from '#/kit/detail/Field';
import type {
  ChosenSource,
  DocumentFormDefinition,
  DocumentRoutes,
  Draft,
  SourceField,
} from '#/kit/document/definition';
import { handledBy } from '#/kit/document/handledBy';
import type { FormField } from '#/kit/form/fields';
import type { FilterFields } from '#/kit/list/filters';
import type { StockOptions } from '#/modules/stock';
import {
  reviewField,
  reviewFilter,
  tagsAndRemark,
  warehouseCard,
} from '#/modules/warehouse/documents/documentFields';
import type { WritableKind } from '#/modules/warehouse/documents/kinds';
import { withCostOfQuantity } from '#/modules/warehouse/documents/rules/lineCost';
import {
  addFromSource,
  loadDocument,
  managerKeys,
  todayForDocument,
  warehouseForm,
  warehousePages,
} from '#/modules/warehouse/documents/warehouseDocuments';
import type { Kind } from '#/records/codec';
import { outboundLineDetail } from './outboundRows';
import { type OutboundDocument, OutboundHead } from './records/documents';
import type { OutboundLineCore } from './records/lines';
import { loadLinesWithProposedStock, loadProposesStock } from './requests';
import {
  isStillToOrder,
  type LineOrigin,
  mostToTake,
  newOutboundLine,
  type OutboundLine,
  repeatedOutboundSerial,
  withSavedQuantities,
} from './rules/outboundLine';

/** The head of an outbound order in its form. The stock is taken from `warehouseId`. */
type OutboundFormHead = OutboundHead & {
  departmentNo?: string | null;
  /** The date of the chosen apply, for the order's number. It is cleared when the user chooses a date. */
  sourceDate?: string | null;
  /** A line may take more than the open quantity of its apply. */
  allowOverIssuance?: boolean;
  /** The tags that came from the apply. */
  appliedTags?: OutboundHead['tags'];
};
type OutboundDraft = Draft<OutboundFormHead, OutboundLine>;
type OutboundForm = DocumentFormDefinition<OutboundFormHead, OutboundLine>;

/** What differs between the kinds of outbound order. */
export interface OutboundOrders {
  kind: WritableKind;
  routes: DocumentRoutes;
  order: Kind<OutboundDocument<OutboundLine>>;
  list: {
    search: { hint: string; name: string };
    /** More filters besides 审核状态. */
    filters?: FilterFields;
    states?: Parameters<typeof warehouseCard<OutboundHead>>[0]['states'];
    /** What the card shows between the date and the handler. */
    fields: readonly Field<OutboundHead>[];
  };
  detail: {
    /** Between the date and the handler. */
    fields: readonly Field<OutboundHead>[];
    /** More fields after those that all kinds show. */
    lineFields?: readonly Field<OutboundLine>[];
    linesTab?: string;
  };
  source: OutboundSource;
  /** The rows between the source and the date. */
  rows: readonly FormField<OutboundDraft>[];
  /** Keys of the head that are sent besides source, date, number, handler and remark. */
  sends: readonly (keyof OutboundHead)[];
  number: Omit<OutboundForm['number'], 'key' | 'business'>;
  /** More options for the row 出库单号, such as a check. */
  numberRow?: Pick<Extract<FormField<OutboundDraft>, { kind: 'text' }>, 'must' | 'check' | 'clean'>;
  handler?: Parameters<typeof handledBy>[1];
  /** One message for a missing handler and a missing department, in place of two. */
  missingHandler?: string;
  /** Changes the head of an edited order. By default the user who edits becomes the handler. */
  edited?(order: OutboundHead): Partial<OutboundFormHead>;
  /** Loads the settings that the rows of a line need, before the first line is shown. It must not fail. */
  settings?(signal: AbortSignal): Promise<Partial<OutboundFormHead>>;
  /** Prepares saved lines for editing. By default they only get the warehouse. */
  editedLines?(saved: readonly OutboundLine[], warehouseId: string | null): readonly OutboundLine[];
  lines: Partial<Omit<OutboundForm['lines'], 'fields' | 'add' | 'key'>> & {
    /** `stock` is for `outboundStockRows`. */
    fields(stock: StockOptions<OutboundLine>, draft: OutboundDraft): readonly FormField<OutboundLine>[];
  };
  form?: Pick<OutboundForm, 'checks' | 'defaults' | 'body' | 'submitLabel' | 'done' | 'noticeKind'>;
}

/** The apply that an order is made from. Another kind of apply must be converted to an outbound apply. */
export interface OutboundSource {
  hint: string;
  /** The message for a missing source. `mustBeforeLines` replaces it when the user adds a line. */
  must: string;
  mustBeforeLines?: string;
  /** The key of the apply line's id in a line of the order. */
  applyLineKey: string;
  pick(): Promise<OutboundHead | undefined>;
  load(
    id: string | null,
    signal: AbortSignal,
  ): Promise<{ head: OutboundHead; lines: readonly OutboundLineCore[] }>;
  /** Load a picked apply, because its row in the picker lacks values that the order needs. */
  loadsPicked?: boolean;
  /** What the order takes over besides the number and the warehouse. */
  take(apply: OutboundHead, isOpening: boolean, draft: OutboundDraft): Partial<OutboundFormHead>;
  /** Lets the user choose lines of the apply. `newOutboundLine` makes them lines of the order. */
  addLines(
    sourceNo: string,
    origin: LineOrigin,
    draft: OutboundDraft,
  ): Promise<readonly OutboundLine[] | undefined>;
  /** The notice when the server fails to propose stock. Leave it out if this kind uses no proposal. */
  proposalFailed?: string;
  /** The first lines of an order that is opened from its apply, if no stock is proposed. All open lines by default. */
  firstLines?(applied: readonly OutboundLineCore[], origin: LineOrigin): readonly OutboundLine[];
}

/** The list, the detail page and the form of one kind of outbound order. */
export function outboundOrders(orders: OutboundOrders) {
  const { kind, routes, list, detail } = orders;
  const handler = handledBy(managerKeys, orders.handler);
  const Form = outboundForm(orders, handler);
  const date = ['出库日期', 'outboundDate', showDate] as const;
  const Card = warehouseCard<OutboundHead>({
    no: ({ orderNo }) => orderNo,
    states: [reviewField, ...(list.states ?? [])],
    fields: [date, ...list.fields, ...handler.shown],
  });
  const pages = warehousePages<OutboundHead, OutboundLine>(kind, {
    routes,
    Form,
    list: { as: OutboundHead, search: list.search, filters: { ...reviewFilter, ...list.filters }, Card },
    detail: {
      as: orders.order,
      fields: [['出库单号', 'orderNo'], date, ...detail.fields, ...handler.shown, ...tagsAndRemark],
      linesTab: detail.linesTab ?? '出库产品',
      lineFields: [...outboundLineDetail, ...(detail.lineFields ?? [])],
    },
  });
  return { ...pages, Form, Card };
}

type Handler = ReturnType<typeof handledBy<(typeof managerKeys)[keyof typeof managerKeys]>>;

const inWarehouse = (saved: readonly OutboundLine[], warehouseId: string | null) =>
  saved.map(line => ({ ...line, warehouseId }));

function outboundForm(orders: OutboundOrders, handler: Handler) {
  const { routes, source, lines, form, settings, edited = handler.start, editedLines = inWarehouse } = orders;
  return warehouseForm<OutboundFormHead, OutboundLine>(orders.kind, {
    ...form,
    routes,
    start: () => ({ ...OutboundHead.fromJson({}), ...handler.start(), outboundDate: todayForDocument() }),
    async stored(id, signal) {
      const [order, set] = await Promise.all([
        loadDocument(routes.load, orders.order, id, signal),
        settings?.(signal),
      ]);
      const head = { ...order.head, ...edited(order.head), ...set };
      const lines = withSavedQuantities(editedLines(order.lines, head.warehouseId), source.applyLineKey);
      return { ...head, lines, files: order.files };
    },
    defaults: [handler.mainDepartment, ...(form?.defaults ?? [])],
    number: { key: 'orderNo', ...orders.number },
    fields: [
      withSettings(sourceRow(source), settings),
      ...orders.rows,
      {
        kind: 'date',
        label: '出库日期',
        key: 'outboundDate',
        hint: '请选择出库日期',
        must: '请选择出库日期',
        follow: () => ({ sourceDate: null }),
      },
      {
        kind: 'text',
        label: '出库单号',
        key: 'orderNo',
        must: '请输入出库单号',
        isFor: ({ isNew }) => isNew,
        ...orders.numberRow,
      },
      { ...handler.userRow, must: orders.missingHandler ?? '请选择经办人' },
      { ...handler.departmentRow, must: orders.missingHandler ?? '请选择经办部门' },
    ],
    sends: [...orders.sends, ...handler.sends],
    lines: {
      tab: '出库产品',
      must: '需至少添加一个产品',
      checkOrder: ['指定库位', '批次', '生产日期', '过期日', '序列号'],
      ...lines,
      sent(line, number) {
        const costed = withCostOfQuantity(line);
        const sent = lines.sent?.(costed, number) ?? { ...costed, number };
        return { ...sent, saved: undefined, costIsFor: undefined };
      },
      fields: draft =>
        lines.fields({ warehouseId: draft.warehouseId, orderId: draft.isNew ? null : draft.id }, draft),
      add: addFromSource(
        (sourceNo, draft) => source.addLines(sourceNo, originOf(source, draft), draft),
        source.mustBeforeLines ?? source.must,
      ),
    },
    checks: [
      ...(form?.checks ?? []),
      // The server checks the stock: a warehouse may allow it to go below zero.
      ({ lines }) => repeatedOutboundSerial(lines),
    ],
  });
}

const originOf = ({ applyLineKey }: OutboundSource, { warehouseId }: OutboundHead) => ({
  applyLineKey,
  warehouseId,
});

const allStillToOrder = (applied: readonly OutboundLineCore[], origin: LineOrigin) =>
  applied.filter(isStillToOrder).map(line => newOutboundLine(line, origin, mostToTake(line)));

type SourceRow = SourceField<OutboundFormHead, OutboundLine>;

/** Loads the settings together with the source. A new order has no lines before that. */
const withSettings = (row: SourceRow, settings: OutboundOrders['settings']): SourceRow => ({
  ...row,
  async take(chosen, how) {
    const [taken, set] = await Promise.all([row.take(chosen, how), settings?.(how.signal)]);
    return { ...taken, ...set };
  },
});

/** An apply that the user has picked needs no request for its head. */
interface PickedApply extends ChosenSource {
  row?: OutboundHead;
}

function sourceRow(source: OutboundSource): SourceRow {
  const { hint, must, load, proposalFailed, firstLines = allStillToOrder } = source;

  const headFrom = (apply: OutboundHead, draft: OutboundDraft, isOpening: boolean) => {
    const { orderNo: sourceNo, warehouseId, warehouseName, warehouseNo, warehouseSurName } = apply;
    const warehouse = { warehouseId, warehouseName, warehouseNo, warehouseSurName };
    return { sourceNo, ...warehouse, ...source.take(apply, isOpening, draft) };
  };

  const isProposing = async (signal: AbortSignal) => !!proposalFailed && loadProposesStock(signal);

  /** After a failure it returns no lines, and the user adds them. */
  async function proposal(
    apply: OutboundHead,
    applied: () => Promise<readonly OutboundLineCore[]>,
    signal: AbortSignal,
  ) {
    try {
      return await loadLinesWithProposedStock(await applied(), originOf(source, apply), signal);
    } catch {
      if (!signal.aborted && proposalFailed) notice.info(proposalFailed);
      return [];
    }
  }

  return {
    kind: 'source',
    label: '来源单据',
    key: 'sourceNo',
    hint,
    must,
    keepsSame: true,
    async pick(): Promise<PickedApply | undefined> {
      const row = await source.pick();
      return row && { id: row.id, no: row.orderNo, row };
    },
    async take({ id, row }: PickedApply, { draft, signal }) {
      if (row) {
        const proposeLines = async (signal: AbortSignal) =>
          (await isProposing(signal))
            ? proposal(row, async () => (await load(id, signal)).lines, signal)
            : [];
        const head = source.loadsPicked ? (await load(id, signal)).head : row;
        return { ...headFrom(head, draft, false), lines: [], ...(proposalFailed && { proposeLines }) };
      }
      const [{ head, lines }, isOn] = await Promise.all([load(id, signal), isProposing(signal)]);
      if (isOn)
        return {
          ...headFrom(head, draft, true),
          proposeLines: signal => proposal(head, async () => lines, signal),
        };
      return { ...headFrom(head, draft, true), lines: firstLines(lines, originOf(source, head)) };
    },
  };
}
