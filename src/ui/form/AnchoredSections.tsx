import { type ReactNode, useRef, useState } from 'react';
import { TabBar } from '#/ui/page/TabBar';
import { AnchorTitle, type AnchorTitleProps } from './AnchorTitle';
import { sectionAt } from './sectionAt';

/** A section that is further away than so many screens is shown at once, without scrolling through the others. */
const MAX_SMOOTH_SCREENS = 3;
const LEAP_FRAMES = 8;

export interface Section extends AnchorTitleProps {
  /** What its tab says, if not the title. */
  tab?: string;
  /** The content draws its own heading. */
  bare?: boolean;
  content: ReactNode;
}

interface AnchoredSectionsProps {
  sections: readonly Section[];
  /** Locks the sections, which can still be scrolled. Called when the user taps them all the same. */
  onLockedTap?(): void;
}

/** A long form or detail page with a tab for each section: a tap scrolls there, and the tabs follow the scrolling. */
export function AnchoredSections({ sections, onLockedTap }: AnchoredSectionsProps) {
  const scroller = useRef<HTMLDivElement>(null);
  const [selected, setSelected] = useState(0);
  /** Where a jump ends. The sections that it passes are not selected. */
  const goal = useRef<number>(undefined);

  const tops = () => {
    const top = scroller.current!.getBoundingClientRect().top;
    return [...scroller.current!.children].map(section => section.getBoundingClientRect().top - top);
  };

  function jump(index: number) {
    const box = scroller.current!;
    const top = Math.min(box.scrollTop + tops()[index]!, box.scrollHeight - box.clientHeight);
    setSelected(index);
    if (Math.abs(top - box.scrollTop) < 1) return;
    goal.current = top;
    const isFar = Math.abs(top - box.scrollTop) > box.clientHeight * MAX_SMOOTH_SCREENS;
    if (isFar) leap(index, LEAP_FRAMES);
    else box.scrollTo({ top, behavior: 'smooth' });
  }

  /** The lines of a document get their true height when they come into sight. So the place is corrected for some frames. */
  function leap(index: number, framesLeft: number) {
    const box = scroller.current;
    if (!box) return;
    box.scrollTop += tops()[index]!;
    // No scroll position is equal to this, so the tab stays selected until the leap is over. Another jump ends it.
    const mark = -1 - index;
    goal.current = framesLeft > 0 ? mark : undefined;
    if (framesLeft > 0) requestAnimationFrame(() => goal.current === mark && leap(index, framesLeft - 1));
  }

  function follow() {
    if (goal.current === undefined) setSelected(sectionAt(tops()));
    else if (Math.abs(scroller.current!.scrollTop - goal.current) < 1) {
      stopJump();
      jump(selected); // it goes on if lines above have got their true height meanwhile
    }
  }

  const stopJump = () => void (goal.current = undefined);

  return (
    <>
      <TabBar titles={sections.map(({ title, tab = title }) => tab)} selected={selected} onSelect={jump} />
      <div
        ref={scroller}
        className="flex-1 overflow-y-auto pb-20"
        onScroll={event => event.target === scroller.current && follow()}
        onPointerDown={stopJump}
        onWheel={stopJump}
        onClick={onLockedTap && (event => event.target === scroller.current && onLockedTap())}
      >
        {sections.map(({ tab, bare, content, ...title }, index) => (
          <section key={title.title} inert={!!onLockedTap}>
            {/* The first heading would only repeat its tab, if there is nothing else in it. */}
            {!bare && (index > 0 || tab || title.onAdd || title.onScan) && <AnchorTitle {...title} />}
            {content}
          </section>
        ))}
      </div>
    </>
  );
}
