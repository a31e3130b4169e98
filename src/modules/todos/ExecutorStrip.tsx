import { push } from '#/stack';
import { ForwardIcon } from '#/ui/icons';
import { NameBadge } from '#/ui/people/NameBadge';
import { ExecuteResultPage } from './pages';
import type { AgencyExecutor } from './records/toDoRows';

const MAX_BADGES = 30;

/** A row of the executors. A tap shows who has finished. */
export function ExecutorStrip({
  executors,
  withNames,
}: {
  executors: readonly AgencyExecutor[];
  withNames?: boolean;
}) {
  return (
    <button
      aria-label="执行结果"
      className="pressable flex min-h-44 w-full items-center gap-8"
      onClick={event => {
        event.stopPropagation(); // the card around it opens the to-do
        void push(ExecuteResultPage, { executor: executors });
      }}
    >
      {!withNames && <span className="shrink-0 text-12 text-faint">执行人：</span>}
      <span className="no-bars flex min-w-0 flex-1 gap-8 overflow-x-auto">
        {executors.slice(0, MAX_BADGES).map(({ userName }, index) => (
          <span key={index} className="flex shrink-0 flex-col items-center gap-4">
            <NameBadge name={userName} size={withNames ? 36 : 28} />
            {withNames && <span className="w-48 truncate text-12 text-soft">{userName}</span>}
          </span>
        ))}
        {executors.length > MAX_BADGES && (
          <span className="shrink-0 self-center text-12 text-soft">等{executors.length}人</span>
        )}
      </span>
      <ForwardIcon className="size-16 shrink-0 text-faint" />
    </button>
  );
}
