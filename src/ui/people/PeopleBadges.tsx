import { pauseTaps } from '#/stack';
import { IconButton } from '#/ui/buttons/IconButton';
import { ClearIcon, PlusIcon } from '#/ui/icons';
import { NameBadge } from './NameBadge';

interface PeopleBadgesProps<Person> {
  people: readonly Person[];
  onChange(people: readonly Person[]): void;
  /** The button that opens a picker. `pick` answers all chosen people, or undefined if the user went back. */
  add?: { label: string; pick(): Promise<readonly Person[] | undefined> };
  /** Shown while nobody is chosen. */
  hint?: string;
}

/** The people who were chosen. A tap on a badge takes that person out. */
export function PeopleBadges<Person extends { displayName: string | null }>({
  people,
  onChange,
  add,
  hint,
}: PeopleBadgesProps<Person>) {
  function remove(index: number) {
    pauseTaps(); // the next badge moves under the finger
    onChange(people.toSpliced(index, 1));
  }

  async function choose() {
    const chosen = await add?.pick();
    if (chosen) onChange(chosen);
  }

  return (
    <div className="flex min-h-44 flex-wrap items-center gap-x-6 gap-y-2">
      {hint && people.length === 0 && <span className="flex-1 text-14 text-faint">{hint}</span>}
      {people.map(({ displayName }, index) => (
        <IconButton key={index} label={`移除${displayName ?? ''}`} onClick={() => remove(index)}>
          <NameBadge name={displayName} size={36} />
          <ClearIcon className="size-16 self-start justify-self-end rounded-full bg-soft text-card" />
        </IconButton>
      ))}
      {add && (
        <IconButton label={add.label} className="text-brand" onClick={choose}>
          <PlusIcon className="size-36 rounded-8 bg-brand-soft p-8" />
        </IconButton>
      )}
    </div>
  );
}
