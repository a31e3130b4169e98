import type { ComponentProps } from 'react';
import { showDateTime } from '#/core/format/dates';
import { compare } from '#/core/format/decimal';
import { XHttp } from '#/core/http/XHttp';
import type { Field } from '#/kit/detail/Field';
import { withoutBlanks } from '#/kit/list/filters';
import { buttonPicker } from '#/kit/list/PickerPage';
import type { ProcessReportTaskSelectPage } from '#/modules/production/pages';
import { REWORK_ORDER, TASK_RUNNING } from '#/modules/production/shared/codes';
import { showQuantity } from '#/modules/production/shared/ProductRow';
import { foldedCard, type PickerList, twoListPicker } from '#/modules/production/shared/twoListPicker';
import { listOf, required } from '#/records/codec';
import { TaskItem } from './records/tasks';
import { taskSearch } from './taskSearch';

type Args = ComponentProps<typeof ProcessReportTaskSelectPage> & { order?: object };

const hasRest = (task: TaskItem) => compare(task.taskQuantity, task.processReportWorkQuantity) > 0;

const runningTasks = (
  title: string,
  workOrderType: 0 | 1,
  fields: readonly Field<TaskItem>[],
): PickerList<TaskItem, Args, TaskItem> => ({
  title,
  search: taskSearch,
  // The server answers in pages, but each page is a bare list.
  async load({ body, signal }, { allowsExceeding, order }) {
    const tasks = await XHttp.postJson(
      '/api/mes/produce-task/choose-list',
      { ...body, ...withoutBlanks(order ?? {}), workOrderType, completeStatuss: [TASK_RUNNING] },
      { as: required(listOf(TaskItem)), signal },
    );
    return { items: allowsExceeding ? tasks : tasks.filter(hasRest), received: tasks.length };
  },
  Card: foldedCard<TaskItem>({
    head: ({ produceTaskNo, producerUserName }) => [produceTaskNo, producerUserName],
    fields,
    moreFields: [
      ['生产方式', 'productionMethodText'],
      ['报工模式', 'processReportingText'],
      ['扣料方式', 'deductionMethodText'],
      ['指定产线', 'productionLineName'],
      ['排程开始时间', 'scheduleStartDate', showDateTime],
      ['排程结束时间', 'scheduleEndDate', showDateTime],
      ['生产部门', 'producerOuName'],
      ['生产人', 'producerUserName'],
      ['生产设备', 'equipmentName'],
      ['生产工艺', 'workmanshipName'],
      ['工序名称', 'processManageName'],
      ['任务数量', task => showQuantity(task.taskQuantity)],
      ['已报工数量', task => showQuantity(task.processReportWorkQuantity)],
    ],
  }),
  canChoose: task => Boolean(task.id) && task.workOrderType === workOrderType,
  choose: async task => task,
});

const productionList = runningTasks('生产任务', 0, [
  ['主产品', 'productName'],
  ['产品编码', 'productCode'],
  ['工单编号', 'productionWorkOrderNo'],
  ['生产计划', 'producePlanNo'],
]);

export const TaskOfOrderPicker = buttonPicker<TaskItem, Args>(
  { ...productionList, title: '选择任务' },
  { isOffered: productionList.canChoose },
);

export const TaskPicker = twoListPicker({
  title: '选择任务',
  production: productionList,
  rework: runningTasks('返工任务', 1, [
    ['工单编号', 'productionWorkOrderNo'],
    ['生产计划', 'producePlanNo'],
    ['关联订单', 'orderNo'],
    ['关联项目', 'projectNo'],
  ]),
  startsWithRework: ({ workOrderType }) => workOrderType === REWORK_ORDER,
});
