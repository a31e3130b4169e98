export type MaterialStep = '申请审核' | '反审' | '确认入库' | '删除';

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
  if (approvalStatus === 0) return ['申请审核', '删除'];
  if (approvalStatus !== 2) return deletesUnderReview ? ['删除'] : [];
  if (!isApply) return ['反审'];
  if (finishStatus !== 0) return [];
  if (completeStatus === 0) return ['反审'];
  return completeStatus === 2 ? ['确认入库'] : [];
}
