/*
 * Defines the lists of inspections: one for the home page and one for the tab on an order or a
 * task. Both share the card, the opening of a row and its action, and differ in how they load. The
 * ordinary list asks page by page, with filters. For rework the related list replaces just `load`,
 * and gets all rows in one answer from a path chosen by task or order.
 */
import { showDateTime } from '#/core/format/dates';
import type { ListDefinition } from '#/kit/list/definition';
import { homePage } from '#/kit/list/homePage';
import { listTab } from '#/kit/list/ListPage';
import { allRows, pagedRows } from '#/kit/list/serverRows';
import { QualityInspectionCompletePage, QualityInspectionDetailPage } from '#/modules/production/pages';
import { belongsTo } from '#/modules/production/shared/belongsTo';
import { REWORK_ORDER } from '#/modules/production/shared/codes';
import type { ListSource } from '#/modules/production/shared/ListSource';
import { productionCard } from '#/modules/production/shared/productionCard';
import { StatusPicture } from '#/modules/production/shared/StatusPicture';
import { unreadableAs } from '#/modules/production/shared/unreadableAs';
import { push } from '#/stack';
import { QcItem } from './records/inspections';

/** `completionStatus` */
const NOT_INSPECTED = 0;

type InspectionQuery = ListSource & { state?: number };

/**
 * The filters use `??`, so state 0 is sent as 0 and still selects the inspections not yet done.
 * With `||` it would become null, like a state that is not set.
 */
const inspectionList: ListDefinition<QcItem, InspectionQuery> = {
  title: '检验记录',
  load: pagedRows(
    '/api/mes/quality-inspection/qc-list',
    QcItem,
    (query: InspectionQuery) => ({
      completionStatus: query.state ?? null,
      productionWorkOrderNo: query.productionWorkOrderNo ?? null,
      produceTaskNo: query.produceTaskNo ?? null,
    }),
    { keep: belongsTo },
  ),
  Card: productionCard<QcItem>({
    head: ({ productName, applyUserName }) => [productName, applyUserName],
    picture: () => <StatusPicture name="qcLog" />,
    no: ({ no }) => no,
    note: ({ startTime, endTime }) => (
      <>
        {showDateTime(startTime) ?? '--'}
        <br />
        {showDateTime(endTime) ?? '--'}
      </>
    ),
    fields: [
      ['产品名称', 'productName'],
      ['关联项目', 'projectNo'],
      ['关联订单', 'orderNo'],
      ['工序名称', 'processManageName'],
      ['工单编号', 'productionWorkOrderNo'],
      ['任务编号', 'produceTaskNo'],
    ],
  }),
  // A row without an id opens nothing, as there would be nothing to load.
  open: async ({ id }) => (id ? push(QualityInspectionDetailPage, { id }) : undefined),
  // Only a row with an id and `completionStatus` 0 can be completed. A missing status is not 0, so
  // it offers no action.
  rowActions: ({ id, completionStatus }) =>
    id && completionStatus === NOT_INSPECTED
      ? [{ label: '完成', run: () => push(QualityInspectionCompletePage, { id }) }]
      : [],
};

/**
 * The path and the parameters test `produceTaskId` separately and must agree. The task wins: with
 * task 'T1' and order 'W1' the by-task path is asked with { taskId: 'T1' }, and the order is not
 * sent.
 */
const relatedRows = allRows(
  ({ produceTaskId }: ListSource) =>
    produceTaskId
      ? '/api/mes/quality-inspection/qc-list-by-task-order-id'
      : '/api/mes/quality-inspection/qc-list-by-work-order-id',
  QcItem,
  ({ produceTaskId, productionWorkOrderId }: ListSource) =>
    produceTaskId ? { taskId: produceTaskId } : { workOrderId: productionWorkOrderId },
  { keep: belongsTo },
);

const loadRelated: typeof inspectionList.load = (query, source) =>
  relatedRows(query, source).catch(unreadableAs('关联检验记录加载失败，请下拉重试'));

/** All inspections of a rework task, or else of a rework order. */
const relatedInspectionList: typeof inspectionList = {
  ...inspectionList,
  load: Object.assign(loadRelated, { answersAll: true as const }),
};

/** For the page of an order or a task. */
export const inspectionsTab = (source: ListSource) =>
  listTab(source.workOrderType === REWORK_ORDER ? relatedInspectionList : inspectionList, source);

/**
 * The view adds no arguments, so the order and task filters go out as null and the list covers all
 * orders.
 */
export const QualityInspectionPageHomePage = homePage<QcItem, InspectionQuery>({
  title: '检验记录',
  list: inspectionList,
  views: [{ title: '检验记录', args: () => ({}) }],
  states: { enumeration: 'Ruzazuz.VOZ.MES.QualityInspection.CompletionStatusEnum', counted: [NOT_INSPECTED] },
});
