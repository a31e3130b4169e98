import { useLayoutEffect, useRef } from 'react';

/** For a strip that scrolls sideways: its last entry comes into sight whenever the number of entries changes. */
export function useScrolledToEnd(entryCount: number) {
  const strip = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    if (entryCount > 0) strip.current?.scrollTo({ left: strip.current.scrollWidth });
  }, [entryCount]);
  return strip;
}
