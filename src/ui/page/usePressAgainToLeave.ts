import { useRef } from 'react';
import { toast } from '#/core/notices';
import { useLeaveGuard } from '#/stack';

/**
 * For a first page: the back button leaves the app only when it is pressed twice within this time.
 * The first press says so, unless `quiet`.
 */
export function usePressAgainToLeave(withinMs: number, { quiet = false } = {}) {
  const lastPress = useRef(Number.NEGATIVE_INFINITY);
  useLeaveGuard(true, () => {
    const now = performance.now();
    if (now - lastPress.current <= withinMs) return true;
    lastPress.current = now;
    if (!quiet) toast('再按一次退出程序');
    return false;
  });
}
