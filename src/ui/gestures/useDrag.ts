import { type PointerEvent, useEffect, useRef, useState } from 'react';

/** A finger that moves less than this taps. */
const DRAG_START_PX = 8;
const LONG_PRESS_MS = 500;

interface Drag {
  /** Tells this element from the others that can be dragged. */
  name: string;
  /** It is picked up only after the finger has rested on it. Until then the page can scroll. */
  afterLongPress?: boolean;
  onTap?(): void;
  /** It was dragged onto the element of that name. */
  onDrop(target: string): void;
}

/** Lets the user drag an element onto another one. Spread `props` on the element. */
export function useDrag({ name, afterLongPress = false, onTap, onDrop }: Drag) {
  const element = useRef<HTMLElement | null>(null);
  const start = useRef<{ x: number; y: number }>(undefined);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const wasDragged = useRef(false);
  const [offset, setOffset] = useState<{ x: number; y: number }>();

  // React's own listener is passive: it can't keep the page from scrolling under what is being dragged.
  useEffect(() => {
    const own = element.current;
    const holdPage = (event: TouchEvent) => start.current && wasDragged.current && event.preventDefault();
    own?.addEventListener('touchmove', holdPage, { passive: false });
    return () => {
      own?.removeEventListener('touchmove', holdPage);
      clearTimeout(timer.current);
    };
  }, []);

  function press({ clientX, clientY, currentTarget, pointerId }: PointerEvent) {
    start.current = { x: clientX, y: clientY };
    wasDragged.current = false;
    if (!afterLongPress) return currentTarget.setPointerCapture(pointerId);
    // The pointer is captured only now, so that a button inside still gets its taps.
    timer.current = setTimeout(() => {
      currentTarget.setPointerCapture(pointerId);
      wasDragged.current = true;
      setOffset({ x: 0, y: 0 });
    }, LONG_PRESS_MS);
  }

  function move({ clientX, clientY }: PointerEvent) {
    if (!start.current) return;
    const moved = { x: clientX - start.current.x, y: clientY - start.current.y };
    if (!wasDragged.current && Math.hypot(moved.x, moved.y) > DRAG_START_PX) {
      if (afterLongPress) return release();
      wasDragged.current = true;
    }
    if (wasDragged.current) setOffset(moved);
  }

  function drop({ clientX, clientY }: PointerEvent) {
    const target = document
      .elementsFromPoint(clientX, clientY)
      .map(other => other.getAttribute('data-drag'))
      .find(other => other && other !== name);
    if (start.current && wasDragged.current && target) onDrop(target);
    release();
  }

  function release() {
    clearTimeout(timer.current);
    start.current = undefined;
    setOffset(undefined);
  }

  return {
    isDragged: !!offset,
    props: {
      ref: (own: HTMLElement | null) => void (element.current = own),
      'data-drag': name,
      style: {
        touchAction: afterLongPress ? undefined : 'none',
        transform: offset && `translate(${offset.x}px, ${offset.y}px)`,
      },
      onPointerDown: press,
      onPointerMove: move,
      onPointerUp: drop,
      onPointerCancel: release,
      onContextMenu: (event: { preventDefault(): void }) => event.preventDefault(),
      onClick: () => wasDragged.current || onTap?.(),
    },
  };
}
