import type { ReactNode } from 'react';
import { SidewaysRow } from './SidewaysRow';
import { useCentred } from './useCentred';

interface TabBarProps {
  titles: readonly ReactNode[];
  selected: number;
  onSelect(index: number): void;
  /** The tabs share the width, instead of taking what their text needs. */
  even?: boolean;
}

/** A row of tabs. It scrolls if they don't fit, and keeps the selected one visible. */
export function TabBar({ titles, selected, onSelect, even }: TabBarProps) {
  const bar = useCentred<HTMLDivElement>(selected);
  return (
    <SidewaysRow count={titles.length} className="shrink-0 border-line border-b bg-white">
      <div ref={bar} role="tablist" className="no-bars relative flex h-43 overflow-x-auto px-5">
        {titles.map((title, index) => (
          <button
            key={index}
            role="tab"
            aria-selected={index === selected}
            className={`group relative shrink-0 whitespace-nowrap px-10 text-14 text-soft transition-colors aria-selected:font-medium aria-selected:text-brand ${even ? 'flex-1' : ''}`}
            onClick={() => onSelect(index)}
          >
            {title}
            <i className="absolute inset-x-10 bottom-0 mx-auto h-2 max-w-24 scale-x-0 rounded-full bg-brand transition-transform duration-200 group-aria-selected:scale-x-100" />
          </button>
        ))}
      </div>
    </SidewaysRow>
  );
}
