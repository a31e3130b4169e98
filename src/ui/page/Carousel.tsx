import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { wantsLessMotion } from '#/phone/motion';

/** How long each picture is shown. */
const PICTURE_SHOWN_MS = 3000;

/** Pictures in an endless loop. They change by themselves or by a swipe. */
export function Carousel({ pages }: { pages: readonly ReactNode[] }) {
  const box = useRef<HTMLDivElement>(null);
  const isHeld = useRef(false);
  const [shown, setShown] = useState(0);

  useLayoutEffect(() => jump(box.current!, 1), []);

  useEffect(() => {
    if (wantsLessMotion()) return;
    const turning = setInterval(() => {
      const isSeen = !document.hidden && !box.current!.closest('[inert]');
      if (isSeen && !isHeld.current) jump(box.current!, Math.round(placeOf(box.current!)) + 1, 'smooth');
    }, PICTURE_SHOWN_MS);
    return () => clearInterval(turning);
  }, []);

  function follow() {
    const place = placeOf(box.current!);
    setShown((Math.round(place) - 1 + pages.length) % pages.length);
    if (place < 0.01) jump(box.current!, pages.length);
    else if (place > pages.length + 0.99) jump(box.current!, 1);
  }

  return (
    <div className="relative">
      <div
        ref={box}
        className="no-bars flex snap-x snap-mandatory overflow-x-auto overscroll-x-contain"
        onScroll={follow}
        onTouchStart={() => (isHeld.current = true)}
        onTouchEnd={() => (isHeld.current = false)}
        onTouchCancel={() => (isHeld.current = false)}
      >
        {/* For the loop, the last page is repeated before the first, and the first after the last. */}
        {[pages.at(-1), ...pages, pages[0]].map((page, index) => (
          <div key={index} className="w-full shrink-0 snap-start snap-always">
            {page}
          </div>
        ))}
      </div>
      <div className="absolute inset-x-0 bottom-8 flex justify-center gap-6">
        {pages.map((_, index) => (
          <i
            key={index}
            className={`size-6 rounded-full transition-colors ${index === shown ? 'bg-[#fff]' : 'bg-black/25'}`}
          />
        ))}
      </div>
    </div>
  );
}

function jump(box: HTMLElement, place: number, behavior: ScrollBehavior = 'instant') {
  box.scrollTo({ left: place * box.clientWidth, behavior });
}

const placeOf = ({ scrollLeft, clientWidth }: HTMLElement) => scrollLeft / (clientWidth || 1);
