/** How far a whole order has come. Each value goes from 0 to 1. */
export interface OrderProgress {
  workOrderIssueProgress: number | null;
  workOrderScheduleProgress: number | null;
  processReportProgress: number | null;
  workOrderReportProgress: number | null;
}
