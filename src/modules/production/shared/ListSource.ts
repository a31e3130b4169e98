/**
 * The order or task whose reports or inspections a list shows, on a tab of its detail page.
 * The server filters by the numbers, and also finds longer ones. So the rows are checked against the ids.
 * Rework pages also give the type.
 */
export interface ListSource {
  productionWorkOrderNo?: string;
  produceTaskNo?: string;
  workOrderType?: 1;
  productionWorkOrderId?: string;
  produceTaskId?: string;
}
