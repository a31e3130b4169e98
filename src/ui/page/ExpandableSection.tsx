import { type ReactNode, useState } from 'react';
import { wholePercent } from '#/ui/progress/percent';
import { FoldArrow } from './FoldArrow';

interface ExpandableSectionProps {
  title: string;
  /** Stands right after the title, such as a count. */
  titleSuffix?: ReactNode;
  /** From 0 to 1. Without it the header shows no percentage. */
  percentage?: number;
  /** Stands before the arrow. A tap on it does not fold the section. */
  trailing?: ReactNode;
  /** If given, the caller decides whether the section is open. */
  expanded?: boolean;
  initiallyExpanded?: boolean;
  onExpansionChanged?(isExpanded: boolean): void;
  showDivider?: boolean;
  children: ReactNode;
}

/** A section whose content folds away when its header is tapped. */
export function ExpandableSection(props: ExpandableSectionProps) {
  const { title, titleSuffix, percentage, trailing, initiallyExpanded = true, showDivider } = props;
  const [isOpen, setIsOpen] = useState(initiallyExpanded);
  const isExpanded = props.expanded ?? isOpen;
  function toggle() {
    setIsOpen(!isExpanded);
    props.onExpansionChanged?.(!isExpanded);
  }
  return (
    <section className={showDivider ? 'border-line border-b' : ''}>
      {/* A click on the title's button comes here too. */}
      <div className="flex cursor-pointer items-center gap-8" onClick={toggle}>
        <button aria-expanded={isExpanded} className="flex h-44 min-w-0 flex-1 items-center gap-4">
          <span className="truncate text-15 font-medium">{title}</span>
          {titleSuffix != null && <span className="shrink-0 text-13 text-soft">{titleSuffix}</span>}
        </button>
        {percentage !== undefined && <span className="text-13 text-soft">{wholePercent(percentage)}</span>}
        {trailing && <div onClick={event => event.stopPropagation()}>{trailing}</div>}
        <FoldArrow isOpen={isExpanded} />
      </div>
      {isExpanded && <div className="pb-12">{props.children}</div>}
    </section>
  );
}
