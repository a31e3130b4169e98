import { ForwardIcon } from '#/ui/icons';
import { SidewaysRow } from '#/ui/page/SidewaysRow';
import { useScrolledToEnd } from '#/ui/page/useScrolledToEnd';

/** A unit on the way from the company down to a department. */
export interface Crumb {
  id: string | null;
  displayName: string | null;
}

/** The way to the department on the screen. A tap on an earlier unit leads back to it. */
export function Breadcrumb({
  crumbs,
  onBackTo,
}: {
  crumbs: readonly Crumb[];
  onBackTo(index: number): void;
}) {
  const strip = useScrolledToEnd(crumbs.length);
  return (
    <SidewaysRow count={crumbs.length} className="mb-10 shrink-0 bg-white">
      <div
        ref={strip}
        role="group"
        aria-label="部门层级"
        className="no-bars flex items-center overflow-x-auto whitespace-nowrap px-15 text-14"
      >
        {crumbs.slice(0, -1).map(({ displayName }, index) => (
          <button
            key={index}
            className="pressable flex h-44 shrink-0 items-center text-faint"
            onClick={() => onBackTo(index)}
          >
            {displayName}
            <ForwardIcon className="mx-4 size-14" />
          </button>
        ))}
        <span className="flex h-44 items-center text-brand">{crumbs.at(-1)?.displayName}</span>
      </div>
    </SidewaysRow>
  );
}
