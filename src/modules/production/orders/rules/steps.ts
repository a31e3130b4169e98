export type OrderStep = '申请审核' | '删除' | '开始' | '申请反审' | '报工' | '暂停' | '取消暂停' | '终止';

export interface OrderState {
  approvalStatus: number | null;
  workOrderStatus: number | null;
}

/** What can be done next with a production or rework order. */
export function stepsOf({ approvalStatus, workOrderStatus }: OrderState): readonly OrderStep[] {
  if (approvalStatus === 0) return ['申请审核', '删除'];
  if (approvalStatus === 2 && workOrderStatus === 0) return ['开始', '申请反审'];
  if (workOrderStatus === 1) return ['报工', '暂停', '终止'];
  return workOrderStatus === 2 ? ['取消暂停', '终止'] : [];
}
