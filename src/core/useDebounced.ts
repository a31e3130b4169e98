import { useCallback, useEffect, useRef } from 'react';

/**
 * An action that waits until it has not been called for a while, and then runs once, with what the
 * last call gave. Closing the page drops a call that still waits.
 *
 *     const search = useDebounced((words: string) => load(words), 300);
 */
export function useDebounced<Given extends unknown[]>(action: (...given: Given) => void, delay: number) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const latest = useRef(action);
  useEffect(() => {
    latest.current = action;
  });
  useEffect(() => () => clearTimeout(timer.current), []);
  return useCallback(
    (...given: Given) => {
      clearTimeout(timer.current);
      timer.current = setTimeout(() => latest.current(...given), delay);
    },
    [delay],
  );
}
