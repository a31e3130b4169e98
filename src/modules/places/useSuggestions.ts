import { useEffect, useEffectEvent, useState } from 'react';
import { type AmapSuggestion, places } from '#/phone/places';

const TYPING_PAUSE_MS = 300;

/** A new object is a new search, also with the same words. */
export interface PlaceSearch {
  words: string;
}

/** The places that fit a search, or 'failed'. Undefined while they are looked for. Only the newest search counts. */
export function useSuggestions(
  search: PlaceSearch | undefined,
  city: string | undefined,
  onFound: (found: AmapSuggestion[]) => void,
) {
  const [answer, setAnswer] = useState<{ search: PlaceSearch; found: AmapSuggestion[] | 'failed' }>();
  const look = useEffectEvent(async (search: PlaceSearch, signal: AbortSignal) => {
    const found = await places.tips(city, search.words, signal);
    if (signal.aborted) return;
    setAnswer({ search, found: found ?? 'failed' });
    onFound(found ?? []);
  });

  useEffect(() => {
    if (!search) return;
    const request = new AbortController();
    const timer = setTimeout(() => look(search, request.signal), TYPING_PAUSE_MS);
    return () => {
      clearTimeout(timer);
      request.abort();
    };
  }, [search]);

  return answer?.search === search ? answer?.found : undefined;
}
