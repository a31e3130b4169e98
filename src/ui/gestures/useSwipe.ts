import { useRef } from 'react';

/** A shorter movement of the finger is no swipe. */
const MIN_SWIPE_PX = 50;

/** Tells 1 for a swipe to the left, -1 for one to the right. Spread the result on a box with the class `touch-pan-y`. */
export function useSwipe(onSwipe: (step: 1 | -1) => void) {
  const start = useRef({ x: 0, y: 0 });
  type Finger = { clientX: number; clientY: number };
  return {
    onPointerDown({ clientX: x, clientY: y }: Finger) {
      start.current = { x, y };
    },
    onPointerUp({ clientX, clientY }: Finger) {
      const [x, y] = [clientX - start.current.x, clientY - start.current.y];
      if (Math.abs(x) > MIN_SWIPE_PX && Math.abs(x) > 2 * Math.abs(y)) onSwipe(x < 0 ? 1 : -1);
    },
  };
}
