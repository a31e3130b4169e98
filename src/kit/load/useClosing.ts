import { useEffect, useState } from 'react';

/** A signal that is aborted when the page closes. Give it to the page's requests. */
export function useClosing(): AbortSignal {
  const [closing] = useState(() => new AbortController());
  useEffect(() => () => closing.abort(), [closing]);
  return closing.signal;
}
