import { useState } from 'react';
import type { IndustryResponseModel as Industry } from '#/records/IndustryResponseModel';
import { type Page, usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { ForwardIcon } from '#/ui/icons';
import { Tick } from '#/ui/inputs/Tick';
import { IndustrySheet } from './IndustrySheet';
import { leadsToTicked, type TickedIndustry, toggled } from './industries';

interface IndustryLevelDialogProps {
  industries: readonly Industry[];
  current: readonly TickedIndustry[];
}

/** Lets the user tick any number of industries, on any level. */
export const IndustryLevelDialog: Page<IndustryLevelDialogProps, TickedIndustry[]> = ({
  industries,
  current,
}) => {
  const { close } = usePage<TickedIndustry[]>();
  const [ticked, setTicked] = useState([...current]);
  const codes = new Set<string | null>(ticked.map(({ code }) => code));
  return (
    <IndustrySheet>
      <div className="h-350 overflow-y-auto border-line border-t">
        {industries.map(industry => (
          <IndustryLevelItem
            key={industry.code}
            path={[industry]}
            ticked={codes}
            onToggle={path => setTicked(toggled(ticked, path))}
          />
        ))}
      </div>
      <div className="flex gap-12 px-15 py-10">
        <Button quiet onClick={() => setTicked([])}>
          重置
        </Button>
        <Button onClick={() => close(ticked)}>确定</Button>
      </div>
    </IndustrySheet>
  );
};

/** A customer's industry has at most this many levels. */
const MAX_LEVELS = 4;

interface IndustryLevelItemProps {
  /** The industry with those above it. */
  path: Industry[];
  ticked: ReadonlySet<string | null>;
  onToggle(path: Industry[]): void;
}

function IndustryLevelItem({ path, ticked, onToggle }: IndustryLevelItemProps) {
  const [isExpanded, setIsExpanded] = useState(false);
  const industry = path.at(-1)!;
  const { name, code, children } = industry;
  const isLeaf = !children.length || path.length === MAX_LEVELS;
  return (
    <>
      <div
        className={`flex h-44 items-center border-line border-b ${path.length > 1 ? 'bg-page' : ''}`}
        style={{ paddingLeft: (path.length - 1) * 16 }}
      >
        <button
          role="checkbox"
          aria-checked={ticked.has(code)}
          aria-label={name ?? ''}
          className="pressable grid h-44 w-50 place-items-center"
          onClick={() => onToggle(path)}
        >
          <Tick isOn={ticked.has(code)} />
        </button>
        <button
          className={`flex h-44 flex-1 items-center justify-between pr-15 text-left ${leadsToTicked(industry, ticked) ? 'text-brand' : ''}`}
          onClick={() => (isLeaf ? onToggle(path) : setIsExpanded(!isExpanded))}
        >
          {name}
          {!isLeaf && (
            <ForwardIcon className={`size-18 text-faint ${isExpanded ? '-rotate-90' : 'rotate-90'}`} />
          )}
        </button>
      </div>
      {isExpanded &&
        children.map(child => (
          <IndustryLevelItem key={child.code} path={[...path, child]} ticked={ticked} onToggle={onToggle} />
        ))}
    </>
  );
}
