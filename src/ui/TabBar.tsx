import { type ReactNode, useEffect, useRef } from 'react';

interface TabBarProps {
  titles: readonly ReactNode[];
  selected: number;
  onSelect(index: number): void;
  /** The tabs share the width, instead of taking what their text needs. */
  even?: boolean;
}

/** A row of tabs. Those that find no room scroll, and the selected one is always in sight. */
export function TabBar({ titles, selected, onSelect, even }: TabBarProps) {
  const bar = useRef<HTMLDivElement>(null);

  useEffect(() => {
    const box = bar.current!;
    const tab = box.children[selected] as HTMLElement | undefined;
    if (tab)
      box.scrollTo({ left: tab.offsetLeft - (box.clientWidth - tab.offsetWidth) / 2, behavior: 'smooth' });
  }, [selected]);

  return (
    <div
      ref={bar}
      role="tablist"
      className="no-bars relative flex h-44 shrink-0 overflow-x-auto border-line border-b bg-white px-7"
    >
      {titles.map((title, index) => (
        <button
          key={index}
          role="tab"
          aria-selected={index === selected}
          className={`group relative shrink-0 whitespace-nowrap px-10 text-14 ${even ? 'flex-1' : ''} ${index === selected ? 'font-medium text-brand' : 'text-soft'}`}
          onClick={() => onSelect(index)}
        >
          {title}
          <i className="absolute inset-x-10 bottom-0 mx-auto h-2 max-w-28 scale-x-0 rounded-full bg-brand transition-transform duration-200 group-aria-selected:scale-x-100" />
        </button>
      ))}
    </div>
  );
}
