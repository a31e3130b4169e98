import { ForwardIcon, line } from '#/ui/icons';

const DepartmentIcon = line(<path d="M3.5 6.5h6l2 2.5h9v9.5h-17v-12Z" />);
const StructureIcon = line(
  <path d="M9 3.5h6v5H9zM3.5 15.5h6v5h-6zM14.5 15.5h6v5h-6zM12 8.5V12m-5.5 3.5V12h11v3.5" />,
);

interface ContactsOrganizationItemProps {
  name: string | null;
  /** False for a unit that stands for the whole structure. */
  isDepartment?: boolean;
  /** The number of members, if it is to be shown. */
  count?: number | null;
  onTap(): unknown;
}

/** The row of one department. */
export function ContactsOrganizationItem({
  name,
  isDepartment = true,
  count,
  onTap,
}: ContactsOrganizationItemProps) {
  const Icon = isDepartment ? DepartmentIcon : StructureIcon;
  return (
    <button
      className="flex h-62 w-full items-center gap-12 border-line border-b bg-white px-15 text-left active:bg-press"
      onClick={onTap}
    >
      <Icon className="size-40 shrink-0 rounded-8 bg-brand-soft p-9 text-brand" />
      <span className="flex min-w-0 flex-1 gap-4 text-15">
        <span className="truncate">{name}</span>
        {count != null && <span className="shrink-0 text-faint">({count})</span>}
      </span>
      <ForwardIcon className="size-18 shrink-0 text-faint" />
    </button>
  );
}
