import { useEffect, useRef } from 'react';

/** Give the returned ref to the element around the rows. When `count` grows, the first new row scrolls into sight. */
export function useNewRowInSight(count: number) {
  const box = useRef<HTMLDivElement>(null);
  const countBefore = useRef(count);
  useEffect(() => {
    if (count > countBefore.current)
      box.current?.children[countBefore.current]?.scrollIntoView({ block: 'nearest' });
    countBefore.current = count;
  }, [count]);
  return box;
}
