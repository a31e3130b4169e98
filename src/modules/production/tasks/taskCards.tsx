import type { ReactNode } from 'react';
import { showDateTime } from '#/core/format/dates';
import type { Field } from '#/kit/detail/Field';
import { StatusPill } from '#/kit/status/StatusPill';
import { MAIN_PRODUCT, TASK_DONE, TASK_TERMINATED } from '#/modules/production/shared/codes';
import { isOverdue } from '#/modules/production/shared/isOverdue';
import { showQuantity } from '#/modules/production/shared/ProductRow';
import { productionCard } from '#/modules/production/shared/productionCard';
import { StatusPicture } from '#/modules/production/shared/StatusPicture';
import type { TaskItem } from './records/tasks';

const taskCard = (title: (task: TaskItem) => ReactNode, fields: readonly Field<TaskItem>[]) =>
  productionCard<TaskItem>({
    head: task => [title(task), task.producerUserName],
    picture: task => <StatusPicture name="completeStatus" value={task.completeStatus} />,
    no: ({ produceTaskNo }) => produceTaskNo,
    note: ({ scheduleStartDate, scheduleEndDate }) => (
      <>
        {showDateTime(scheduleStartDate) ?? '--'}
        <br />
        {showDateTime(scheduleEndDate) ?? '--'}
      </>
    ),
    pill: task => <StatusPill module="mes" name="completeStatus" of={task} />,
    fields,
  });

export const FullTaskCard = taskCard(
  ({ processManageName }) => processManageName,
  [
    ['主产品', 'productName'],
    ['产品编码', 'productCode'],
    ['关联项目', 'projectNo'],
    ['关联订单', 'orderNo'],
    ['工序名称', 'processManageName'],
    ['指定车间', 'workShopName'],
    ['指定产线', 'productionLineName'],
    ['指定设备', 'equipmentName'],
    ['任务数量', task => showQuantity(task.taskQuantity)],
    ['工序报工数量', task => showQuantity(task.processReportWorkQuantity)],
  ],
);

/** For the tasks of one order. */
export const CompactTaskCard = taskCard(
  task => <ProcessTitle task={task} />,
  [
    [
      '生产地点',
      task =>
        [task.workShopName, task.productionLineName, task.equipmentName].filter(Boolean).join(' / ') || null,
    ],
    [
      '报工/任务',
      task => `${showQuantity(task.processReportWorkQuantity)}/${showQuantity(task.taskQuantity)}`,
    ],
    ['合格/返工/报废', showGrades],
  ],
);

function ProcessTitle({ task }: { task: TaskItem }) {
  const { processManageNumber, processManageName, scheduleEndDate, completeStatus } = task;
  const dot = 'grid h-20 min-w-20 shrink-0 place-items-center rounded-full px-3 text-11 text-white';
  return (
    <span className="flex items-center gap-6">
      {processManageNumber !== null && <span className={`${dot} bg-brand-deep`}>{processManageNumber}</span>}
      <span className="truncate">{processManageName || '--'}</span>
      {isOverdue(scheduleEndDate, completeStatus === TASK_DONE || completeStatus === TASK_TERMINATED) && (
        <span className={`${dot} bg-danger`}>逾</span>
      )}
    </span>
  );
}

function showGrades({ produceTaskProducts }: TaskItem) {
  const main = produceTaskProducts.find(({ producedProductType }) => producedProductType === MAIN_PRODUCT);
  return (
    main && (
      <>
        {showQuantity(main.qualifiedQuantity)}/{showQuantity(main.reworkQuantity)}/
        <span className="text-danger">{showQuantity(main.scrapQuantity)}</span>
      </>
    )
  );
}
