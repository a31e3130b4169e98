import { useEffect, useState } from 'react';
import { secondsLeft } from '#/modules/auth/smsCode';

/** Counts down on the screen until another code may be asked for. */
export function useSecondsLeft(sentAt: number | undefined) {
  const [, redraw] = useState(0);
  const left = secondsLeft(sentAt, Date.now());
  const isCounting = left > 0;
  useEffect(() => {
    if (!isCounting) return;
    const timer = setInterval(() => redraw(count => count + 1), 1000);
    return () => clearInterval(timer);
  }, [isCounting]);
  return left;
}
