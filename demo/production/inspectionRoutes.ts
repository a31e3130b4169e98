/*
 * Lists inspections, shows a single one and completes it. The handlers pick records from the plant
 * of the request, and `replyOf` gives the lists and the single view the same shape. Completing is
 * left to `completeInspection`, which changes the record in place, so later replies show the
 * result.
 */
import { paged } from '../Api';
import { contains } from '../warehouse/products';
import { coded, Result } from './codes';
import { completeInspection } from './inspections';
import { batchOf, orderNameKeys, personKeys, skuKeys } from './keys';
import { find, type Inspection } from './Plant';
import { type Asking, isSame, type Router } from './router';

/**
 * Completion isn't stored but follows from the result, so the two can't disagree. A failed
 * inspection is completed too.
 */
const completionOf = ({ result }: Inspection) => (result === Result.none ? 0 : 1);

/**
 * The inspector, time and report keys start as null and `kept` overwrites them once the inspection
 * is completed. `kept` must therefore stay last.
 */
function replyOf(inspection: Inspection) {
  const { id, no, type, order, task, quantity, applied, result, kept } = inspection;
  const { sku } = order.craft.outputs[0]!;
  return {
    ...skuKeys(sku),
    ...orderNameKeys(order),
    ...coded({
      inspectionType: type,
      completionStatus: completionOf(inspection),
      inspectionResultsEnum: result,
    }),
    ...personKeys(applied.by, 'applyUser', 'applyDep'),
    ...personKeys(undefined, 'inspectionUser', 'inspectionDep'),
    id,
    no,
    quantity,
    batchNo: batchOf(order),
    produceTaskId: task?.id ?? null,
    produceTaskNo: task?.no ?? null,
    processManageName: task?.process.name ?? null,
    startTime: order.plannedStart,
    endTime: order.plannedEnd,
    applyTime: applied.time,
    inspectionUnitId: sku.basicUnit.id,
    inspectionUnit: sku.basicUnit.name,
    inspectionTime: null,
    reportNumber: null,
    fileName: null,
    serverFileName: null,
    ...kept,
  };
}

export function inspectionRoutes(on: Router) {
  const base = 'mes/quality-inspection';
  const inspectionOf = ({ plant, query }: Asking) => find(plant.inspections, query.id, '检验记录');

  on(`POST ${base}/qc-list`, ({ plant, asked }) => {
    // All three conditions must hold. An inspection without a task passes undefined as its task
    // number.
    const found = plant.inspections.filter(
      one =>
        isSame(completionOf(one), asked.completionStatus) &&
        contains(asked.productionWorkOrderNo, one.order.no) &&
        contains(asked.produceTaskNo, one.task?.no),
    );
    return paged(found.map(replyOf), asked);
  });
  on(`GET ${base}/qc-list-by-work-order-id`, ({ plant, query }) =>
    plant.inspections.filter(({ order }) => order.id === query.workOrderId).map(replyOf),
  );
  // The check for a task is needed: without it, a request with no `taskId` would match the
  // inspections that have no task, as undefined equals undefined.
  on(`GET ${base}/qc-list-by-task-order-id`, ({ plant, query }) =>
    plant.inspections.filter(({ task }) => task && task.id === query.taskId).map(replyOf),
  );
  // An unknown id is refused in `inspectionOf`, before a reply is built.
  on(`GET ${base}/qc-get-info`, asking => replyOf(inspectionOf(asking)));
  on(`POST ${base}/qc-finished`, asking =>
    completeInspection(asking.plant, inspectionOf(asking), asking.body),
  );
}
