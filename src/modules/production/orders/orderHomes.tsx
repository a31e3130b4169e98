/*
 * Builds the two home pages, one for production orders and one for rework orders, from shared
 * parts. `orderHome` supplies the views, the state filter and the scan button, while `orderCard`
 * draws a row from a list of fields. Each page adds its own request, its own target on opening a
 * row, and the row buttons from `orderActions` for its kind. A scan runs apart from the list: it
 * finds one order and pushes its detail page.
 */
import { showDateTime } from '#/core/format/dates';
import { signedInUser } from '#/core/session/signedInUser';
import type { Field } from '#/kit/detail/Field';
import type { ListDefinition } from '#/kit/list/definition';
import { homePage } from '#/kit/list/homePage';
import { pagedRows } from '#/kit/list/serverRows';
import { StatusPill } from '#/kit/status/StatusPill';
import {
  ProductionReportScanPage,
  ProductionWorkOrderDetailPage,
  ReworkOrderDetailPage,
} from '#/modules/production/pages';
import { ORDER_RUNNING, ORDER_WAITING } from '#/modules/production/shared/codes';
import { showQuantity } from '#/modules/production/shared/ProductRow';
import { productionCard } from '#/modules/production/shared/productionCard';
import { StatusPicture } from '#/modules/production/shared/StatusPicture';
import { unreadableAs } from '#/modules/production/shared/unreadableAs';
import { scanFor } from '#/modules/stock';
import { push } from '#/stack';
import { LongProgressBar } from '#/ui/progress/LongProgressBar';
import { orderActions, productionKind, reworkKind } from './orderActions';
import { ReworkOrderPageItem, WorkOrderItem } from './records/orderRows';
import { loadReworkOrderByNo, REWORK_PAGE_PATH } from './requests';
import type { OrderProgress } from './rules/progress';
import { scanWorkOrder } from './scanWorkOrder';

interface Args {
  /**
   * Optional because the views below set only `managerIds`. Both requests wrap it in a list of
   * one.
   */
  state?: number;
  managerIds: readonly string[];
}

/**
 * A missing progress is drawn as an empty bar; a value such as 0.4 goes to the bar unchanged. The
 * key is limited to `OrderProgress`, so a text column can't be passed by mistake.
 */
const bar = (label: string, key: keyof OrderProgress): Field<OrderProgress> => [
  label,
  order => <LongProgressBar value={order[key] ?? 0} />,
];

/** The keys that the rows of both kinds have. */
type Shown = Omit<ReworkOrderPageItem, 'sourceOrderNo' | 'reworkOrderTypeText'>;

/**
 * Typed by `Shown`, so it may use only keys that both kinds of row have. The rework card puts its
 * two own fields in front of these.
 */
const orderFields: readonly Field<Shown>[] = [
  ['主产品', 'productName'],
  ['产品编码', 'productCode'],
  ['关联项目', 'projectNo'],
  ['关联订单', 'saleOrderNo'],
  ['生产数量', order => showQuantity(order.productionQuantity)],
  bar('领料进度', 'workOrderIssueProgress'),
  bar('排程进度', 'workOrderScheduleProgress'),
  bar('工序进度', 'processReportProgress'),
  bar('工单进度', 'workOrderReportProgress'),
];

/**
 * `Row` may be wider than `Shown`: that lets the rework card name `sourceOrderNo`, which
 * production rows need not have.
 */
const orderCard = <Row extends Shown>(fields: readonly Field<Row>[]) =>
  productionCard<Row>({
    head: ({ workmanshipName, managerName }) => [workmanshipName, managerName],
    picture: order => <StatusPicture name="workOrderStatus" value={order.workOrderStatus} />,
    no: ({ no }) => no,
    note: ({ creationTime }) => showDateTime(creationTime),
    pill: order => <StatusPill module="mes" name="approvalStatus" of={order} />,
    fields,
  });

/**
 * `args` is a function, so the signed-in user is read when a view asks for it and not when this
 * module loads. With the user id "u7" the second view gives ["u7"]; without an id, [[]].flat()
 * gives an empty list instead of one that holds null.
 */
const orderHome = <Row,>(list: ListDefinition<Row, Args> & { title: string }, scan: () => Promise<unknown>) =>
  homePage<Row, Args>({
    title: list.title,
    list,
    views: [
      { title: '全部任务', args: () => ({ managerIds: [] }) },
      { title: '我负责的', args: () => ({ managerIds: [signedInUser().userId ?? []].flat() }) },
    ],
    states: {
      enumeration: 'Ruzazuz.VOZ.MES.Enums.WorkOrderStatusEnum',
      counted: [ORDER_WAITING, ORDER_RUNNING],
    },
    scan,
  });

export const ProductionWorkOrderHomePage = orderHome<WorkOrderItem>(
  {
    title: '生产工单',
    search: { hint: '请输入生产计划、生产工单、关联订单、关联项目', name: 'filter' },
    load: pagedRows('/api/mes/productionWorkOrder/page', WorkOrderItem, ({ state, managerIds }: Args) => ({
      managerId: managerIds,
      workOrderStatusList: [state],
    })),
    Card: orderCard<Shown>(orderFields),
    // A tap leads to the report scan page, not to the order's details as on the rework page. A row
    // without an id opens nothing.
    open: async ({ id, no }) => (id ? push(ProductionReportScanPage, { id, no: no ?? '' }) : undefined),
    rowActions: order => orderActions(productionKind, order),
  },
  async () => {
    const order = await scanWorkOrder();
    return order && push(ProductionWorkOrderDetailPage, { id: order.id ?? '', no: order.no ?? '' });
  },
);

/**
 * This endpoint takes the managers as `managerIds`, while the production one above takes them as
 * `managerId`; the two bodies can't be swapped.
 */
const reworkRows = pagedRows(REWORK_PAGE_PATH, ReworkOrderPageItem, ({ state, managerIds }: Args) => ({
  workOrderStatusList: [state],
  approvalStatusList: [],
  managerIds,
}));

export const ReworkOrderHomePage = orderHome<ReworkOrderPageItem>(
  {
    title: '返工工单',
    search: { hint: '请输入生产计划、返工工单、关联订单、关联项目' },
    // The trimmed search text is added to the body as `filter`, so " A12 " is sent as "A12".
    // Spreading `query.body` first keeps its other keys.
    load: (query, args) =>
      reworkRows({ ...query, body: { ...query.body, filter: query.search.trim() } }, args),
    endsBy: 'total',
    Card: orderCard<ReworkOrderPageItem>([
      ['返工类型', 'reworkOrderTypeText'],
      ['来源工单', 'sourceOrderNo'],
      ...orderFields,
    ]),
    // The row goes along as `summary`. The scan below opens the same page without one, so the page
    // can't count on having it.
    open: async summary =>
      summary.id ? push(ReworkOrderDetailPage, { id: summary.id, no: summary.no ?? '', summary }) : undefined,
    rowActions: order => orderActions(reworkKind, order),
  },
  async () => {
    const found = await scanFor({
      async find(no, signal) {
        const order = await loadReworkOrderByNo(no, signal).catch(unreadableAs('查询返工工单失败，请重试'));
        // An answer without an id counts as not found, because the detail page is opened by id. If
        // the order has no number, the scanned one stands in.
        return order?.id ? { id: order.id, no: order.no ?? no } : undefined;
      },
      unknown: '找不到返工工单',
    });
    return found && push(ReworkOrderDetailPage, found);
  },
);
