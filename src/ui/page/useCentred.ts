import { useEffect, useRef } from 'react';

/** For a row that scrolls sideways: keeps one of its children in the middle, as far as it goes. */
export function useCentred<Box extends HTMLElement>(index: number) {
  const box = useRef<Box>(null);
  const isFirst = useRef(true);

  useEffect(() => {
    const row = box.current;
    const child = row?.children[index] as HTMLElement | undefined;
    // Not `scrollIntoView`, which moves the pages around the row as well.
    const left = child ? child.offsetLeft - (row!.clientWidth - child.offsetWidth) / 2 : 0;
    row?.scrollTo({ left, behavior: isFirst.current ? 'instant' : 'smooth' });
    isFirst.current = false;
  }, [index]);

  return box;
}
