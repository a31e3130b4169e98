import { useRef } from 'react';

/** Ignores a tap that comes within `intervalMs` after the last accepted one. */
export function useSingleTap(onTap: () => unknown, onRepeatTap?: () => void, intervalMs = 1000) {
  const last = useRef<number>(undefined);
  return () => {
    const now = performance.now();
    if (isRepeated(now, last.current, intervalMs)) return onRepeatTap?.();
    last.current = now;
    return onTap();
  };
}

export const isRepeated = (now: number, last: number | undefined, intervalMs: number) =>
  last !== undefined && now - last <= intervalMs;
