import { notice } from '#/core/notices';
import { loadDepartmentsOfUser, showDepartment } from '#/kit/choices/departments';
import { busyHere } from '#/kit/load/busyHere';
import type { ChosenOrder } from '#/modules/production/orders/records/orders';
import { scanWorkOrder } from '#/modules/production/orders/scanWorkOrder';
import {
  ProcessReportTaskSelectPage,
  SelectProducerPage,
  SelectTaskOfOrderPage,
  WorkSheetReportWorkOrderSelectPage,
} from '#/modules/production/pages';
import { PRODUCTION_ORDER } from '#/modules/production/shared/codes';
import type { TaskItem } from '#/modules/production/tasks/records/tasks';
import { scanRunningTask } from '#/modules/production/tasks/scanRunningTask';
import { push } from '#/stack';
import { loadReportedTask } from './loadProcessReport';
import { NO_TASK, type ProcessReport } from './ProcessReport';
import { loadProducerDepartment } from './requests';
import { CHOOSE_PRODUCER, CHOOSE_TASK } from './rules/processProblem';

// These functions return the values that change, or undefined if nothing changes.

const withOrder = ({ workOrderType, order }: ChosenOrder) => ({
  ...NO_TASK,
  workOrderType,
  productionWorkOrderId: order.id,
  productionWorkOrderNo: order.no,
});

const withTask = async (task: TaskItem | undefined) => task && busyHere(loadReportedTask(task));

export async function pickOrderOfReport({ workOrderType }: ProcessReport) {
  const asked = { initialWorkOrderType: workOrderType, isFromProcessReport: true };
  const chosen = await push(WorkSheetReportWorkOrderSelectPage, asked);
  return chosen && withOrder(chosen);
}

/** Goes on to the tasks of the scanned order. */
export async function scanOrderOfReport({ allowsExceeding }: ProcessReport) {
  const order = await scanWorkOrder();
  if (!order) return undefined;
  const ofOrder = { productionWorkOrderId: order.id, productionWorkOrderNo: order.no };
  const task = await push(SelectTaskOfOrderPage, { order: ofOrder, allowsExceeding });
  return task ? withTask(task) : withOrder({ workOrderType: PRODUCTION_ORDER, order });
}

export const pickTaskOfReport = async ({ workOrderType, allowsExceeding }: ProcessReport) =>
  withTask(await push(ProcessReportTaskSelectPage, { workOrderType, allowsExceeding }));

export const scanTaskOfReport = async () => withTask(await scanRunningTask());

export async function pickProducer({ produceTaskNo, workGroupTypeId }: ProcessReport) {
  if (!produceTaskNo) return void notice.info(CHOOSE_TASK);
  const producer = await push(SelectProducerPage, { typeId: workGroupTypeId });
  if (!producer) return undefined;
  const none = { producerOuId: null, producerOuName: null };
  const department = producer.userId
    ? await busyHere(loadProducerDepartment(producer.userId).then(found => found ?? none))
    : none;
  return department && { producerUserId: producer.userId, producerUserName: producer.name, ...department };
}

export async function pickProducerDepartment({ produceTaskNo, producerUserId, producerOuId }: ProcessReport) {
  if (!produceTaskNo) return void notice.info(CHOOSE_TASK);
  if (!producerUserId) return void notice.info(CHOOSE_PRODUCER);
  const departments = await busyHere(loadDepartmentsOfUser(producerUserId));
  if (departments?.length === 0) return void notice.info('暂无可选生产部门');
  const chosen = departments && (await showDepartment(departments, { id: producerOuId }));
  return chosen && { producerOuId: chosen.id, producerOuName: chosen.displayName };
}
