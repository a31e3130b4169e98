import { type ReactNode, useEffect, useRef } from 'react';

interface SidewaysRowProps {
  /** The number of things in the row. */
  count: number;
  className?: string;
  /** One element, which scrolls sideways. */
  children: ReactNode;
}

/** Around a row that scrolls sideways: the row fades into an arrow at each end behind which there is more. */
export function SidewaysRow({ count, className = '', children }: SidewaysRowProps) {
  const frame = useRef<HTMLDivElement>(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: new things in the row need watching too
  useEffect(() => {
    const row = frame.current!.firstElementChild!;
    function showEnds() {
      const { scrollLeft, scrollWidth, clientWidth } = row;
      frame.current?.toggleAttribute('data-more-left', scrollLeft > 1);
      frame.current?.toggleAttribute('data-more-right', scrollLeft + clientWidth < scrollWidth - 1);
    }
    // It also reports the first sizes. The browser has just laid out the page then, so reading them costs nothing.
    const sizes = new ResizeObserver(showEnds);
    for (const element of [row, ...row.children]) sizes.observe(element);
    row.addEventListener('scroll', showEnds, { passive: true });
    return () => {
      sizes.disconnect();
      row.removeEventListener('scroll', showEnds);
    };
  }, [count]);

  return (
    <div ref={frame} className={`sideways ${className}`}>
      {children}
    </div>
  );
}
