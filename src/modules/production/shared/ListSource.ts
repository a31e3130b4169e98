/**
 * The order or task whose reports or inspections a list shows, on a tab of its detail page.
 * The server filters by the numbers. Rework pages also give the type and the ids, and the rows are checked against them.
 */
export interface ListSource {
  productionWorkOrderNo?: string;
  produceTaskNo?: string;
  workOrderType?: 1;
  productionWorkOrderId?: string;
  produceTaskId?: string;
}
