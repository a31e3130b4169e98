import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { wantsLessMotion } from '#/phone/motion';

interface PagerProps {
  pages: readonly ReactNode[];
  selected: number;
  onSelect(index: number): void;
}

/**
 * Pages side by side, changed by a swipe or by `selected`. A page is drawn when it first
 * becomes visible, so it sends no requests before that.
 */
export function Pager({ pages, selected, onSelect }: PagerProps) {
  const box = useRef<HTMLDivElement>(null);
  const [seen, setSeen] = useState<readonly number[]>([selected]);
  const shown = useRef(selected);
  /** True while it scrolls to a new `selected`. The pages that it passes are not selected. */
  const isJumping = useRef(false);
  const count = useRef(pages.length);

  useLayoutEffect(() => {
    // Reading the width makes the browser lay out the page. The first page needs no scrolling.
    if (shown.current > 0) box.current!.scrollLeft = shown.current * box.current!.clientWidth;
  }, []);

  useEffect(() => {
    // A new page has come before the selected one. The user should not see it pass.
    const isPushed = count.current !== pages.length;
    count.current = pages.length;
    if (shown.current === selected) return;
    shown.current = selected;
    isJumping.current = true;
    box.current!.scrollTo({
      left: selected * box.current!.clientWidth,
      behavior: isPushed || wantsLessMotion() ? 'auto' : 'smooth',
    });
  }, [selected, pages.length]);

  function follow() {
    const { scrollLeft, clientWidth } = box.current!;
    const place = scrollLeft / (clientWidth || 1);
    const inSight = [Math.floor(place + 0.01), Math.ceil(place - 0.01)];
    if (inSight.some(index => !seen.includes(index))) setSeen([...seen, ...inSight]);

    const nearest = Math.round(place);
    if (nearest === shown.current) isJumping.current = false;
    else if (!isJumping.current) onSelect((shown.current = nearest));
  }

  return (
    <div
      ref={box}
      className="no-bars flex min-h-0 flex-1 snap-x snap-mandatory overflow-x-auto overscroll-x-contain"
      onScroll={event => event.target === box.current && follow()}
      onPointerDown={() => (isJumping.current = false)}
    >
      {pages.map((page, index) => (
        <div
          key={index}
          className="flex w-full shrink-0 snap-start snap-always flex-col overflow-y-auto"
          inert={index !== selected}
        >
          {seen.includes(index) && page}
        </div>
      ))}
    </div>
  );
}
