import { type ReactNode, useState } from 'react';
import { FoldArrow } from '#/ui/page/FoldArrow';

interface ExpandablePairInfoProps {
  /** The rows that are always shown. */
  children: ReactNode;
  /** The rows that are shown after 展开. */
  more: ReactNode;
}

/** Rows of labels and values, of which the lower ones fold away. */
export function ExpandablePairInfo({ children, more }: ExpandablePairInfoProps) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <div>
      {children}
      {isOpen && <div className="transition-opacity duration-200 starting:opacity-0">{more}</div>}
      <button
        aria-expanded={isOpen}
        className="roomy pressable flex h-30 w-full items-center justify-end gap-2 text-13 text-faint"
        onClick={event => {
          event.stopPropagation(); // it may stand in a card that can be tapped itself
          setIsOpen(!isOpen);
        }}
      >
        {isOpen ? '收起' : '展开'}
        <FoldArrow isOpen={isOpen} />
      </button>
    </div>
  );
}
