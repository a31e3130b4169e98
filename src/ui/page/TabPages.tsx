import { type ReactNode, useState } from 'react';
import { Pager } from './Pager';
import { TabBar } from './TabBar';

interface TabPagesProps {
  tabs: readonly { title: ReactNode; content: ReactNode }[];
  /** The tab that is shown first. */
  start?: number;
  /** The tabs share the width, instead of taking what their text needs. */
  even?: boolean;
  onChange?(index: number): void;
}

/** Tabs with a page each, changed by a tap or a swipe. */
export function TabPages({ tabs, start = 0, even, onChange }: TabPagesProps) {
  const [selected, setSelected] = useState({ index: start, title: tabs[start]?.title });
  // When a record has loaded, a new tab can stand before the selected one. That one then stays selected.
  const { index, title } = selected;
  const place = tabs[index]?.title === title ? index : tabs.findIndex(tab => tab.title === title);
  const shown = Math.max(0, Math.min(place < 0 ? index : place, tabs.length - 1));

  function select(index: number) {
    setSelected({ index, title: tabs[index]?.title });
    onChange?.(index);
  }

  return (
    <div className="flex min-h-0 flex-1 flex-col">
      <TabBar titles={tabs.map(({ title }) => title)} selected={shown} even={even} onSelect={select} />
      <Pager pages={tabs.map(({ content }) => content)} selected={shown} onSelect={select} />
    </div>
  );
}
