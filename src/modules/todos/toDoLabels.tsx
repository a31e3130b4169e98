import { ImportanceIcon } from './icons';
import { degreeNames, type ownToDoState } from './rules/toDoStates';

/** By `degreeType`, for flags and dots. The colours for texts, such as `text-warning`, are too dark for them. */
export const degreeColours: readonly string[] = [
  'text-(--color-success)',
  'text-(--color-caution)',
  'text-(--color-warning)',
  'text-(--color-danger)',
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
