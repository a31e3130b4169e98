import { signedInUser } from '#/core/session/signedInUser';
import type { ListDefinition } from '#/kit/list/definition';
import { homePage } from '#/kit/list/homePage';
import { mayReportScanned } from '#/modules/production/orders/reportGate';
import { scanWorkOrder } from '#/modules/production/orders/scanWorkOrder';
import { ProcessReportWorkCreateEditPage, WorkSheetReportCreateEditPage } from '#/modules/production/pages';
import { PRODUCTION_ORDER } from '#/modules/production/shared/codes';
import { scanRunningTask } from '#/modules/production/tasks/scanRunningTask';
import { push } from '#/stack';
import { NOT_CONFIRMED, orderReports, processReports, type ReportKind } from './reportKinds';
import { orderReportList, processReportList, type ReportQuery } from './reportLists';

const reportHome = <Row>(
  kind: ReportKind,
  list: ListDefinition<Row, ReportQuery>,
  scan: () => Promise<unknown>,
) =>
  homePage<Row, ReportQuery>({
    title: kind.name,
    list,
    views: [
      { title: '全部报工单', args: () => ({}) },
      { title: '我的报工单', args: () => ({ userId: signedInUser().userId }) },
    ],
    states: { enumeration: 'Ruzazuz.VOZ.MES.Enums.ConfirmStatusEnum', counted: [NOT_CONFIRMED] },
    create: { label: '新增', open: () => kind.openForm({}) },
    scan,
  });

export const ProcessReportWorkPageHomePage = reportHome(processReports, processReportList, async () => {
  const task = await scanRunningTask();
  return task && push(ProcessReportWorkCreateEditPage, { task });
});

export const WorkSheetReportPageHomePage = reportHome(orderReports, orderReportList, async () => {
  const order = await scanWorkOrder();
  if (order && (await mayReportScanned(order)))
    return push(WorkSheetReportCreateEditPage, { chosen: { workOrderType: PRODUCTION_ORDER, order } });
});
