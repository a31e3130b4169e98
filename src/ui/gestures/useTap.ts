import { useRef, useState } from 'react';

/** Guards an action against double taps: while its promise is open, further taps do nothing. */
export function useTap(action?: () => unknown) {
  const [isBusy, setIsBusy] = useState(false);
  const isRunning = useRef(false);

  async function tap() {
    if (isRunning.current) return;
    isRunning.current = true;
    setIsBusy(true);
    try {
      await action?.();
    } finally {
      isRunning.current = false;
      setIsBusy(false);
    }
  }

  return { isBusy, tap };
}
