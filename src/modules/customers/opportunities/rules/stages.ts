import type {
  SalesOpportunityDetailResponseModel,
  SalesStageLog,
} from '#/modules/customers/opportunities/records/opportunities';

type Progress = Pick<SalesOpportunityDetailResponseModel, 'salesPhaseId' | 'salesStatus' | 'salesStageLog'>;

export const OPPORTUNITY_STATUSES: Record<number, string> = { 1: '进行中', 2: '已结束' };
export const OPPORTUNITY_RESULTS: Record<number, string> = { 1: '赢单', 2: '输单', 3: '无效' };

export const hasEnded = ({ salesStatus }: { salesStatus: number | null }) => salesStatus === 2;

export const sortedStages = ({ salesStageLog }: Progress) =>
  [...salesStageLog].sort((one, other) => (one.index ?? 0) - (other.index ?? 0));

export const isCurrentStage = ({ salesPhaseId }: Progress, stage: SalesStageLog) =>
  (stage.phaseTaskId ?? '') === (salesPhaseId ?? '');

const tasksOf = (stage: SalesStageLog) => stage.salesStageLogDetailsDto;
const lacksRequiredTask = (stage: SalesStageLog) =>
  tasksOf(stage).some(task => task.isRequired && !task.requiredStatues);

/** The position of the stage that is shown first. */
export function firstShownStage(opportunity: Progress): number {
  const stages = sortedStages(opportunity);
  if (hasEnded(opportunity)) return Math.max(0, stages.length - 1);
  const current = stages.findIndex(stage => isCurrentStage(opportunity, stage));
  if (current >= 0) return current;
  const isDone = (stage: SalesStageLog) =>
    tasksOf(stage).length > 0 && tasksOf(stage).every(task => task.requiredStatues);
  return Math.max(0, stages.findIndex(isDone));
}

export type StageMove = 'submit' | 'jump';

/** What the user can do with the stage at this position. Undefined if it can only be read. Unsent ticks don't count. */
export function stageMove(opportunity: Progress, position: number): StageMove | undefined {
  const stages = sortedStages(opportunity);
  const stage = stages[position];
  if (!stage || hasEnded(opportunity)) return undefined;
  if (stage === stages.at(-1) && tasksOf(stage).length > 0 && !lacksRequiredTask(stage)) return undefined;
  const current = opportunity.salesPhaseId ? stages.findIndex(one => isCurrentStage(opportunity, one)) : -1;
  if (current < 0 || current === position) return 'submit';
  return position > current ? 'jump' : undefined;
}

/** Ticks a task, or takes its tick away. */
export const withTaskToggled = (stages: readonly SalesStageLog[], position: number, taskPosition: number) =>
  stages.map((stage, place) => ({
    ...stage,
    salesStageLogDetailsDto: tasksOf(stage).map((task, taskPlace) =>
      place === position && taskPlace === taskPosition
        ? { ...task, requiredStatues: !task.requiredStatues }
        : task,
    ),
  }));

/** The body of the request, or the message why it can't be sent. A jump sends the tasks of all stages before its target. */
export function stageChange(stages: readonly SalesStageLog[], position: number, move: StageMove) {
  const target = stages[position]!;
  const finished = move === 'jump' ? stages.slice(0, position) : [target];
  const open = finished.find(lacksRequiredTask);
  if (open)
    return move === 'jump'
      ? `请先完成阶段「${open.phaseTaskName ?? '--'}」的所有必选项`
      : '请先勾选当前阶段的所有必选项';
  return {
    phaseTaskId: target.phaseTaskId,
    isSubmitJump: move === 'jump' ? 1 : 0,
    index: target.index ?? position + 1,
    salesStageLogTaskDetailsAddInputDto: finished.flatMap(tasksOf),
  };
}
