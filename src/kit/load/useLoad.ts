import { useEffect, useEffectEvent, useMemo } from 'react';
import { showError } from '#/core/handleError';
import { useStore } from '#/core/Store';
import { type EventName, XEvent } from '#/core/XEvent';
import { Loader } from './Loader';

interface Options {
  /** Loads anew whenever one of these changes. */
  of?: readonly unknown[];
  refreshOn?: readonly EventName[];
  /** Says nothing of a failure. For what the page can do without. */
  quiet?: boolean;
}

/** Loads when the page opens. The newest request wins, and an answer to a closed page changes nothing. */
export function useLoad<Value>(
  request: (signal: AbortSignal) => Promise<Value>,
  { of = [], refreshOn, quiet }: Options = {},
) {
  const ask = useEffectEvent(request);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another subject is another value
  const loader = useMemo(() => new Loader(signal => ask(signal), quiet ? () => {} : showError), of);

  const events = refreshOn?.join(); // the list may be written anew with every drawing
  useEffect(() => {
    void loader.load();
    const endings = (events?.split(',') ?? []).map(name => XEvent.on(name as EventName, loader.load));
    return () => {
      for (const end of endings) end();
      loader.stop();
    };
  }, [loader, events]);

  return { ...useStore(loader), reload: loader.load };
}
