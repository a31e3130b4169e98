import type { ListSource } from './ListSource';

interface Row {
  productionWorkOrderId: string | null;
  produceTaskId: string | null;
}

/** Whether a row belongs to the order and task of its list. An id that the list does not have is not compared. */
export const belongsTo = (row: Row, { productionWorkOrderId, produceTaskId }: ListSource) =>
  (productionWorkOrderId === undefined || row.productionWorkOrderId === productionWorkOrderId) &&
  (produceTaskId === undefined || row.produceTaskId === produceTaskId);
