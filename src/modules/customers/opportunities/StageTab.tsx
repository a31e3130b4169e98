/*
 * Shows an opportunity's stages as a stepper and lets the user tick tasks, then submit or jump.
 * Ticks live in a local copy of the stages until they are sent. `stageChange` turns that copy into
 * either a message, which is shown as a toast, or a request body, which goes to the caller's
 * `act`.
 */
import { useState } from 'react';
import { XHttp } from '#/core/http/XHttp';
import { toast } from '#/core/notices';
import type { Action } from '#/kit/actions/Action';
import { Button } from '#/ui/buttons/Button';
import { Tick } from '#/ui/inputs/Tick';
import { Empty } from '#/ui/page/Empty';
import { ArrowStepper } from '#/ui/progress/ArrowStepper';
import type { SalesOpportunityDetailResponseModel, SalesStageLogDetailsDto } from './records/opportunities';
import {
  firstShownStage,
  isCurrentStage,
  type StageMove,
  sortedStages,
  stageChange,
  stageMove,
  withTaskToggled,
} from './rules/stages';

interface StageTabProps {
  opportunity: SalesOpportunityDetailResponseModel;
  act(action: Action): Promise<void>;
}

const MOVE_LABELS = { submit: '提交', jump: '推进至选中阶段' };

/** The stages with their tasks. Unsent ticks are dropped only when the server's stages or ticks change. */
export function StageTab(props: StageTabProps) {
  // A changed key makes React mount a new `Stages`, so both `useState` initialisers run again with
  // the new data. A plain render would keep the old copy, and a reload with equal data does.
  const { salesPhaseId, salesStatus, salesStageLog } = props.opportunity;
  return <Stages key={JSON.stringify([salesPhaseId, salesStatus, salesStageLog])} {...props} />;
}

function Stages({ opportunity, act }: StageTabProps) {
  const [stages, setStages] = useState(() => sortedStages(opportunity));
  const [position, setPosition] = useState(() => firstShownStage(opportunity));
  // Without stages the position is 0 and finds nothing, so the empty page is shown.
  const tasks = stages[position]?.salesStageLogDetailsDto;
  if (!tasks) return <Empty />;
  // This reads the server's opportunity, not the local `stages`. Otherwise ticking the last
  // required task of the last stage would remove the button before the tick could be sent.
  const move = stageMove(opportunity, position);

  function send(move: StageMove) {
    // A string is the reason for refusal, and an object is the body. The opportunity's id travels
    // apart from it, in `params`.
    const change = stageChange(stages, position, move);
    if (typeof change === 'string') return toast(change);
    const params = { id: opportunity.id ?? '' };
    return act({
      label: MOVE_LABELS[move],
      send: () => XHttp.put('/api/salesopportunity/update-stagelog', change, { params }),
      done: '提交成功',
    });
  }

  const steps = stages.map(stage => ({
    title: stage.phaseTaskName ?? '--',
    isCurrent: isCurrentStage(opportunity, stage),
  }));
  return (
    <div className="bg-card">
      <ArrowStepper steps={steps} selected={position} onSelect={setPosition} />
      {tasks.map((task, place) => (
        <TaskRow
          key={place}
          task={task}
          onToggle={move && (() => setStages(withTaskToggled(stages, position, place)))}
        />
      ))}
      {!tasks.length && <p className="py-30 text-center text-faint">当前阶段暂无任务</p>}
      {move && (
        <div className="p-15">
          <Button onClick={() => send(move)}>{MOVE_LABELS[move]}</Button>
        </div>
      )}
    </div>
  );
}

/** Without `onToggle` it can only be read. */
function TaskRow({ task, onToggle }: { task: SalesStageLogDetailsDto; onToggle?(): void }) {
  // The whole row is the checkbox, and `Tick` only draws its state. A null `requiredStatues`
  // counts as not ticked.
  return (
    <button
      role="checkbox"
      aria-checked={!!task.requiredStatues}
      disabled={!onToggle}
      className="flex min-h-44 w-full items-center gap-10 border-line border-b px-15 py-8 text-left disabled:opacity-50"
      onClick={onToggle}
    >
      <Tick isOn={!!task.requiredStatues} />
      <span className="min-w-0">
        {task.isRequired && <span className="mr-2 text-danger">*</span>}
        {task.phaseTaskName ?? '--'}
      </span>
    </button>
  );
}
