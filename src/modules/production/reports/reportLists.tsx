import { showDate, showDateTime } from '#/core/format/dates';
import type { Field } from '#/kit/detail/Field';
import type { ListDefinition } from '#/kit/list/definition';
import { pagedRows } from '#/kit/list/serverRows';
import { StatusPill } from '#/kit/status/StatusPill';
import { belongsTo } from '#/modules/production/shared/belongsTo';
import { REWORK_ORDER } from '#/modules/production/shared/codes';
import type { ListSource } from '#/modules/production/shared/ListSource';
import { showQuantity } from '#/modules/production/shared/ProductRow';
import { productionCard } from '#/modules/production/shared/productionCard';
import { StatusPicture } from '#/modules/production/shared/StatusPicture';
import { unreadableAs } from '#/modules/production/shared/unreadableAs';
import type { Kind } from '#/records/codec';
import { push } from '#/stack';
import { WorkOrderReportItem } from './records/orderReports';
import { ReportWorkItem } from './records/processReports';
import { orderReports, processReports, type ReportKind, reportCardActions } from './reportKinds';

/** `processReportWorkConfirm`: the report needs a confirmation by a user. */
const CONFIRMED_BY_HAND = 0;

export interface ReportQuery extends ListSource {
  /** The confirm status. */
  state?: number;
  /** Only the reports of this user. */
  userId?: string | null;
}

/** The keys that the rows of both kinds have. */
type Report = Omit<ReportWorkItem, 'processReportWorkConfirm' | 'workShopName'>;

interface ReportList<Row> {
  kind: ReportKind;
  as: Kind<Row, null>;
  body(query: ReportQuery): object;
  no(row: Row): string | null;
  fields: readonly Field<Row>[];
  needsConfirming?(row: Row, query: ReportQuery): boolean;
}

function reportList<Row extends Report>(list: ReportList<Row>): ListDefinition<Row, ReportQuery> {
  const { kind, as, body, no, fields, needsConfirming } = list;
  const rows = pagedRows(
    `${kind.service}list`,
    as,
    (query: ReportQuery) => ({
      ...body(query),
      workOrderTypes: query.workOrderType && [query.workOrderType],
    }),
    {
      keep: (row, query) =>
        belongsTo(row, query) && (!query.workOrderType || row.workOrderType === REWORK_ORDER),
    },
  );
  return {
    title: kind.name,
    load: (query, args) => rows(query, args).catch(unreadableAs('报工列表加载失败，请下拉重试')),
    Card: productionCard<Row>({
      head: ({ workmanshipName, producerUserName }) => [workmanshipName, producerUserName ?? undefined],
      picture: report => <StatusPicture name="approvalStatus" value={report.approvalStatus} />,
      no,
      note: ({ creationTime, approvalStatusText }) => (
        <>
          {showDateTime(creationTime) ?? '--'}
          <br />
          {approvalStatusText}
        </>
      ),
      pill: (report: Report) => <StatusPill module="mes" name="confirmStatus" of={report} />,
      fields: [...fields, ['报工数量', (report: Row) => showQuantity(report.reportWorkQuantity)]],
    }),
    open: async ({ id }) => (id ? push(kind.Detail, { id }) : undefined),
    rowActions: (row, query) => reportCardActions(kind, row, needsConfirming?.(row, query)),
  };
}

const productFields = [
  ['主产品', 'mainProductName'],
  ['产品编码', 'mainProductCode'],
  ['关联项目', 'projectNo'],
  ['关联订单', 'orderNo'],
] as const;

export const processReportList = reportList<ReportWorkItem>({
  kind: processReports,
  as: ReportWorkItem,
  body: ({ userId, state, productionWorkOrderNo, produceTaskNo }) => ({
    producerUserIds: userId ? [userId] : [],
    confirmStatus: state === undefined ? undefined : [state],
    filter: productionWorkOrderNo?.trim() || (produceTaskNo?.trim() ?? null),
  }),
  no: report => report.processReportWorkNo,
  fields: [
    ['工序名称', 'processManageName'],
    ...productFields,
    ['指定车间', 'workShopName'],
    ['指定产线', 'productionLineName'],
    ['指定设备', 'equipmentName'],
  ],
  needsConfirming: (report, { workOrderType }) =>
    workOrderType !== REWORK_ORDER || report.processReportWorkConfirm === CONFIRMED_BY_HAND,
});

export const orderReportList = reportList<WorkOrderReportItem>({
  kind: orderReports,
  as: WorkOrderReportItem,
  body: ({ userId, state, productionWorkOrderNo }) => ({
    managerId: userId ?? null,
    confirmStatus: state ?? null,
    productionWorkOrderNo: productionWorkOrderNo ?? null,
  }),
  no: report => report.workOrderReportWorkNo,
  fields: [
    ['工单编号', 'productionWorkOrderNo'],
    ...productFields,
    ['产品种类', report => report.reportWorkProductCount ?? 0],
    ['报工日期', 'reportWorkDate', showDate],
  ],
});
