import { Tick } from '#/ui/inputs/Tick';
import { NameBadge } from './NameBadge';

interface ContactsEmployeeItemProps {
  name: string | null;
  subtitle: string | null;
  /** Stands behind the name, in grey. */
  tagText?: string;
  /** Only for a row that can be ticked. */
  isSelected?: boolean;
  onTap(): unknown;
}

/** The row of one person, in the directory and in pickers. */
export function ContactsEmployeeItem({
  name,
  subtitle,
  tagText,
  isSelected,
  onTap,
}: ContactsEmployeeItemProps) {
  const isSelectable = isSelected !== undefined;
  return (
    <button
      {...(isSelectable && { role: 'checkbox', 'aria-checked': isSelected })}
      className="flex h-62 w-full items-center gap-12 border-line border-b bg-white px-15 text-left active:bg-press"
      onClick={onTap}
    >
      {isSelectable && <Tick isOn={isSelected} />}
      <NameBadge name={name} size={40} />
      <span className="min-w-0 flex-1">
        <span className="block truncate text-15">
          {name}
          {tagText && <span className="ml-4 text-13 text-faint">{tagText}</span>}
        </span>
        <span className="block truncate text-12 text-faint">{subtitle}</span>
      </span>
    </button>
  );
}
