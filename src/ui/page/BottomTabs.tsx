import type { ComponentType, ReactNode } from 'react';

interface BottomTabsProps {
  tabs: readonly { label: string; Icon: ComponentType<{ className?: string }> }[];
  selected: number;
  onSelect(index: number): void;
}

/** The bar at the foot of a page that switches between its parts. */
export function BottomTabs({ tabs, selected, onSelect }: BottomTabsProps) {
  return (
    <nav className="flex shrink-0 border-line border-t bg-card pb-[env(safe-area-inset-bottom)]">
      {tabs.map(({ label, Icon }, index) => (
        <button
          key={label}
          aria-current={index === selected ? 'page' : undefined}
          className={`flex h-50 flex-1 flex-col items-center justify-center ${index === selected ? 'text-11 text-brand' : 'text-10 text-soft'}`}
          onClick={() => onSelect(index)}
        >
          <Icon className="size-23" />
          {label}
        </button>
      ))}
    </nav>
  );
}

/** The content of a tab. It fills a `relative` box, and keeps its state and scroll position while it is hidden. */
export const KeptTab = ({ isShown, children }: { isShown: boolean; children: ReactNode }) => (
  <div className={`absolute inset-0 flex flex-col ${isShown ? '' : 'invisible'}`} inert={!isShown}>
    {children}
  </div>
);
