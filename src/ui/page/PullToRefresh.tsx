import { type ReactNode, type RefObject, useEffect, useEffectEvent, useRef } from 'react';

/** How far the list must be pulled, and how far it is moved down while it refreshes. */
const HEAD_HEIGHT_PX = 50;

interface PullToRefreshProps {
  scroller: RefObject<HTMLDivElement | null>;
  isRefreshing: boolean;
  onRefresh(): void;
  children: ReactNode;
}

/** A scrolling area that refreshes when it is pulled down. It shows refreshes begun elsewhere as well. */
export function PullToRefresh({ scroller, isRefreshing, onRefresh, children }: PullToRefreshProps) {
  const content = useRef<HTMLDivElement>(null);
  const refresh = useEffectEvent(onRefresh);

  useEffect(() => {
    const box = scroller.current!;
    const listening = new AbortController();
    const { signal } = listening;
    let start: Touch | undefined;
    let pulled = 0;

    // Without React state: drawing the rows again for every move would be too slow.
    function pullTo(distance: number) {
      pulled = distance;
      content.current!.style.transform = distance ? `translateY(${distance}px)` : '';
      content.current!.style.transition = distance ? 'none' : '';
    }
    function onMove(event: TouchEvent) {
      const touch = event.touches[0]!;
      if (!start) return;
      const down = touch.clientY - start.clientY;
      const isPull = down > Math.abs(touch.clientX - start.clientX);
      if (!isPull && !pulled) return void (start = undefined); // an ordinary scroll, or a swipe
      event.preventDefault();
      pullTo(Math.max(1, down * 0.4));
    }
    function onEnd() {
      if (pulled >= HEAD_HEIGHT_PX) refresh();
      pullTo(0);
    }

    box.addEventListener(
      'touchstart',
      event => void (start = box.scrollTop <= 0 ? event.touches[0] : undefined),
      { signal, passive: true },
    );
    box.addEventListener('touchmove', onMove, { signal, passive: false });
    box.addEventListener('touchend', onEnd, { signal });
    box.addEventListener('touchcancel', onEnd, { signal });
    return () => listening.abort();
  }, [scroller]);

  useEffect(() => {
    if (isRefreshing) scroller.current!.scrollTop = 0;
  }, [scroller, isRefreshing]);

  return (
    <div ref={scroller} className="relative flex-1 overflow-y-auto overscroll-contain">
      <div
        className="absolute inset-x-0 top-0 flex items-center justify-center gap-6"
        style={{ height: HEAD_HEIGHT_PX }}
      >
        {[0, 200, 400].map(delay => (
          <i
            key={delay}
            className={`size-8 rounded-full bg-brand ${isRefreshing ? 'animate-pulse' : 'opacity-40'}`}
            style={{ animationDelay: `${delay}ms` }}
          />
        ))}
      </div>
      <div
        ref={content}
        className={`relative min-h-full bg-page transition-transform ${isRefreshing ? '[transform:translateY(50px)]' : ''}`}
      >
        {children}
      </div>
    </div>
  );
}
