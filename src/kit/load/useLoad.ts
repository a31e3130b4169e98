import { useEffect, useEffectEvent, useMemo } from 'react';
import { showError } from '#/core/http/handleError';
import { useStore } from '#/core/Store';
import { type EventName, XEvent } from '#/core/XEvent';
import { Loader } from './Loader';

interface Options {
  /** Loads again whenever one of these changes. */
  of?: readonly unknown[];
  refreshOn?: readonly EventName[];
  /** Shows no notice if it fails. For things that the page can do without. */
  quiet?: boolean;
}

/** Loads when the page opens. The newest request wins, and an answer to a closed page changes nothing. */
export function useLoad<Value>(
  request: (signal: AbortSignal) => Promise<Value>,
  { of = [], refreshOn, quiet }: Options = {},
) {
  const ask = useEffectEvent(request);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the old value must not be shown for other values of `of`
  const loader = useMemo(() => new Loader(signal => ask(signal), quiet ? () => {} : showError), of);

  const events = refreshOn?.join(); // as a text, because a page makes this list again each time it is drawn
  useEffect(() => {
    void loader.load();
    const endings = (events?.split(',') ?? []).map(name =>
      XEvent.on(name as EventName, () => loader.reread()),
    );
    return () => {
      for (const end of endings) end();
      loader.stop();
    };
  }, [loader, events]);

  return { ...useStore(loader), reload: loader.load, reread: loader.reread };
}
