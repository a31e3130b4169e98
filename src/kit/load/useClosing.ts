import { useEffect, useState } from 'react';

/** Ends when the page closes, and with it what the page has asked for. */
export function useClosing(): AbortSignal {
  const [closing] = useState(() => new AbortController());
  useEffect(() => () => closing.abort(), [closing]);
  return closing.signal;
}
