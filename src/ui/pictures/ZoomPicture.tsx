import { useEffect, useRef, useState } from 'react';
import { BrokenPictureIcon } from '#/ui/icons';
import { Spinner } from '#/ui/page/Spinner';
import { keptInSight, type PictureView, type ScreenPoint, wholePicture, zoomedAt } from './zoom';

/** A picture that fills its frame and is enlarged with two fingers or a double tap. */
export function ZoomPicture({ url }: { url: string }) {
  const frame = useRef<HTMLDivElement>(null);
  const picture = useRef<HTMLImageElement>(null);
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading');

  useEffect(() => {
    const box = frame.current!;
    const listening = new AbortController();
    const { signal } = listening;
    let view = wholePicture;
    let start: { view: PictureView; fingers: readonly ScreenPoint[] } | undefined;

    // Without React state, so that the picture follows the fingers without delay.
    function show(next: PictureView, isAnimated = false) {
      const image = picture.current!;
      view = keptInSight(
        next,
        { width: image.offsetWidth, height: image.offsetHeight },
        box.getBoundingClientRect(),
      );
      image.style.transition = isAnimated ? 'transform 200ms' : 'none';
      image.style.transform = `translate(${view.x}px, ${view.y}px) scale(${view.scale})`;
    }

    function fromMiddle({ clientX, clientY }: { clientX: number; clientY: number }): ScreenPoint {
      const { left, top, width, height } = box.getBoundingClientRect();
      return { x: clientX - left - width / 2, y: clientY - top - height / 2 };
    }

    function begin({ touches }: TouchEvent) {
      start = { view, fingers: [...touches].map(fromMiddle) };
    }
    function move(event: TouchEvent) {
      const fingers = [...event.touches].map(fromMiddle);
      // One finger on a picture that is not enlarged swipes to the next picture.
      if (!start || (fingers.length === 1 && view.scale === 1)) return;
      event.preventDefault();
      const from = middleOf(start.fingers);
      const to = middleOf(fingers);
      const moved = { ...start.view, x: start.view.x + to.x - from.x, y: start.view.y + to.y - from.y };
      const growth = fingers.length > 1 ? spread(fingers) / spread(start.fingers) : 1;
      show(zoomedAt(moved, to, start.view.scale * growth));
    }

    box.addEventListener('touchstart', begin, { signal, passive: true });
    box.addEventListener('touchmove', move, { signal, passive: false });
    box.addEventListener('touchend', begin, { signal });
    box.addEventListener(
      'dblclick',
      event => show(view.scale > 1 ? wholePicture : zoomedAt(view, fromMiddle(event), 2.5), true),
      { signal },
    );
    return () => listening.abort();
  }, []);

  return (
    <div ref={frame} className="grid size-full place-items-center overflow-hidden *:[grid-area:1/1]">
      {state === 'loading' && <Spinner light />}
      {state === 'failed' && <BrokenPictureIcon className="size-48 text-white/54" />}
      <img
        ref={picture}
        src={url}
        alt=""
        draggable={false}
        className={`max-h-full max-w-full ${state === 'shown' ? '' : 'invisible'}`}
        onLoad={() => setState('shown')}
        onError={() => setState('failed')}
      />
    </div>
  );
}

const middleOf = (points: readonly ScreenPoint[]): ScreenPoint => ({
  x: points.reduce((sum, { x }) => sum + x, 0) / points.length,
  y: points.reduce((sum, { y }) => sum + y, 0) / points.length,
});

const spread = ([first, second]: readonly ScreenPoint[]) =>
  Math.hypot(first!.x - second!.x, first!.y - second!.y) || 1;
