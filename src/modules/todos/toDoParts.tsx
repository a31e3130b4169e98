import { notice } from '#/core/notices';
import { sendChange } from '#/kit/actions/sendChange';
import { push } from '#/stack';
import { IconButton } from '#/ui/buttons/IconButton';
import { ForwardIcon } from '#/ui/icons';
import { NameBadge } from '#/ui/people/NameBadge';
import { AttentionIcon, ImportanceIcon } from './icons';
import { ExecuteResultPage } from './pages';
import type { AgencyExecutor } from './records/WorkAgencyItem';
import { toggleAttention } from './requests';
import { degreeNames, type ownToDoState } from './rules/toDoStates';

// What the cards and the details page both show.

/** By `degreeType`. Icons and dots take it as their text colour. */
export const degreeColours: readonly string[] = [
  'text-success',
  'text-caution',
  'text-warning',
  'text-danger',
];

/** By `executorStatus`. */
const stateColours = ['text-warning', 'text-success', 'text-danger'];

export const OwnStateText = ({ state }: { state: ReturnType<typeof ownToDoState> }) =>
  state && <span className={`shrink-0 text-13 ${stateColours[state.status]}`}>{state.text}</span>;

export const DegreeTag = ({ degreeType }: { degreeType: number }) => (
  <span className="flex h-24 shrink-0 items-center gap-4 rounded-4 border border-line px-6 text-12 text-soft">
    <ImportanceIcon className={`size-14 fill-current ${degreeColours[degreeType] ?? degreeColours[0]}`} />
    {degreeNames[degreeType]}
  </span>
);

interface AttentionButtonProps {
  of: { id: string; isCollection: boolean };
  /** The button takes no taps until this has ended, because the next tap depends on the new state. */
  onChanged(): Promise<void>;
}

export function AttentionButton({ of: { id, isCollection }, onChanged }: AttentionButtonProps) {
  async function toggle() {
    await sendChange(toggleAttention(id));
    notice.success(isCollection ? '已取消关注' : '关注成功');
    await onChanged();
  }
  return (
    <IconButton
      label="关注"
      pressed={isCollection}
      className={isCollection ? 'text-danger' : 'text-faint'}
      onClick={toggle}
    >
      <AttentionIcon className={`size-20 ${isCollection ? 'fill-current' : ''}`} />
    </IconButton>
  );
}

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
        {executors.map(({ userName }, index) => (
          <span key={index} className="flex shrink-0 flex-col items-center gap-4">
            <NameBadge name={userName} size={withNames ? 36 : 28} />
            {withNames && <span className="w-48 truncate text-12 text-soft">{userName}</span>}
          </span>
        ))}
      </span>
      <ForwardIcon className="size-16 shrink-0 text-faint" />
    </button>
  );
}
