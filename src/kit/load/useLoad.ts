import { useEffect, useEffectEvent, useMemo } from 'react';
import { showError } from '#/core/http/handleError';
import { useStore } from '#/core/Store';
import { type EventName, XEvent } from '#/core/XEvent';
import { isOnTop, usePage } from '#/stack';
import { Loader } from './Loader';

interface Options {
  /** Loads again whenever one of these changes. */
  of?: readonly unknown[];
  refreshOn?: readonly EventName[];
  /** For things that the page can do without: a notice appears only if the user has tapped to load them again. */
  quiet?: boolean;
  /** The notice if it fails and the server gives no reason. */
  noReason?: string;
}

/** Loads when the page opens. The newest request wins, and an answer to a closed page changes nothing. */
export function useLoad<Value>(
  request: (signal: AbortSignal) => Promise<Value>,
  { of = [], refreshOn, quiet, noReason }: Options = {},
) {
  const page = usePage();
  const ask = useEffectEvent(request);
  // A notice of a page that the user has gone on from would seem to be about the page on top.
  const tell = (error: unknown) => isOnTop(page) && showError(error, noReason);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the old value must not be shown for other values of `of`
  const loader = useMemo(() => new Loader(signal => ask(signal), tell), of);

  const events = refreshOn?.join(); // as a text, because a page makes this list again each time it is drawn
  useEffect(() => {
    void loader.load({ quiet });
    const endings = (events?.split(',') ?? []).map(name =>
      XEvent.on(name as EventName, () => loader.reread()),
    );
    return () => {
      for (const end of endings) end();
      loader.stop();
    };
  }, [loader, events, quiet]);

  return { ...useStore(loader), reload: loader.load, reread: loader.reread };
}
