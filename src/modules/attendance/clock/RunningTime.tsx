import { useEffect, useState } from 'react';
import { formatDateTime } from '#/core/format/dates';

/** The phone's time, renewed with each second. Only this text is drawn again. */
export function RunningTime() {
  const [now, setNow] = useState(() => new Date());
  useEffect(() => {
    const timer = setTimeout(() => setNow(new Date()), 1000 - now.getMilliseconds());
    return () => clearTimeout(timer);
  }, [now]);
  return <time className="tabular-nums">{formatDateTime(now, 'HH:mm:ss')}</time>;
}
