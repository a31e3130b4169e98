import { useEffect, useState, useSyncExternalStore } from 'react';
import { notices } from '#/core/notices';
import { useStore } from '#/core/Store';
import { openLayers, watchLayers } from '#/stack';
import { Spinner } from '#/ui/page/Spinner';

/** Work that ends within this time shows no indicator. */
const QUICK_WORK_MS = 300;

const topLayer = () => openLayers().at(-1);

/** For each piece of work, the page or overlay that was on top when it began. */
const owners = new WeakMap<object, object | undefined>();
notices.watch(() => {
  for (const work of notices.state.waiting) if (!owners.has(work)) owners.set(work, topLayer());
});

/** Shown while the page on top waits in `busy`. It takes all taps, except those on the back arrow. */
export function WaitingIndicator() {
  const { waiting } = useStore(notices);
  const top = useSyncExternalStore(watchLayers, topLayer);
  const work = waiting.findLast(one => owners.get(one) === top);
  if (!work) return null;
  const hasBackArrow = top?.kind === 'page' && top !== openLayers()[0];
  return (
    <div role="alert" aria-busy className="waiting" data-back-arrow={hasBackArrow}>
      <LateBox text={work.text} />
    </div>
  );
}

function LateBox({ text }: { text: string }) {
  const [isDue, setIsDue] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsDue(true), QUICK_WORK_MS);
    return () => clearTimeout(timer);
  }, []);
  if (!isDue) return null;
  return (
    <div className="flex min-w-100 flex-col items-center gap-10 rounded-12 bg-[#1d2433]/88 px-20 py-18 text-13 text-white [animation:appear_200ms]">
      <Spinner light />
      {text}
    </div>
  );
}
