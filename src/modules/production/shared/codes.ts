// The server's codes. A code that only one subject needs stands in that subject.

/** `approvalStatus` */
export const [NOT_REVIEWED, , REVIEWED] = [0, 1, 2] as const;

/** `workOrderType` */
export const [PRODUCTION_ORDER, REWORK_ORDER] = [0, 1] as const;

/** `workOrderStatus` */
export const [ORDER_WAITING, ORDER_RUNNING, ORDER_PAUSED, ORDER_DONE, ORDER_TERMINATED] = [
  0, 1, 2, 3, 4,
] as const;

/** `completeStatus` of a task */
export const [TASK_WAITING, TASK_RUNNING, TASK_DONE, TASK_TERMINATED] = [0, 1, 2, 3] as const;

/** `outputType` and `producedProductType` */
export const MAIN_PRODUCT = 0;

/** `deductionMethod`: the report that deducts the materials */
export const [BY_ORDER_REPORT, BY_PROCESS_REPORT] = [1, 2] as const;
