import { useRef } from 'react';

/** Takes a tap only when the last one that was taken lies more than `interval` back. */
export function useSingleTap(onTap: () => unknown, onRepeatTap?: () => void, interval = 1000) {
  const last = useRef<number>(undefined);
  return () => {
    const now = performance.now();
    if (isRepeated(now, last.current, interval)) return onRepeatTap?.();
    last.current = now;
    return onTap();
  };
}

export const isRepeated = (now: number, last: number | undefined, interval: number) =>
  last !== undefined && now - last <= interval;
