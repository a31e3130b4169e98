/*
 * Registers the routes of production tasks and rework tasks, and builds the rows that they answer
 * with. Tasks are reached through the plant, and their type is that of their order. Lists go
 * through page, which filters, cuts out one page and turns its tasks into rows; single lookups add
 * the order's files to the same row. Starting, completing and deleting are left to taskSteps once
 * the task has been found among those of its type.
 */
import { paged } from '../../Api';
import type { Keys } from '../../warehouse/Store';
import { coded } from '../codes';
import { mainOutputOf, outputOf, reportedOnTask, reportsOfTask } from '../figures';
import { batchOf, orderNameKeys, personKeys, planKeys, skuKeys, workKeys } from '../keys';
import { find, type Plant, type Task, tasksOf, typeOf } from '../Plant';
import { type Asking, isListed, isSame, type Router } from '../router';
import { taskSteps } from './lifeCycle';
import { productLine, tagsOf, warehouseNames } from './orderReplies';
import { isFoundByText } from './orderRoutes';

function taskRow(plant: Plant, task: Task): Keys {
  const { order } = task;
  const { outputs } = order.craft;
  const reports = reportsOfTask(plant, task);
  // The reported count of the main output is dropped, because the row takes its
  // processReportWorkQuantity from reportedOnTask instead.
  const { reported: _, ...qualities } = mainOutputOf(reports, order);
  const tags = tagsOf(order).map((tag, sort) => ({ ...tag, tagId: tag.id, produceTaskId: task.id, sort }));
  // Later keys replace earlier ones of the same name, so id and the other plain fields must stay
  // below the spreads. The craft needs at least one output, since outputs[0] is read unchecked.
  return {
    ...skuKeys(outputs[0]!.sku),
    ...orderNameKeys(order),
    ...planKeys(order),
    ...workKeys(task),
    ...personKeys(task.producer, 'producerUser', 'producerOu'),
    ...coded({ completeStatus: task.state }),
    ...qualities,
    id: task.id,
    batchNo: batchOf(order),
    workOrderQuantity: order.quantity,
    workmanshipProcessQuantity: order.quantity,
    unScheduledQuantity: 0,
    processReportWorkQuantity: reportedOnTask(plant, task),
    actualityStartDate: task.startTime ?? null,
    actualityEndDate: task.endTime ?? null,
    remarks: null,
    createUserName: order.manager.name,
    creationTime: order.creationTime,
    lastEditUserName: null,
    lastEditTime: null,
    produceTaskTags: tags,
    produceTaskTagsText: tags.map(tag => tag.tagName).join(','),
    produceTaskProducts: outputs.map(output => {
      // Here the count of this one output is kept, but under the name processReportWorkQuantity.
      const { reported, ...own } = outputOf(reports, output);
      return {
        ...productLine(order, output),
        ...own,
        produceTaskId: task.id,
        processReportWorkQuantity: reported,
      };
    }),
  };
}

const taskDetail = (plant: Plant, task: Task) => ({
  ...taskRow(plant, task),
  produceTaskAttachments: task.order.files,
});

const tasksOfType = (plant: Plant, type: number) =>
  tasksOf(plant).filter(task => typeOf(task.order) === type);

/**
 * The state test is passed in because the lists name and shape that filter differently. With
 * undistributed set, a task that has a producer is left out; the task's own number is searched
 * along with the texts of its order.
 */
function page({ plant, asked }: Asking, type: number, isInState: (state: number, asked: Keys) => boolean) {
  const tasks = tasksOfType(plant, type).filter(
    ({ no, order, state, producer }) =>
      isInState(state, asked) &&
      isSame(order.id, asked.productionWorkOrderId) &&
      isSame(order.no, asked.productionWorkOrderNo) &&
      isListed(order.workshop.id, asked.workShopId) &&
      isListed(producer?.id, asked.producerUserIds) &&
      !(asked.undistributed && producer) &&
      isFoundByText(order, asked.planOrderNoOrWorkOrderNoOrTaskNo, no),
  );
  const { items, totalCount } = paged(tasks, asked);
  return { items: items.map(task => taskRow(plant, task)), totalCount };
}

const isInStates = (state: number, asked: Keys) => isListed(state, asked.completeStatuss);

/** What differs between production tasks and rework tasks. The index is their `workOrderType`. */
const twins = [
  {
    base: 'mes/produce-task',
    steps: 'mes/produce-task/',
    byNumber: 'detail-no/',
    isInState: (state: number, asked: Keys) => isSame(state, asked.completeStatus),
  },
  { base: 'mes/rework-task', steps: 'mes/rework-task', byNumber: 'detail-no', isInState: isInStates },
];

export function taskRoutes(on: Router) {
  // The steps of production tasks end in a slash, so their routes contain a double one, as in
  // mes/produce-task//start/:id. Callers must send it that way.
  for (const [type, { base, steps, byNumber, isInState }] of twins.entries()) {
    const taskOf = ({ plant, params }: Asking) => find(tasksOfType(plant, type), params.id, '任务');
    on(`POST ${base}/list`, asking => page(asking, type, isInState));
    on(`GET ${base}/info/:id`, asking => taskDetail(asking.plant, taskOf(asking)));
    on(`GET ${base}/${byNumber}`, ({ plant, query }) => {
      // The report forms look up rework tasks at the address of production tasks too.
      const task = (type === 0 ? tasksOf(plant) : tasksOfType(plant, type)).find(({ no }) => no === query.no);
      return task && taskDetail(plant, task);
    });
    on(`PUT ${steps}/start/:id`, asking => taskSteps.start(taskOf(asking)));
    on(`PUT ${steps}/complete/:id`, asking => taskSteps.complete(taskOf(asking)));
    on(`DELETE ${steps}/delete/:id`, asking => taskSteps.delete(taskOf(asking)));
  }

  // The type comes from the request, 0 if absent, and the answer is the bare array of rows without
  // a total.
  on(
    'POST mes/produce-task/choose-list',
    asking => page(asking, asking.asked.workOrderType ?? 0, isInStates).items,
  );
  // This lookup covers both types, and adds the back-flushing warehouse that a report form starts
  // from.
  on('GET mes/produce-task//info-no-auth/:id', ({ plant, params }) => ({
    ...taskDetail(plant, find(tasksOf(plant), params.id, '任务')),
    ...warehouseNames('backflushing'),
  }));
}
