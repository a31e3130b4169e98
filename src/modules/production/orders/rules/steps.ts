/*
 * Derives the possible actions of an order from its approval and work status. The checks run from
 * top to bottom, and the first match decides.
 */
import {
  NOT_REVIEWED,
  ORDER_PAUSED,
  ORDER_RUNNING,
  ORDER_WAITING,
  REVIEWED,
} from '#/modules/production/shared/codes';

export type OrderStep = '申请审核' | '删除' | '开始' | '申请反审' | '报工' | '暂停' | '取消暂停' | '终止';

export interface OrderState {
  approvalStatus: number | null;
  workOrderStatus: number | null;
}

/** What can be done next with a production or rework order. */
export function stepsOf({ approvalStatus, workOrderStatus }: OrderState): readonly OrderStep[] {
  // Comes first, so an order that is not reviewed can't be started or reported, whatever its work
  // status says.
  if (approvalStatus === NOT_REVIEWED) return ['申请审核', '删除'];
  if (approvalStatus === REVIEWED && workOrderStatus === ORDER_WAITING) return ['开始', '申请反审'];
  if (workOrderStatus === ORDER_RUNNING) return ['报工', '暂停', '终止'];
  // Any other combination, null included, offers nothing.
  return workOrderStatus === ORDER_PAUSED ? ['取消暂停', '终止'] : [];
}
