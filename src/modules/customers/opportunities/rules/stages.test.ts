/*
 * Checks which stage is shown first, what the user may do at each position, and what a submit or
 * jump sends. Opportunities are built from short task strings and arrive in reverse order, so the
 * results also depend on the sorting.
 */
import { expect, test } from 'vitest';
import { SalesOpportunityDetailResponseModel } from '#/modules/customers/opportunities/records/opportunities';
import { firstShownStage, sortedStages, stageChange, stageMove, withTaskToggled } from './stages';

/** Each letter is a task: r is required and o optional. A capital is ticked. The server sends the last stage first. */
const opportunityOf = (stages: string[], salesPhaseId: string | null, salesStatus = 1) =>
  SalesOpportunityDetailResponseModel.fromJson({
    salesPhaseId,
    salesStatus,
    salesStageLog: stages
      .map((tasks, index) => ({
        phaseTaskId: `s${index}`,
        phaseTaskName: `阶段${index}`,
        index: index * 10,
        salesStageLogDetailsDto: [...tasks].map((task, place) => ({
          phaseTaskId: `t${index}${place}`,
          isRequired: 'rR'.includes(task),
          requiredStatues: 'RO'.includes(task),
        })),
      }))
      .reverse(),
  });

// The columns are the tasks of each stage, the current stage's id, the status, the position shown
// first and the moves by position. With the id "gone" no stage is current, so all can be
// submitted. Position 2 is then shown, as the first stage that has tasks and all of them ticked.
test.each([
  ['in the second stage', ['R', 'r', 'r'], 's1', 1, 1, [undefined, 'submit', 'jump']],
  ['ended', ['R', 'r', 'r'], 's1', 2, 2, [undefined, undefined, undefined]],
  ['with the last stage done', ['R', 'R', 'Ro'], 's2', 1, 2, [undefined, undefined, undefined]],
  ['with a last stage without tasks', ['r', ''], 's0', 1, 0, ['submit', 'jump']],
  ['in an unknown stage', ['', 'Ro', 'RO', 'r'], 'gone', 1, 2, ['submit', 'submit', 'submit', 'submit']],
])('an opportunity %s', (_, stages, phase, status, shown, moves) => {
  const opportunity = opportunityOf(stages, phase, status);
  expect(firstShownStage(opportunity)).toBe(shown);
  expect(stages.map((_, position) => stageMove(opportunity, position))).toEqual(moves);
});

test('a jump needs the required tasks of all earlier stages, and sends only their tasks', () => {
  // The required task of stage 0 is open, so the jump to position 2 is refused and names that
  // stage.
  const stages = sortedStages(opportunityOf(['ro', 'R', 'r'], 's1'));
  expect(stageChange(stages, 2, 'jump')).toBe('请先完成阶段「阶段0」的所有必选项');
  // After the tick, the three tasks of stages 0 and 1 are sent. The target's own open task neither
  // blocks the jump nor goes along.
  expect(stageChange(withTaskToggled(stages, 0, 0), 2, 'jump')).toMatchObject({
    phaseTaskId: 's2',
    isSubmitJump: 1,
    index: 20,
    salesStageLogTaskDetailsAddInputDto: [
      { phaseTaskId: 't00', requiredStatues: true },
      { phaseTaskId: 't01', requiredStatues: false },
      { phaseTaskId: 't10' },
    ],
  });
});

test('a stage without an index is sent with its position', () => {
  // The indexes are removed after sorting; without them, sorting would keep the reversed order.
  const stages = sortedStages(opportunityOf(['r', 'r', 'o'], 's2')).map(stage => ({ ...stage, index: null }));
  expect(stageChange(stages, 1, 'submit')).toBe('请先勾选当前阶段的所有必选项');
  // An open optional task doesn't block the submit, and position 2 is sent as index 3.
  expect(stageChange(stages, 2, 'submit')).toMatchObject({ isSubmitJump: 0, index: 3 });
});
