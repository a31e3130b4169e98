import type { ListSource } from './ListSource';

interface Row {
  productionWorkOrderId: string | null;
  produceTaskId: string | null;
}

/** A missing id is not compared. The server has found the row by its number then. */
const isSame = (id: string | null, asked: string | undefined) =>
  id === null || asked === undefined || id === asked;

/** Whether a row belongs to the order and task of its list. */
export const belongsTo = (row: Row, { productionWorkOrderId, produceTaskId }: ListSource) =>
  isSame(row.productionWorkOrderId, productionWorkOrderId) && isSame(row.produceTaskId, produceTaskId);
