import { NOT_REVIEWED, REVIEWED } from '#/modules/production/shared/codes';

export type MaterialStep = '申请审核' | '反审' | '确认入库' | '删除';

/** `finishStatus` */
const NOT_FINISHED = 0;
// `completeStatus` of an apply. 1 means that a part of it is done.
export const NOT_COMPLETED = 0;
const COMPLETED = 2;

interface Statuses {
  approvalStatus: number | null;
  completeStatus: number | null;
  finishStatus: number | null;
}

/** What the state of a material document allows. Only a kind that has a path for a step offers it. */
export function materialSteps(
  { approvalStatus, completeStatus, finishStatus }: Statuses,
  { isApply, deletesUnderReview }: { isApply: boolean; deletesUnderReview?: boolean },
): MaterialStep[] {
  if (approvalStatus === NOT_REVIEWED) return ['申请审核', '删除'];
  if (approvalStatus !== REVIEWED) return deletesUnderReview ? ['删除'] : [];
  if (!isApply) return ['反审'];
  if (finishStatus !== NOT_FINISHED) return [];
  if (completeStatus === NOT_COMPLETED) return ['反审'];
  return completeStatus === COMPLETED ? ['确认入库'] : [];
}
