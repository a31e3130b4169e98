import type { ListSource } from './ListSource';

interface Row {
  productionWorkOrderId: string | null;
  produceTaskId: string | null;
}

/** Whether a row has the ids of its list's order and task, as far as the list knows them. */
export const belongsTo = (row: Row, { productionWorkOrderId, produceTaskId }: ListSource) =>
  (productionWorkOrderId === undefined || row.productionWorkOrderId === productionWorkOrderId) &&
  (produceTaskId === undefined || row.produceTaskId === produceTaskId);
