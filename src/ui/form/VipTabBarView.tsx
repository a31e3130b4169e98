import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import { TabBar } from '../TabBar';

export interface TabPage {
  title: ReactNode;
  content: ReactNode;
}

interface VipTabBarViewProps {
  tabs: readonly TabPage[];
  /** The tab that is shown first. */
  start?: number;
  /** The tabs share the width, instead of taking what their text needs. */
  even?: boolean;
  onChange?(index: number): void;
}

/**
 * Tabs with a page each, changed by a tap or a swipe. A page is made when it first comes into sight,
 * so its requests wait until somebody looks.
 */
export function VipTabBarView({ tabs, start = 0, even, onChange }: VipTabBarViewProps) {
  const first = clamped(start, tabs.length);
  const pages = useRef<HTMLDivElement>(null);
  const [selected, setSelected] = useState(first);
  const [seen, setSeen] = useState<readonly number[]>([first]);

  useLayoutEffect(() => {
    pages.current!.scrollLeft = first * pages.current!.clientWidth;
  }, [first]);

  function select(index: number) {
    if (index === selected) return;
    setSelected(index);
    onChange?.(index);
  }

  function follow() {
    const { scrollLeft, clientWidth } = pages.current!;
    if (!clientWidth) return; // covered by another page
    const place = scrollLeft / clientWidth;
    const shown = [Math.floor(place + 0.01), Math.ceil(place - 0.01)];
    if (shown.some(index => !seen.includes(index))) setSeen([...seen, ...shown]);
    select(clamped(Math.round(place), tabs.length));
  }

  return (
    <div className="flex min-h-0 flex-1 flex-col">
      <TabBar
        titles={tabs.map(({ title }) => title)}
        selected={selected}
        even={even}
        onSelect={index =>
          pages.current!.scrollTo({ left: index * pages.current!.clientWidth, behavior: 'smooth' })
        }
      />
      <div
        ref={pages}
        className="no-bars flex min-h-0 flex-1 snap-x snap-mandatory overflow-x-auto overscroll-x-contain"
        onScroll={event => event.target === pages.current && follow()}
      >
        {tabs.map(({ content }, index) => (
          <div
            key={index}
            role="tabpanel"
            className="flex w-full shrink-0 snap-start snap-always flex-col overflow-y-auto"
            inert={index !== selected}
          >
            {seen.includes(index) && content}
          </div>
        ))}
      </div>
    </div>
  );
}

export const clamped = (index: number, count: number) => Math.max(0, Math.min(index, count - 1));
