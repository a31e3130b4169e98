import { useState } from 'react';
import type { IndustryResponseModel as Industry } from '#/records/IndustryResponseModel';
import { type Page, pauseTaps, usePage } from '#/stack';
import { TabBar } from '#/ui/page/TabBar';
import { IndustrySheet } from './IndustrySheet';

interface IndustryDialogProps {
  industries: readonly Industry[];
  /** How many levels of the tree are offered. */
  depth: number;
  /** Called after each chosen level. The choice is kept, however the sheet is closed. */
  onStep(path: Industry[]): void;
}

/** Lets the user choose an industry level by level, with a tab for each level. */
export const IndustryDialog: Page<IndustryDialogProps> = ({ industries, depth, onStep }) => {
  const { close } = usePage();
  const [path, setPath] = useState<Industry[]>([]);
  const [level, setLevel] = useState(0);
  const isOpen = level === path.length;
  const choices = level > 0 ? path[level - 1]!.children : industries;

  function choose(industry: Industry) {
    const steps = [...path.slice(0, level), industry];
    onStep(steps);
    if (steps.length === depth || !industry.children.length) return close();
    pauseTaps();
    setPath(steps);
    setLevel(steps.length);
  }

  function goBackTo(tab: number) {
    setPath(path.slice(0, tab + 1));
    setLevel(tab);
  }

  const row = 'block h-44 w-full px-15 text-left text-14 active:bg-press';
  return (
    <IndustrySheet>
      <TabBar
        titles={[...path.map(({ name }) => name), ...(isOpen ? ['请选择'] : [])]}
        selected={level}
        onSelect={goBackTo}
      />
      <div key={level} className="h-300 overflow-y-auto">
        {level > 0 && (
          <button className={`${row} text-soft`} onClick={() => close()}>
            暂不选择
          </button>
        )}
        {choices.map(industry => (
          <button
            key={industry.code}
            className={`${row} ${industry === path[level] ? 'text-brand' : ''}`}
            onClick={() => choose(industry)}
          >
            {industry.name}
          </button>
        ))}
      </div>
    </IndustrySheet>
  );
};
