import { useEffect, useRef } from 'react';
import { showDateTime } from '#/core/format/dates';
import { notice } from '#/core/notices';
import { sendChange } from '#/kit/actions/sendChange';
import { usePageLists } from '#/kit/list/usePageLists';
import { pauseTaps } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { AttentionButton } from './AttentionButton';
import { ExecutorStrip } from './ExecutorStrip';
import type { AgencyUser } from './pages';
import type { WorkAgencyItem } from './records/toDoRows';
import { markComplete } from './requests';
import { ownToDoState } from './rules/toDoStates';
import { DegreeTag, OwnStateText } from './toDoLabels';

interface ToDoCardProps {
  row: WorkAgencyItem;
  args: AgencyUser;
  withOrganization?: boolean;
}

/** A work to-do or a personal one in a list. */
export function ToDoCard({ row, args: { userId }, withOrganization }: ToDoCardProps) {
  const lists = usePageLists();
  const state = ownToDoState(row.executors, userId);

  /** How many times the lists are being loaded again after a change of this to-do. */
  const rereads = useRef(0);
  // When a changed to-do leaves the list, the next one moves under the finger.
  useEffect(() => () => void (rereads.current && pauseTaps()), []);

  async function reread() {
    rereads.current++;
    await lists.reread();
    rereads.current--; // it has stayed, so scrolling it away must not block taps
  }

  async function complete() {
    await sendChange(markComplete(row.id));
    notice.success('完成成功');
    await reread();
  }

  return (
    <article aria-label={row.title} className="-mb-12">
      <div className="flex items-baseline justify-between gap-8">
        <h3 className="truncate text-16 font-medium">{row.title}</h3>
        <OwnStateText state={state} />
      </div>
      <div className="mt-2 flex gap-8 text-12 text-faint">
        <time className="shrink-0">{showDateTime(row.createAt)}</time>
        {withOrganization && <span className="ml-auto truncate">{row.tenantName}</span>}
      </div>
      {row.description && (
        <p className="mt-8 line-clamp-10 whitespace-pre-line text-soft">{row.description}</p>
      )}
      <ExecutorStrip executors={row.executors} />
      <div className="flex h-48 items-center border-line border-t">
        <DegreeTag degreeType={row.degreeType} />
        <AttentionButton of={row} onChanged={reread} />
        {state?.canComplete && (
          <div className="ml-auto" onClick={event => event.stopPropagation()}>
            <Button small quiet onClick={complete}>
              标记完成
            </Button>
          </div>
        )}
      </div>
    </article>
  );
}
